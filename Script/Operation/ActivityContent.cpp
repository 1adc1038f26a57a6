/*
 * Builds what the centre shows for one group by walking the display rows in their order. Text rows
 * become lines of the title and may set up the bottom button; reward rows become list items with
 * icons, an info text and a claim button. Labels, counters and buttons that depend on progress are
 * handed to ClaimControls as they are made. The builder lives for one call, so what stays on the
 * screen must not refer to it.
 */
#include "Script/Operation/ActivityContent.h"

#include "Script/Common/Kit.h"
#include "Script/Operation/PayTopUI.h"
#include "Script/Operation/ShowQueryResultUILayer.h"
#include "host/services/Dialogs.h"
#include "host/services/UserData.h"

namespace {
constexpr int kSlots = 4;  // icons side by side

struct RowFrames {
    const char *background, *iconFrame, *icon, *count, *info;  // the middle three go on with the slot's number
};
constexpr RowFrames kRewardFrames{
    "map_ui_operation_FRAME_OPERATION_FRAME_REWARDALL", "map_ui_operation_FRAME_OPERATION_FRAME_REWARD",
    "map_ui_operation_FRAME_OPERATION_ICON_REWARD", "map_ui_operation_FRAME_OPERATION_ICON_NUMBER",
    "map_ui_operation_FRAME_OPERATION_TEXT_REWARDINFO"};
constexpr RowFrames kExchangeFrames{
    "map_ui_operation_FRAME_OPERATION_FRAME2_REWARDALL", "map_ui_operation_FRAME_OPERATION_FRAME2_REWARD",
    "map_ui_operation_FRAME_OPERATION_ICON2_REWARD", "map_ui_operation_FRAME_OPERATION_ICON2_NUMBER",
    "map_ui_operation_FRAME_OPERATION_TEXT2_REWARDINFO"};
constexpr ClaimFrames kClaimFrames{"map_ui_operation_FRAME_OPERATION_BUTTON",
                                   "map_ui_operation_FRAME_OPERATION_BUTTON_CLICKED",
                                   "map_ui_operation_FRAME_OPERATION_TEXT_BUTTON"};

const RowFrames& framesOf(const DisplayRow& row) { return row.isExchange ? kExchangeFrames : kRewardFrames; }

enum ButtonKind { kNoButton = 0, kClaim = 2, kRanking = 3, kArenaRanking = 4, kRechargeTotal = 5, kSpent = 8 };

// A kind without a case does nothing on a tap.
void onBottomButton(int64_t kind, int group) {
    switch (kind) {
        case kRanking:
            return askForRechargeRanking(leadingActivityOf(group));
        case kArenaRanking:
            return MessageBox::Show("The Arena rankings aren't available now.");
        case kRechargeTotal:
            return MessageBox::Show(localized("M_RECHARGE_TIPS") + std::to_string(lookUpRechargeTotal(group)) +
                                    localized("M_DIAMOND"));
        case kSpent:
            return openShowQueryResultUILayer(group);
    }
}

// The last text segment wins, and null means that the row has none. The pointer leads into the row
// and is good until the display rows are replaced.
const std::string* lastTextOf(const DisplayRow& row) {
    const std::string* text = nullptr;
    for (const Segment& segment : row.content)
        if (!segment.isReward) text = &segment.text;
    return text;
}

// The target is the third number of the last condition. With targets 100 and 500 and a recharge
// total of 200, 300 are missing. Types other than recharge and consumption count no progress here,
// so they give the full target.
int64_t amountMissing(const Activity& activity, int group) {
    if (activity.condition.empty()) return 0;
    int64_t progress = 0;
    if (activity.type == Activity::recharge) progress = lookUpRechargeTotal(group);
    if (activity.type == Activity::consumption) progress = activity.cost_num.value_or(0);
    return minus(activity.condition.back().third, progress);
}

// The texts stand in the order unfinished, claimable, claimed. "Need %d more&Ready&Done&" with 300
// missing gives "Need 300 more" while unfinished and "Ready" once claimable. An unknown status, or
// a text that the list lacks, gives the fallback.
std::string infoText(const Activity& activity, int group, const std::vector<std::string>& texts,
                     const std::string& otherwise) {
    if (activity.status == PB_ACTIVITY_STATUS_UNFINISH && !texts.empty())
        return withAmount(texts[0], amountMissing(activity, group));
    if (activity.isClaimable() && texts.size() > 1) return texts[1];
    if (activity.isClaimed() && texts.size() > 2) return texts[2];
    return otherwise;
}

class ContentBuilder {
public:
    ContentBuilder(const Controls& centre, ClaimControls& claims, int group)
        : centre_(centre), claims_(claims), group_(group), title_(beginContent(centre, "TitleContent")) {
        const auto states = groupStates();
        // Copied, because the map of states ends with the constructor.
        if (const auto found = states.find(group); found != states.end()) state_ = found->second;
    }

    void build() {
        for (const DisplayRow& row : displayRows()) {
            if (row.group != group_) continue;
            if (!row.isRewardRow)
                addTextRow(row);
            else if (!addRewardRow(row))
                break;
        }
        title_.finish();
    }

private:
    void addTextRow(const DisplayRow& row) {
        if (const std::string* text = lastTextOf(row)) title_.addLabel(lineOf(*text) + "\n", 20, KJLinXin, row.color);
        const int64_t kind = toNumber(row.buttonId);
        if (kind == kNoButton || kind == kClaim) return;
        // The group has a single bottom button, so a later row with such a kind replaces its label
        // and its handler.
        centre_.setVisible({"BUTTONNEW", "BUTTONNEWLABEL"}, true);
        centre_.label("BUTTONNEWLABEL").setString(GetLuaLocalization(row.buttonTextKey));
        // Kind and group are captured by value, because the tap comes after the builder is gone.
        centre_.button("BUTTONNEW").getMenuItem()->setTapHandler([kind, group = group_](MenuItem*) {
            onBottomButton(kind, group);
        });
    }

    // A line with the word "time" anywhere in it stands for the group's dates.
    std::string lineOf(const std::string& text) const {
        if (text.find("time") == text.npos) return text;
        if (!state_) {
            ShowMessage(numbered("time error,center table has no item for index:", group_));
            return text;
        }
        // lowestId was taken from the activities themselves and entries are not erased, so the
        // lookup cannot give null. Shipped activities have no period and keep the row's own text.
        const auto& period = findActivity(state_->lowestId)->period;
        return period ? period->startdate + " - " + period->enddate : text;
    }

    // False at an activity that nobody knows: the content ends there.
    bool addRewardRow(const DisplayRow& row) {
        Row item = newItem(row);
        std::optional<int> lastId;
        for (const Segment& segment : row.content) {
            // The count runs on through the activities of a segment: two with three rewards each
            // fill slots 1 to 4 of one item and 1 to 2 of the next.
            int slot = 0;
            for (const int id : segment.activityIds) {
                if (!findActivity(id)) {
                    ShowMessage(numbered("activity center table has no item for index:", id));
                    // Icons that were added before this point stay in the list.
                    return false;
                }
                addRewards(row, id, item, slot);
                lastId = id;
            }
        }
        // Without an activity there is nothing to claim or describe, so the item is left without
        // info and button.
        if (!lastId) return true;
        if (const std::string* text = lastTextOf(row)) addInfo(row, item, *lastId, *text);
        if (row.buttonId != "0") addClaimButton(row, item, *lastId);
        return true;
    }

    Row newItem(const DisplayRow& row) const {
        const Row item(centre_.list("CONTENTAREA_LIST1"), KUI_OPERAION_BIN, framesOf(row).background);
        if (const Sprite* frame = frameOf(KUI_OPERAION_BIN, framesOf(row).background))
            item.picture(framesOf(row).background, stretchedBackground(frame->getContentSize()));
        return item;
    }

    // Goes on behind the slot that was filled last, and in a new item when that one is full.
    void addRewards(const DisplayRow& row, int id, Row& item, int& slot) {
        const RowFrames& frames = framesOf(row);
        int number = 0;
        for (const ItemPair& reward : findActivity(id)->rewards) {
            ++number;
            if (++slot > kSlots) {
                slot = 1;
                item = newItem(row);
            }
            item.picture(numbered(frames.iconFrame, slot));
            // A reward without an icon still uses up its slot and number, so number remains the
            // reward's place in the activity's list, counted from 1.
            if (!addRewardIcon(item, numbered(frames.icon, slot), reward.id)) continue;
            auto& count = item.label(numbered(frames.count, slot), amountText(reward.count), {16, {}, Align::right});
            if (row.isExchange) claims_.addCounter(id, number, reward, count, state_ ? state_->spent : std::nullopt);
        }
    }

    void addInfo(const DisplayRow& row, const Row& item, int id, const std::string& text) {
        const Activity& activity = *findActivity(id);
        if (activity.type == Activity::points) addPointTargets(item, activity);
        std::vector<std::string> texts = infoStrListOf(text);
        // The texts are read here and moved away in the next step, so the order matters.
        auto& label = item.label(framesOf(row).info, infoText(activity, group_, texts, text), {.color = kGreen});
        claims_.keepInfo(id, label, std::move(texts));
    }

    void addPointTargets(const Row& item, const Activity& activity) const {
        for (const Triple& target : activity.condition) {
            item.picture("map_ui_operation_FRAME_OPERATION_ICON_POINT1");
            item.label("map_ui_operation_FRAME_OPERATION_NUM_POINT1", std::to_string(target.third));
        }
        // The score display is switched on for an activity of the points type.
        centre_.setVisible({"icon_points", "num_points"}, true);
        showDiamondScore(centre_);
    }

    void addClaimButton(const DisplayRow& row, const Row& item, int id) {
        const Activity& activity = *findActivity(id);
        const std::string text = activity.isClaimed() ? "Claimed" : GetLuaLocalization(row.buttonTextKey);
        // An unknown status is treated like a claimable one; a known status of another kind gives
        // false.
        claims_.addButton(item, kClaimFrames, id, text, !activity.status || activity.isClaimable());
    }

    const Controls& centre_;
    ClaimControls& claims_;
    const int group_;
    HtmlNode& title_;
    std::optional<GroupState> state_;  // none for a group without activities
};
}  // namespace

void showActivityContent(const Controls& centre, ClaimControls& claims, int group) {
    ContentBuilder(centre, claims, group).build();
}

// Writes the current score into the label without touching its visibility, so it can also be
// called alone after the score has changed.
void showDiamondScore(const Controls& centre) {
    centre.label("num_points").setString(std::to_string(UserData::GetUserInfo().m_player_diamond_score));
}
