/*
 * Tells whether a companion may advance and what that would take. `read` sorts the server's list
 * into coins and materials and notes how many of each material the player has at that moment. The
 * later checks use these stored counts, so the cost must be read again after the stock changes.
 */
#include "Script/FairyLayer/FairyAdvanceCost.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"
#include "runtime/protobuf/Message.h"

bool canAdvance(const PlayerFairyInfo& fairy) {
    const int quality = getFairyQualityById(fairy.fairyId), grade = fairy.fairyGrade;
    // Exact grades; above quality 6 only the server sets a limit.
    const bool isAtMaximum =
        (quality == 6 && grade == kGodGrade) || (quality < 6 && grade == 7) || (quality == 3 && grade == 2);
    // Qualities 1 and 2 don't advance at any grade.
    return quality != 1 && quality != 2 && !isAtMaximum;
}

FairyAdvanceCost FairyAdvanceCost::read(const MessageList& consumeItems, int advancedPos) {
    FairyAdvanceCost cost;
    for (const Message entry : consumeItems) {
        const int id = toInt(entry.number("id"));
        if (id == kCoinItem) {
            cost.coins = entry.number("num");
        } else if (cost.materials.size() < kSlots) {
            // An id without a row in Items is taken for a companion and counted among companions
            // instead of in the item stock.
            const bool isFairy = !Items[id];
            const int have =
                isFairy ? GetAdvanceFairyCountById(id, advancedPos) : ItemManager::Get()->getItemNumberById(id);
            cost.materials.push_back({id, isFairy, have, entry.number("num")});
        }
    }
    return cost;
}

// True also when the cost names no companions. Coins are in neither this check nor itemEnough, so
// the caller has to compare them itself.
bool FairyAdvanceCost::fairyEnough() const {
    return std::ranges::none_of(materials, [](const Material& one) { return one.isFairy && one.isShort(); });
}

bool FairyAdvanceCost::itemEnough() const {
    return std::ranges::none_of(materials, [](const Material& one) { return !one.isFairy && one.isShort(); });
}

bool FairyAdvanceCost::lacksAdvanceStones() const {
    constexpr int kAdvanceStone = 416020;
    return std::ranges::any_of(materials, [](const Material& one) { return one.id == kAdvanceStone && one.isShort(); });
}
