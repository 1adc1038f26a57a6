// The arena in which the hero challenges the shadows of other players.
#pragma once

void openPvAILayer();
