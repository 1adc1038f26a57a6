/*
 * Shows the host's tip and then, if the id stands for a companion, gives it a button to the info
 * screen. The companion's id is worked out beforehand, so the button's handler carries nothing
 * else.
 */
#include "Script/FairyLayer/showTipWithDetails.h"

#include "Script/Common/ItemSlot.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/standsForCompanion.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/ItemManager.h"

void showTipWithDetails(const Button& tapped, int64_t itemId) {
    showItemTip(tapped, itemId);
    const int id = toInt(itemId);
    if (!standsForCompanion(id)) return;
    ItemManager::Get()->setTipLuaHander(
        nullptr, "", false, [fairyId = fairyOfItem(id)] { ShowFairyInfoLayer(fairyId); },
        localized("M_EQUIPMENT_INFORMATION"), true);
}
