// The list of the hero dungeons.
#pragma once

void openHeroInstanceListLayer();  // also makes ready for the victory, whichever way the player came
