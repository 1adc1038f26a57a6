/*
 * Fills the activity centre with the growth fund: the buy button and price, a title line with the
 * terms, and one row for each display row of the group, with its texts, reward icons and claim
 * button. The rows are built before the title is written, because the title names the sum of the
 * rewards that they show. Buttons are handed to ClaimControls, which turns them off later when the
 * activity's status changes.
 */
#include "Script/Operation/GrowthFund.h"

#include "Script/Common/Kit.h"
#include "Script/Operation/ActivityMsg.h"

namespace {
constexpr Color3 kLightBlue{150, 210, 255};
constexpr ClaimFrames kClaimFrames{"map_ui_operation_FRAME_OPERATION_BUTTON1",
                                   "map_ui_operation_FRAME_OPERATION_BUTTON1_CLICKED",
                                   "map_ui_operation_FRAME_OPERATION_TEXT1_BUTTON"};

// These values stand when the fund is unknown or brings no conditions.
struct Terms {
    int64_t vipLevel = 2, price = 888;
};

// The level comes from the first condition and the price from the last, each from its third
// number. Thirds of 3 and 500 give level 3 and price 500; a single condition with 3 gives level 3
// and leaves the price at 888, so that the level is not taken for a price.
Terms termsOf(const Activity* fund) {
    Terms terms;
    if (fund && !fund->condition.empty()) terms.vipLevel = fund->condition.front().third;
    if (fund && fund->condition.size() > 1) terms.price = fund->condition.back().third;
    return terms;
}

// Buying is an ordinary claim of the fund's own activity. The button is hidden while the fund is
// unknown and disabled once it is claimed.
void bindPurchase(Button& buy, ClaimControls& claims, const Activity* fund) {
    buy.setVisible(fund != nullptr);
    buy.setEnabled(fund && !fund->isClaimed());
    buy.getMenuItem()->setTapHandler([](MenuItem*) { sendCSGetActivityRewardReq(kGrowthFundId); });
    claims.keepButton(kGrowthFundId, buy);
}

// Gives the sum of the counts that it shows.
int64_t addRewards(const Row& item, const Segment& segment) {
    int64_t total = 0;
    // Counts on across all activities of the segment, so that each reward gets the next place in
    // the layout.
    int slot = 0;
    for (const int id : segment.activityIds) {
        const Activity* bonus = findActivity(id);
        if (!bonus) continue;
        for (const ItemPair& reward : bonus->rewards) {
            item.picture(numbered("map_ui_operation_FRAME_OPERATION_REWARD", ++slot));
            // A reward without an icon keeps its background and uses up its slot, but has no
            // number and is left out of the sum. Of 100 and 50, where the second has no icon, 100
            // is given.
            if (!addRewardIcon(item, numbered("map_ui_operation_FRAME_OPERATION_GROWUP_ICON_REWARD", slot), reward.id))
                continue;
            item.label(numbered("map_ui_operation_FRAME_OPERATION_GROWUP_ICON_NUMBER", slot), amountText(reward.count),
                       {16, {}, Align::right});
            total = plus(total, reward.count);
        }
    }
    return total;
}

void addTexts(const Row& item, const std::vector<Segment>& segments) {
    bool hasHeading = false;
    for (const Segment& segment : segments) {
        if (segment.isReward) continue;
        // The first text becomes the green heading; std::exchange makes each later one take the
        // second place.
        if (std::exchange(hasHeading, true))
            item.label("map_ui_operation_FRAME_OPERATION_REWARD1TEXT2", segment.text, {.color = kLightBlue});
        else
            item.label("map_ui_operation_FRAME_OPERATION_REWARD1TEXT1", segment.text, {.color = kGreen});
    }
}

// The last known activity that the row names.
std::optional<int> bonusOf(const DisplayRow& row) {
    std::optional<int> bonus;
    for (const Segment& segment : row.content)
        for (const int id : segment.activityIds)
            if (findActivity(id)) bonus = id;
    return bonus;
}

// Gives the sum of all bonuses.
int64_t addBonuses(UIScrollList& list, ClaimControls& claims, int group) {
    int64_t total = 0;
    std::optional<int> lastId;  // a row that names none claims that of the row before
    for (const DisplayRow& row : displayRows()) {
        if (row.group != group) continue;
        const Row item(list, KUI_OPERAION_BIN, "map_ui_operation_FRAME_OPERATION_BACKGROUND_FRAME1");
        item.picture("map_ui_operation_FRAME_OPERATION_BACKGROUND_FRAME1");
        addTexts(item, row.content);
        for (const Segment& segment : row.content) total = plus(total, addRewards(item, segment));
        if (const std::optional<int> id = bonusOf(row)) {
            // bonusOf gives only ids that findActivity knows, so the result can be dereferenced
            // here.
            claims.addButton(item, kClaimFrames, *id, "Claim", !findActivity(*id)->isClaimed());
            lastId = id;
        } else {
            // This button is not handed to claims, so it does not follow the status. Before the
            // first row with a known bonus lastId is empty, and a tap does nothing.
            drawClaimButton(item, kClaimFrames, lastId, "Claim");
        }
    }
    return total;
}
}  // namespace

void showGrowthFund(const Controls& centre, ClaimControls& claims, int group) {
    const Activity* fund = findActivity(kGrowthFundId);
    const Terms terms = termsOf(fund);
    bindPurchase(centre.button("growUpBuy"), claims, fund);
    centre.label("growUpDiamondNum").setString(std::to_string(terms.price));

    // Must come before addBonuses, as it empties the list that the rows go into.
    HtmlNode& title = beginContent(centre, "growUpTitleContent");
    const int64_t freeDiamonds = addBonuses(centre.list("CONTENTAREA_LIST1"), claims, group);
    auto say = [&title](const std::string& text, Color3 color) { title.addLabel(text, 20, KJLinXin, color); };
    say(numbered("STAR ", terms.vipLevel) + "+ ", kGreen);
    say(localized("M_GROW_1") + localized("M_GROW_2"), kWhite);
    say(std::to_string(freeDiamonds), kGreen);
    say(localized("M_GROW_4"), kWhite);
    title.finish();
}
