/*
 * Holds the activities and display rows of the operator's centre in one shared state, together
 * with the player's progress. The shipped tables fill it first; server messages then replace rows
 * and store statuses, amounts and claims. Text cells from both sources pass through the same two
 * converters, so they are read alike. Readers get references or pointers into this state, and
 * groupStates sums the activities up by group at each call.
 */
#include "Script/Operation/ActivityCentre.h"

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/OperationTables.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
// The cells of a row, alike for those that ship and those that the server sends.
struct ActivityCells {
    // These are views, so the texts must live until the converter returns; it copies what it
    // keeps.
    std::string_view type, group, condition, award1, award2, extend_1, extend_2;
};

struct DisplayCells {
    std::string_view group, badge, name, color, itemFlag, buttonId, buttonTextKey;
    std::optional<std::string_view> content;
};

// An award1 of "0" hands the rewards over to award2. With award2 "5/10/1" both rewards and cells
// then hold item 5 with count 10. The progress fields are not set here and stay empty.
Activity activityOf(const ActivityCells& cells) {
    return {.type = toNumber(cells.type),
            .group = toInt(toNumber(cells.group)),
            .condition = triplesOf(cells.condition),
            .rewards = rewardsOf(cells.award1 == "0" ? cells.award2 : cells.award1),
            .cells = rewardsOf(cells.award2),
            .explanation = std::string(cells.extend_1),
            .turntable = turntableSettingsOf(cells.extend_2)};
}

// A '#' anywhere in the content makes this a reward row. Missing content gives no segments, as
// empty content does, and hasContent tells the two apart.
DisplayRow displayRowOf(const DisplayCells& cells) {
    return {.group = toInt(toNumber(cells.group)),
            .badge = toNumber(cells.badge),
            .name = std::string(cells.name),
            .color = fontColorOf(cells.color),
            .isExchange = cells.itemFlag == "1",
            .buttonId = std::string(cells.buttonId),
            .buttonTextKey = std::string(cells.buttonTextKey),
            .content = segmentsOf(cells.content.value_or("")),
            .hasContent = cells.content.has_value(),
            .isRewardRow = cells.content.value_or("").find('#') != std::string_view::npos};
}

struct Recharge {
    int activityId = 0;
    int64_t total = 0;
};

struct Centre {
    std::map<int, Activity> activities;
    std::vector<DisplayRow> displayRows;
    std::vector<Recharge> day_recharge_active;
    int64_t player_pay_count = 0;

    Centre() {
        for (const Table::Row row : ActivityCentre)
            activities[row.key()] =
                activityOf({row.text("Activity_Type"), row.text("Activity_Show"), row.text("Activity_Qualification"),
                            row.text("Award1"), row.text("Award2"), row.text("extend_1"), row.text("extend_2")});
        for (const Table::Row row : ShowActivity)
            displayRows.push_back(
                displayRowOf({row.text("Activity_Show"), row.text("Activity_Condition"), row.text("Activity_Name"),
                              row.text("Font_Color"), row.text("ItemFlag"), row.text("ButtonID"),
                              row.text("ButtonID_Text"), row.find("Activity_Content")}));
    }
};
RunState<Centre> centre;  // all but the statuses outlasts a logout

// Gives null for an id that the map lacks. Entries are not erased from the map, so a pointer stays
// good while others are added.
Activity* activityNamedIn(const Message& entry) {
    const auto found = centre->activities.find(toInt(entry.number("activity_id")));
    return found == centre->activities.end() ? nullptr : &found->second;
}

std::string dateOf(const Message& row, const FieldName& field) { return row.has(field) ? row.text(field) : "1111"; }

// Each message writes the list from its start; what lies behind the last pair that it writes stays.
void writeRecharge(size_t place, Recharge recharge) {
    // The place may be at most the list's size: it then appends, and below that it overwrites. The
    // caller counts up from 0, which keeps to this.
    std::vector<Recharge>& list = centre->day_recharge_active;
    if (place == list.size()) list.emplace_back();
    list[place] = recharge;
}
}  // namespace

const std::map<int, Activity>& activities() { return centre->activities; }
const std::vector<DisplayRow>& displayRows() { return centre->displayRows; }

const Activity* findActivity(int id) {
    const auto found = activities().find(id);
    return found == activities().end() ? nullptr : &found->second;
}

// The map goes through the ids in ascending order, so the first activity met in a group is its
// lowest. If group 3 has 31 without a spent amount and 32 with 50, lowestId is 31 and spent is 50.
std::map<int, GroupState> groupStates() {
    std::map<int, GroupState> groups;
    for (const auto& [id, activity] : activities()) {
        // try_emplace leaves an existing state alone, so later activities do not change lowestId.
        GroupState& group = groups.try_emplace(activity.group, GroupState{.lowestId = id}).first->second;
        if (!group.lowestOpenId && activity.isOpen()) group.lowestOpenId = id;
        if (!group.spent) group.spent = activity.cost_num;
        group.hasClaimable |= activity.isClaimable();
    }
    return groups;
}

// Group 7 is led by activity 70.
int leadingActivityOf(int group) { return toInt(times(group, 10)); }

// If several entries name the leading activity, the last one wins. The result is also stored, so a
// look-up changes what a later one without a match returns.
int64_t lookUpRechargeTotal(int group) {
    for (const Recharge& recharge : centre->day_recharge_active)
        if (recharge.activityId == leadingActivityOf(group)) centre->player_pay_count = recharge.total;
    return centre->player_pay_count;
}

void replaceDisplayRows(const Message& reply) {
    // The reply takes the place of the whole list, so pointers and references to the old rows are
    // invalid after this.
    centre->displayRows.clear();
    for (const Message row : reply.messages("show_info")) {
        const std::string content = row.text("activity_content");
        centre->displayRows.push_back(
            displayRowOf({row.text("activity_show"), row.text("activity_condition"), row.text("activity_name"),
                          row.text("font_color"), row.text("itemflag"), row.text("buttonid"), row.text("buttonid_text"),
                          row.has("activity_content") ? std::optional<std::string_view>(content) : std::nullopt}));
    }
}

void replaceActivities(const Message& reply) {
    for (const Message row : reply.messages("center_info")) {
        // An unknown index creates a new activity, while activities that the reply does not name
        // stay as they are.
        Activity& activity = centre->activities[toInt(row.number("index"))];
        // The assignment replaces the whole activity: status, limits, claims and spent amount are
        // unknown again until the server next sends them.
        activity = activityOf({row.text("activity_type"), row.text("activity_show"), row.text("activity_qualification"),
                               row.text("award1"), row.text("award2"), row.text("extend_1"), row.text("extend_2")});
        // Set after the assignment above, which would otherwise clear it.
        activity.period = {dateOf(row, "startdate2"), dateOf(row, "enddate2")};
    }
}

std::vector<int> storeProgress(const Message& list) {
    constexpr int kStepOfSpending = 12;
    std::vector<int> changed;
    // Counts over the whole message, not per activity: two recharge activities with two steps each
    // write places 0 to 3.
    size_t recharges = 0;
    for (const Message entry : list.messages("activitys")) {
        const int id = toInt(entry.number("activity_id")), status = toInt(entry.number("status"));
        Activity* activity = activityNamedIn(entry);
        if (!activity) {
            hostLog("didn't match the server content");
            continue;
        }
        for (const Message step : entry.messages("activity_steps")) {
            if (activity->type == Activity::recharge) writeRecharge(recharges++, {id, step.number("step_value")});
            // With several steps of this kind the last one stays.
            if (step.number("step_type") == kStepOfSpending) activity->cost_num = step.number("step_value");
        }
        activity->time_limit = entry.number("time_limit");
        activity->revc_reward_times = entry.number("revc_reward_times");
        // Compared before the new status is stored. An unknown status differs from any number, so
        // the first one received counts as a change.
        if (activity->status != status) changed.push_back(id);
        activity->status = status;
    }
    return changed;
}

// Leaves time_limit and the spent amount alone, and passes over unknown ids without logging.
void storeSpinCounts(const Message& list) {
    for (const Message entry : list.messages("activitys"))
        if (Activity* activity = activityNamedIn(entry)) {
            activity->status = toInt(entry.number("status"));
            activity->revc_reward_times = entry.number("revc_reward_times");
        }
}

void markDeleted(const Message& reply) {
    constexpr int kDeleted = 255;
    // The activity stays in the map with a new status, so lookups by its id still succeed.
    for (const Message entry : reply.messages("activity_ids"))
        if (Activity* activity = activityNamedIn(entry)) activity->status = kDeleted;
}

// Spent amounts, limits and claims stay. Since the statuses are empty afterwards, storeProgress
// reports each activity that it next receives as changed.
void forgetStatuses() {
    for (auto& [id, activity] : centre->activities) activity.status.reset();
}
