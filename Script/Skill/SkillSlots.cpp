/*
 * Works out which slots a drop changes before anything is written, then carries the changes out in
 * the order listed. A drop that can't be done, or would change nothing in the list's case, gives
 * an empty list.
 */
#include "Script/Skill/SkillSlots.h"

#include "host/services/SkillUIManager.h"

using namespace SkillDataCenter;

namespace {
std::vector<SkillSlotData> fill(std::vector<SkillSlotData> changes) {
    for (const auto [slot, skillId] : changes) {
        SetOneSlotSkillId(slot, skillId);
        SkillUIManager::getInstance()->sendSetSlotAttributeMessage(slot, skillId);
    }
    return changes;
}
}  // namespace

std::vector<SkillSlotData> dropListItemOnSlot(int listIndex, int slot) {
    const auto skill = GetSkillIdByTableIndex(listIndex), held = GetOneSlotSkillId(slot);
    if (!skill || !held || held == skill) return {};
    const auto other = GetOneSkillExistInOtherSlot(slot, *skill);
    if (!other) return fill({{slot, *skill}});
    // The other slot is emptied first, so that the skill doesn't stand in two slots between the
    // messages.
    if (held == 0) return fill({{*other, 0}, {slot, *skill}});
    return fill({{slot, *skill}, {*other, *held}});
}

std::vector<SkillSlotData> dropSlotOnSlot(int from, int to) {
    // The awakened slot shows an icon that can be dragged, though it may have no record to swap with.
    const auto dragged = GetOneSlotSkillId(from), held = GetOneSlotSkillId(to);
    if (!dragged || !held) return {};
    return fill({{from, *held}, {to, *dragged}});
}
