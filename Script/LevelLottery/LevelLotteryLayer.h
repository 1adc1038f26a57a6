// The slot machine of the level lottery. It has no route: the host opens it through its entry point.
#pragma once
#include "Script/GameConfig/Cells.h"

// With `res` 0 the prize was drawn. Does nothing while the screen is closed.
void onReceivedRewardFormServer(int64_t res, ItemPair prize);
