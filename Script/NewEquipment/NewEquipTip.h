// The tip of a class-bound piece, with its stones.
#pragma once
#include "host/engine/Basics.h"
#include "host/services/UserInfo.h"

void showOtherPlayerNewEquipTip(PlayerId player, int index, Point at);  // index: 1 or 2
