/*
 * Builds one row of the title list and keeps its action in step with the title's status. The
 * constructor draws everything once and keeps pointers to the parts that change. showStatus then
 * sets those parts from TalentMgr and the server's clock. It has to be called after construction,
 * because the constructor leaves the button, the grey picture and the cost as they were drawn,
 * whatever the status.
 */
#include "Script/Talent/TitleRow.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/Talent/TalentMgr.h"

namespace {
constexpr const char* kBackground = "map_ui2_FRAME_TITLE_FRAME_TITLE";
constexpr Color3 kNotReached{250, 30, 25}, kReached{56, 221, 7};
constexpr TextStyle kCentred{.align = Align::centre};
constexpr int kButtonPriority = -139;

// Below 0 the title has expired. At exactly 0 it shows no time any more but is not yet treated as
// locked.
int64_t secondsLeft(int titleId) { return minus(GetIndexTitleDeadTm(titleId), serverTime()); }

// Each unit is rounded down: 90000 seconds read one day, 7200 two hours and 3599 fifty-nine
// minutes. Less than a minute still reads 1, so a running title does not show 0.
std::string timeLeftText(int64_t seconds) {
    constexpr int64_t kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour;
    if (seconds >= kDay) return localized("M_TITLE_TIMELIMIT1", seconds / kDay);
    if (seconds > kHour) return localized("M_TITLE_TIMELIMIT2", seconds / kHour);  // just one hour reads 60 minutes
    return localized("M_TITLE_TIMELIMIT3", std::max<int64_t>(seconds / kMinute, 1));
}

void addUnlockCondition(const Row& row, int titleId) {
    row.label("map_ui2_FRAME_TITLE_TEXT_UNLOCKCONDITION", localized("M_TITLE_UNLOCKCONDITION"));
    const TitleCondition condition = GetTitleUnlockCondition(titleId);
    // Only lit-count conditions can show progress. Any other kind shows the table's own text.
    if (!condition.isLitCount()) {
        row.label("map_ui2_FRAME_TITLE_TEXT_UNLOCKCONDITION3", GetLuaLocalization(Title[titleId].text("Unlock_text")));
        return;
    }
    // Capped at the goal, so 40 lightings towards 30 read (30/30) in the reached colour, while 8
    // read (8/30) in the other.
    const int64_t done = std::min<int64_t>(TalentMgr::nowTalentCount(), condition.param);
    row.label("map_ui2_FRAME_TITLE_TEXT_UNLOCKCONDITION1", localized("M_TITLE_UNLOCKTYPE_1"));
    row.label("map_ui2_FRAME_TITLE_NUM_UNLOCKCONDITION1", fillText("(%d/%d)", {done, condition.param}),
              {.color = done < condition.param ? kNotReached : kReached});
}

Row addDescription(UIScrollList& list, int titleId) {
    const Row row(list, KUI_BIN_2, kBackground);
    row.picture(kBackground, stretchedBackground({703, 140}));
    row.picture("map_ui2_FRAME_TITLE_ICON_TITLE1", GetTitleIconById(titleId));
    row.label("map_ui2_FRAME_TITLE_TEXT_TITLEFIGHT", localized("M_TITLE_ADDFIGHT"));
    row.label("map_ui2_FRAME_TITLE_NUM_TITLEFIGHT", numberText(GetTitleFightNumById(titleId)));
    // A title without a deadline also has a positive rest, because its deadline is the large
    // constant. Hence the second test, without which it would show a countdown.
    if (const int64_t left = secondsLeft(titleId); left > 0 && GetIndexTitleDeadTm(titleId) != kTitleNeverExpires)
        row.label("map_ui2_FRAME_TITLE_TEXT_TITLE_TIME", timeLeftText(left), {.color = kRed});
    addUnlockCondition(row, titleId);
    row.label("map_ui2_FRAME_TITLE_TEXT_STUDYCONDITION", localized("M_TITLE_STUDYCONDITION"));
    row.label("map_ui2_FRAME_TITLE_TEXT_STUDYCONDITION1", prerequisiteText(titleId));
    return row;
}

IconButton* addButton(const Row& row, const std::string& name, const std::string& frame) {
    return &row.button(name, frame, {frame, frame + "_CLICKED", kButtonPriority});
}

const char* actionKey(TitleStatus status) {
    // There is no default, so a compiler can warn when a new status is left out. The return after
    // the switch serves locked and any value outside the enum.
    switch (status) {
        case TitleStatus::unlocked:
            return "M_TITLE_STUDY";
        case TitleStatus::learned:
            return "M_TITLE_EQUIP";
        case TitleStatus::worn:
            return "M_TITLE_EQUIPNOW";
        case TitleStatus::locked:
            break;
    }
    return "M_TITLE_UNLOCK";
}
}  // namespace

TitleRow::TitleRow(UIScrollList& list, int titleId) : titleId_(titleId), row_(addDescription(list, titleId)) {
    attribute_ = addButton(row_, "attributeBtn", "map_ui2_FRAME_TITLE_BUTTON_ATTRIBUTE");
    row_.label("map_ui2_FRAME_TITLE_TEXT_ATTRIBUTE", localized("M_TITLE_ATTRIBUTE"), kCentred);
    action_ = addButton(row_, "actionBtn", "map_ui2_FRAME_TITLE_BUTTON_EQUIP");
    // The result may be null, which is why showStatus tests it before use.
    grey_ = row_.picture("map_ui2_FRAME_TITLE_BUTTON_EQUIP_UNLOCK");
    actionLabel_ = &row_.label("map_ui2_FRAME_TITLE_TEXT_EQUIP", localized("M_TITLE_EQUIP"), kCentred);
    // The cost parts share a cell of their own, so one call hides or shows them together. For a
    // free title the cell stays empty, but cost_ still points to its node.
    const Row costParts = row_.cell();
    cost_ = costParts.node();
    if (const auto cost = GetTitleCostData(titleId)) {
        costParts.label("map_ui2_FRAME_TITLE_TEXT_COST", localized("M_TITLE_COST"), kCentred);
        costParts.picture("map_ui2_FRAME_TITLE_ICON_COST", numbered("map_ui2_FRAME_TITLE_ICON_", cost->id));
        costParts.label("map_ui2_FRAME_TITLE_NUM_COST", std::to_string(cost->count));
    }
}

// An expiry changes only what is shown here; GetTitleStatus goes on answering from the server's
// lists.
void TitleRow::showStatus() const {
    // An expired title looks locked, even when it is worn.
    const TitleStatus status = secondsLeft(titleId_) < 0 ? TitleStatus::locked : GetTitleStatus(titleId_);
    // The button appears only where a tap does something. A worn title has neither the button nor
    // the grey picture, just its text in the reached colour.
    action_->setVisible(status == TitleStatus::unlocked || status == TitleStatus::learned);
    setMark(*action_, status == TitleStatus::unlocked);
    if (grey_) grey_->setVisible(status == TitleStatus::locked);
    actionLabel_->setString(localized(actionKey(status)));
    actionLabel_->setColor(status == TitleStatus::worn ? kReached : kWhite);
    // The price matters only while the title waits to be learned.
    cost_->setVisible(status == TitleStatus::unlocked);
}

int prerequisiteOf(int titleId) { return toInt(Title[titleId].number("Learn_ID")); }

// Names the direct prerequisite only, not those that come before it in turn.
std::string prerequisiteText(int titleId) {
    const int first = prerequisiteOf(titleId);
    if (first == 0) return localized("M_TITLE_NONE");
    return localized("M_TITLE_NEEDSTUDY") + GetLuaLocalization(Title[first].text("Learn_name"));
}
