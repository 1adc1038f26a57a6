#include "Script/NewEquipment/NewEquipStone.h"

#include "Script/Common/fillText.h"
#include "Script/Common/letterCase.h"
#include "Script/GameConfig/EquipmentTables.h"
#include "Script/GameConfig/Localization.h"

std::string getNewEquipStoneDes(int stoneId) {
    Table::Row stone = Skill_Item[stoneId];
    if (!stone) return "";
    std::string text;
    for (std::string_view effect : {"stun_influence", "speed_influence", "frozen_influence", "dot_influence",
                                    "continue_time", "back_hurt", "leech_influence"}) {
        int64_t value = stone.number(effect);
        if (!value) continue;
        const std::string key = upperCase("M_NEWEFFECT_" + std::string(effect) + "_" + std::string(stone.text("Type")));
        if (effect == "continue_time")  // milliseconds, shown in seconds
            text += fillText(GetLuaLocalization(key), {static_cast<double>(value) / 1000});
        else
            text += fillText(GetLuaLocalization(key), {value});
    }
    return text;
}

std::optional<int64_t> getNewEquipSlotUnlockLevel(int slotPosition) {
    Table::Row slot = badgeunlock[slotPosition];
    if (!slot) return std::nullopt;
    return slot.number("Unlock_level");
}
