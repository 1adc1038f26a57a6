/*
 * Finds the sets that a piece belongs to and puts their bonuses into words. Sets that list their
 * pieces are spread into a sorted index from piece to table row, which the lookups by piece
 * search. Star sets are kept out of that index and found by scanning Harness with a star limit.
 */
#include "Script/Equipment/EquipSuit.h"

#include <algorithm>
#include <span>

#include "Script/Common/Texts.h"
#include "Script/Equipment/EquipInfo.h"
#include "Script/GameConfig/Localization.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr auto SuitAttributes = std::span(AttrIndex).first<21>();  // all that a set can give
constexpr int kStarSuit = 4;  // the Type of sets that count stars and take any equipment

// Every piece that a set lists, with the row for each number of pieces worn.
struct Members {
    struct Member {
        int64_t equipId;
        int64_t pieces;
        int suitId;
        auto operator<=>(const Member&) const = default;
    };
    std::vector<Member> members;

    Members() {
        for (Table::Row suit : Harness) {
            if (suit.number("Type") == kStarSuit) continue;
            // A row that lists "101;102" with Number 2 gives two members, one for each piece, both
            // with 2 pieces and the same suitId.
            for (std::string_view id : pieces(suit.text("Harness_ID"), ';'))
                members.push_back({toNumber(id), suit.number("Number"), suit.key()});
        }
        // The default comparison follows the order of the fields, so equipId must stay the first
        // one: of() finds a piece by binary search.
        std::ranges::sort(members);
    }
    auto of(int equipId) const { return std::ranges::equal_range(members, equipId, {}, &Member::equipId); }
};
RunState<Members> suits;
}  // namespace

bool IsSuitEquip(int equipId) { return !suits->of(equipId).empty(); }

int getSuitIdByEquip(int equipId, int pieces) {
    auto rows = suits->of(equipId);
    // Only the exact number matches; 3 pieces do not fall back to the row for 2. If several rows
    // match, the sorting makes the lowest suitId win.
    auto found = std::ranges::find(rows, pieces, &Members::Member::pieces);
    return found == rows.end() ? 0 : found->suitId;
}

std::vector<int> getStarSuitIds(int starLimit) {
    std::vector<int> ids;
    for (Table::Row suit : Harness)
        if (suit.number("Type") == kStarSuit && suit.number("Level") <= starLimit) ids.push_back(suit.key());
    return ids;
}

std::string getSuitDes(int suitId) {
    Table::Row suit = Harness[suitId];
    if (!suit) return "";
    std::string text = GetLuaLocalization(suit.text("Harness_Name"));  // a star set has no name
    if (suit.number("Type") == kStarSuit)
        text += localized("M_UPSTAR_12", suit.number("Number"), suit.number("Level"));
    else
        text.append(suit.text("Number")).append(localized("M_SET1"));
    text += ":";
    // Bonuses of 0 are left out.
    for (const EquipAttribute& attribute : SuitAttributes)
        if (int64_t bonus = suit.number(attribute.column)) text.append(" ").append(getEquipAttrLine(attribute, bonus));
    return text;
}
