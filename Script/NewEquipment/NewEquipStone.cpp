/*
 * Answers what lies at an item position and what a stone is worth, from the item store and the
 * config tables, without any state of its own. Bag searches go through stoneAt, so they agree with
 * it on what counts as empty.
 */
#include "Script/NewEquipment/NewEquipStone.h"

#include "Script/Common/fillText.h"
#include "Script/Common/letterCase.h"
#include "Script/GameConfig/EquipmentTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "host/services/ItemManager.h"

int stoneSlotPosition(int badge, int slot) {
    constexpr int kPositionsPerBadge = 100;
    // Each badge has a block of 100 positions: slot 3 of badge 2 is kNewEquipEnchase + 103.
    return kNewEquipEnchase + kPositionsPerBadge * (badge - 1) + slot;
}

int stoneAt(int position) {
    const ItemRecord* record = ItemManager::Get()->findItemByPos(position);
    return record && !record->isEmpty ? record->getItemId() : 0;
}

std::optional<int> findInStoneBag(int stoneId, int places) {
    // A search for id 0 finds a free place because stoneAt gives 0 for a missing record as well as
    // for an empty one.
    for (int position = kNewEquipStorage + 1; position <= kNewEquipStorage + places; ++position)
        if (stoneAt(position) == stoneId) return position;
    return std::nullopt;
}

// The id is widened before 1 is added, so that the sum cannot overflow an int.
bool hasNextLevel(int stoneId) { return static_cast<bool>(Items[int64_t{stoneId} + 1]); }

Color3 stoneLevelColor(int level) {
    if (level >= 7) return {201, 57, 255};
    if (level >= 5) return {17, 179, 255};
    if (level >= 3) return {72, 255, 0};
    return {255, 255, 255};
}

std::string getNewEquipStoneDes(int stoneId) {
    Table::Row stone = Skill_Item[stoneId];
    if (!stone) return "";
    std::string text;
    for (std::string_view effect : {"stun_influence", "speed_influence", "frozen_influence", "dot_influence",
                                    "continue_time", "back_hurt", "leech_influence"}) {
        int64_t value = stone.number(effect);
        if (!value) continue;
        // The effect and the stone's type choose the text: stun_influence with the type 2 gives
        // M_NEWEFFECT_STUN_INFLUENCE_2.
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
