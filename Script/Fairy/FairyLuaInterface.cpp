#include "Script/Fairy/FairyLuaInterface.h"

#include "Script/GameConfig/FairyTables.h"
#include "runtime/bridge/Bridge.h"

int G_GetFairyPosUnlockLevel(int position) {
    Table::Row slot = fairysunlock[position];
    return slot ? static_cast<int>(slot.number("Unlock_level")) : 100;
}

BRIDGE_FUNCTION(G_GetFairyPosUnlockLevel);
