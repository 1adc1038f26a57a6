/*
 * Finds the element of a troop of companions, compares two elements and detects a companion that
 * is placed twice. troopElement counts the members by element, and its result leads to an icon
 * through the table of frames, which is also searched the other way, from frame to element. The
 * bridge function at the end turns the host's optional lists into plain ones before it runs the
 * check for duplicates.
 */
#include "Script/PeakArena/FairyTroop.h"

#include <algorithm>
#include <array>
#include <set>

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The index is the element's number, so the order must match FairyElement.
constexpr std::array<std::string_view, FairyElement::count> kElementFrames = {
    "map_ui_system_icon_FRAME_ICON_NO_ATTRITUTE", "map_ui_system_icon_FRAME_ICON_WATER",
    "map_ui_system_icon_FRAME_ICON_FIRE",         "map_ui_system_icon_FRAME_ICON_WIND",
    "map_ui_system_icon_FRAME_ICON_SOL",          "map_ui_system_icon_FRAME_ICON_THUNDER",
};

// Keeps any number from outside usable as an index into the arrays above and below.
int elementOrNone(int number) { return number >= 0 && number < FairyElement::count ? number : FairyElement::none; }

// No element is a kind like the others: three empty slots outweigh the companion in the fourth.
int troopElement(Troop troop, bool byPosition) {
    std::array<int, FairyElement::count> members{};
    for (int slot : troop)
        ++members[elementOrNone(byPosition ? G_GetFairyElementByPos(slot) : G_GetFairyElementByFairyId(slot))];

    const auto most = std::ranges::find_if(members, [](int count) { return count == 3 || count == 4; });
    if (most != members.end()) return most - members.begin();
    // With four slots, two kinds can only be 2-2 here and four kinds 1-1-1-1, so neither has a
    // majority. Three kinds are 2-1-1, and the one pair decides.
    const auto kinds = std::ranges::count_if(members, [](int count) { return count > 0; });
    if (kinds == 2 || kinds == 4) return FairyElement::none;
    const auto pair = std::ranges::find(members, 2);
    return pair != members.end() ? pair - members.begin() : FairyElement::none;
}

// The host leaves an empty slot, or a whole troop, without a value.
using HostTroop = std::optional<std::vector<std::optional<int>>>;
// An empty slot becomes 0, which the check for duplicates skips; a missing troop becomes an empty
// list.
std::vector<int> positionsOf(const HostTroop& troop) {
    std::vector<int> positions;
    if (troop)
        for (std::optional<int> slot : *troop) positions.push_back(slot.value_or(0));
    return positions;
}
}  // namespace

TroopElement G_getFairyCampPropertyAndIcon(Troop troop, bool byPosition) {
    const int element = troopElement(troop, byPosition);
    return {element, frameIfAny(KICON_BIN, G_getFairyPropertyIconNameByProperty(element))};
}

std::string G_getFairyPropertyIconNameByProperty(int element) {
    return std::string(kElementFrames[elementOrNone(element)]);
}

std::optional<int> G_getFairyPropertyByName(std::string_view frame) {
    const auto found = std::ranges::find(kElementFrames, frame);
    if (found == kElementFrames.end()) return std::nullopt;
    return found - kElementFrames.begin();
}

// Each element restrains the next, the last one the first, and all of them restrain none.
Restraint G_getFairyCampCompareResult(int first, int second) {
    const auto restrains = [](int64_t one, int64_t other) {
        if (one == FairyElement::none) return false;
        // Thunder has to wrap round to water, as adding one would lead past the last element. The
        // wide type keeps that addition from overflowing.
        return other == FairyElement::none || other == (one == FairyElement::thunder ? FairyElement::water : one + 1);
    };
    if (restrains(first, second)) return Restraint::restrains;
    // Equal elements, and those that are not neighbours in the ring, restrain in neither direction
    // and are balanced.
    return restrains(second, first) ? Restraint::restrained : Restraint::balanced;
}

Sprite* G_getFairyCampCompareIcon(int first, int second) {
    const Restraint result = G_getFairyCampCompareResult(first, second);
    const char* frame = result == Restraint::restrains    ? "map_ui2_FRAME_HIGH_PVAI_DARE_KEZHI"
                        : result == Restraint::restrained ? "map_ui2_FRAME_HIGH_PVAI_DARE_BEIKEZHI"
                                                          : "map_ui2_FRAME_HIGH_PVAI_DARE_PINGHENG";
    return frameIfAny(KUI_BIN_2, frame);
}

bool G_checkHasSameFairyInOneTroop(Troop positions) {
    std::set<int> seen;
    // Looks at kTroopSlots positions at most, and at fewer if the list is shorter.
    for (int pos : positions.first(std::min<size_t>(positions.size(), kTroopSlots))) {
        const int fairyId = pos == 0 ? 0 : G_GetFairyIdByPos(pos);
        // Empty slots and positions without a companion both come to 0 and are no duplicates.
        // insert() reports false for an id met before.
        if (fairyId != 0 && !seen.insert(fairyId).second) return true;
    }
    return false;
}

bool G_checkHasSameFairyInTroop(Troop troop1, Troop troop2, Troop troop3) {
    // Each troop is checked by itself, so one companion in two different troops does not count.
    return std::ranges::any_of(std::array{troop1, troop2, troop3}, G_checkHasSameFairyInOneTroop);
}

BRIDGE_FUNCTION_AS("G_checkHasSameFairyInTroop", [](HostTroop troop1, HostTroop troop2, HostTroop troop3) {
    // The temporary lists live until the call returns, which is as long as the troops viewing them
    // are used.
    return G_checkHasSameFairyInTroop(positionsOf(troop1), positionsOf(troop2), positionsOf(troop3));
});
