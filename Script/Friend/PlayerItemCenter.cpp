#include "Script/Friend/PlayerItemCenter.h"

#include "Script/Common/notBuiltYet.h"

void PlayerItemCenter::clearOtherPlayerItems() { notBuiltYet("PlayerItemCenter::clearOtherPlayerItems"); }
