// The overlay with the five who hurt the world boss most, and the player's own place.
#pragma once

void showWorldBossDamageLayer(bool inBattle);  // an open one keeps its layout
