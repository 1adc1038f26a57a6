// The slot machine of the level lottery. It has no route: the host opens it through its entry point.
#pragma once
#include "Script/GameConfig/Cells.h"

void onReceivedRewardFormServer(int64_t res,
                                ItemPair prize);  // res 0: it was drawn; nothing while the screen is closed
