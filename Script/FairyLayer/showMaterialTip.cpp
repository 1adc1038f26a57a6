/*
 * Shows the host's tip and then gives it a button to the where-to-get screen. A material for which
 * getwayTargetOfMaterial finds no target keeps the plain tip.
 */
#include "Script/FairyLayer/showMaterialTip.h"

#include <optional>

#include "Script/Common/ItemSlot.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/FairyGetway.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "host/services/ItemManager.h"

void showMaterialTip(const Button& tapped, int id) {
    showItemTip(tapped, id);
    const std::optional<int> target = getwayTargetOfMaterial(id);
    if (!target) return;
    const auto showGetways = [target] {
        if (*target != 0) openFairyGetWayLayer(*target);
    };
    ItemManager::Get()->setTipLuaHander(nullptr, "", false, showGetways, localized("M_FAIRY_GET_WAY"), true);
}
