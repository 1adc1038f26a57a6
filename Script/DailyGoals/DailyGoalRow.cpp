/*
 * Builds one tappable list row for a daily goal: the system icon, then the locked or the unlocked
 * pair of texts, then the reward tips. The step counts and tips come with the item that is passed
 * in, while the name, lock state and icon are looked up by its id in the data center, which must
 * therefore have built its goals first. A row shows the state of the moment it was made and isn't
 * updated from here. The caller gets the Row back and attaches the tap to it.
 */
#include "Script/DailyGoals/DailyGoalRow.h"

#include <algorithm>
#include <span>

#include "Script/Common/Kit.h"

namespace {
using namespace dailyGoalsDataCenter;

constexpr const char* kBackground = "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_BUTTON_SYSTEM1";
constexpr const char* kNamePlace = "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_TEXT_SYSTEMNAME1_EN";
constexpr const char* kValuePlace = "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_TEXT_COMPLETETASK_ACTIVITY1_EN";
constexpr Color3 kLocked{134, 143, 153}, kActiveness{40, 184, 252};

struct TipPlace {
    const char *icon, *text;
};
constexpr TipPlace kThreePlaces[] = {{"map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_REWARD1",
                                      "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_NUMBER_REWARD1_EN"},
                                     {"map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_REWARD2",
                                      "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_NUMBER_REWARD2_EN"},
                                     {"map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_REWARD3",
                                      "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_NUMBER_REWARD3_EN"}};
constexpr TipPlace kTwoPlaces[] = {{"map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_REWARD4",
                                    "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_NUMBER_REWARD4"},
                                   {"map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_REWARD5",
                                    "map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_NUMBER_REWARD5"}};

// One tip takes the middle of the three places, two take a pair of their own, and three or more
// get all three, so a fourth tip is not drawn. Zero would give three places as well, which is why
// showRewardTips returns early on an empty list.
std::span<const TipPlace> placesFor(size_t tips) {  // so that they stand centred
    if (tips == 1) return std::span(kThreePlaces).subspan(1, 1);
    if (tips == 2) return kTwoPlaces;
    return kThreePlaces;
}

Sprite* background() {
    const Size size = frameSize(KDailyObjective_BIN, kBackground);
    return stretchedBackground(size);
}

void showLocked(const Row& row, int id) {
    row.label(kNamePlace, GetOneGoalTaskName(id).value_or(""), {24, kLocked});
    row.label(kValuePlace,
              numbered(localized("M_DAILYTARGET_OPENLEVEL"), GetOneGoalTaskUnLockHeroLevel(id).value_or(0)),
              {20, kLocked});
}

void showUnlocked(const Row& row, const dailyGoalsItem& goal) {
    const int id = goal.taskID;
    // The host may report more steps than the goal takes, so the count is capped for display: 7
    // done of 5 reads "(5/5)".
    const int64_t progress = std::min(goal.taskStatus, goal.taskAllSteps);
    row.label(kNamePlace, fillText("%s(%d/%d)", {GetOneGoalTaskName(id).value_or(""), progress, goal.taskAllSteps}),
              {24, kWhite});
    row.label(kValuePlace,
              fillText("%s %d%s", {localized("M_DAILYTARGET_COMPLETE"), GetOneGoalTaskActive(id).value_or(0),
                                   localized("M_DAILYTARGET_ACTIVITY")}),
              {20, kActiveness});
    if (IsOneTaskCompelte(id))
        row.picture("map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_COMPLETE",
                    frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_COMPLETE"));
    else
        row.picture("map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_GO",
                    frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_GO"));
}

void showRewardTips(const Row& row, const std::vector<DailyGoalsRewardTip>& tips) {
    if (tips.empty()) return;
    row.label("map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_TEXT_REWARDTIP", localized("M_DAILYTARGET_REWARD_TIP"),
              {20, kWhite, Align::centre});
    auto tip = tips.begin();
    // Places and tips advance together. For a list that isn't empty placesFor never gives more
    // places than there are tips, so the iterator can't be read past the end.
    for (const TipPlace& place : placesFor(tips.size())) {
        if (const auto icon = GetIconRcsNameByName(tip->key)) row.picture(place.icon, *icon);
        row.label(place.text, localized(tip->content), {16, kWhite, Align::centre});
        ++tip;
    }
}
}  // namespace

Row addDailyGoalRow(UIScrollList& list, const dailyGoalsItem& goal) {
    const Row row = Row::tappable(list, KDailyObjective_BIN, kBackground, background(), background());
    // The sheet travels with the icon because it varies: the lock lies in the sheet of the daily
    // goals, the other icons in the common icon sheet.
    if (const auto icon = GetOneTaskIcon(goal.taskID))
        row.picture("map_ui_dailyobjective_FRAME_DAILYOBJECTIVE_ICON_SYSTEM1",
                    frameOf(icon->sheet.c_str(), icon->frame));
    if (IsOneTaskLocked(goal.taskID))
        showLocked(row, goal.taskID);
    else
        showUnlocked(row, goal);
    showRewardTips(row, goal.RewardTips);
    return row;
}
