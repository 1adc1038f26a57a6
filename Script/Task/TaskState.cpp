// What the host asks about the story quests that it runs. Most answers are keys of texts, not the texts. Of a quest
// that the table lacks there is no answer, unless a getter says otherwise.
#include <map>

#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/WorldTables.h"
#include "Script/main.h"
#include "host/services/Unlocks.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
using Text = std::optional<std::string>;
using Key = std::optional<std::string_view>;
using Number = std::optional<int64_t>;

// The numbers are those in the first part of a Task_step entry, which is cast without a check, and
// GetTaskType hands them to the host. They must not be renumbered. A number not listed here falls
// to the default branches.
enum class Kind { none = 0, talk = 1, instance = 2, monsters = 3, items = 4, tutorial = 5 };

// The defaults stand for a step that is missing or malformed: no kind, no target, nothing to
// count.
struct Step {
    Kind kind = Kind::none;
    int64_t target = 0, count = 0;
};

constexpr int kWorkStep = 2;  // between the talk that accepts a quest and the one that hands it in
constexpr int kFirstEliteQuest = 700000;
constexpr int kFirstCompanion = 2001, kLastCompanion = 2999;

// Returning nullopt lets a getter log and give no answer in one expression, whatever type its
// optional holds.
std::nullopt_t taskError(std::string_view what, int quest) {
    hostLog(fillText("----------------------> TASK ERROR: %s of quest %d", {std::string(what), quest}));
    return std::nullopt;
}

// A missing cell stays apart from a cell that says 0: the first gives no value, the second gives
// 0.
Number numberOf(int quest, std::string_view column) {
    if (const Key cell = tasks[quest].find(column)) return toNumber(*cell);
    return std::nullopt;
}

// The entries are views into the cell's text and must not outlive it.
std::vector<std::string_view> split(std::string_view cell, char separator) {
    std::vector<std::string_view> entries;
    for (std::string_view entry : pieces(cell, separator)) entries.push_back(entry);
    return entries;
}

std::vector<std::string_view> listOf(int quest, std::string_view column) {
    return split(tasks[quest].text(column), ';');
}

// A place below 1 or past the end gives no entry, so callers may pass on the host's numbers
// unchecked.
Key entryOf(int quest, std::string_view column, int64_t place) {  // from 1
    const auto entries = listOf(quest, column);
    if (place < 1 || place > std::ssize(entries)) return std::nullopt;
    return entries[place - 1];
}

// An entry has exactly three parts: "3/2005/10" means monsters, target 2005, count 10. Any other
// number of parts, as with a step that does not exist, gives none.
std::optional<Step> stepOf(int quest, int step) {
    const auto parts = split(entryOf(quest, "Task_step", step).value_or(""), '/');
    if (parts.size() != 3) return std::nullopt;
    return Step{static_cast<Kind>(toNumber(parts[0])), toNumber(parts[1]), toNumber(parts[2])};
}

Number targetOf(int quest, int step) {
    if (const auto found = stepOf(quest, step)) return found->target;
    return std::nullopt;
}

// The work step gives the whole quest its kind. A quest without a valid one gets the kind none
// instead of an error.
Step workOf(int quest) { return stepOf(quest, kWorkStep).value_or(Step{}); }

Kind GetTaskType(int quest) { return workOf(quest).kind; }
int64_t GetOneTaskStepNums(int quest) { return std::ssize(listOf(quest, "Task_step")); }
// True from the last step on, but never at the work step. With three steps, 1 and 2 give false and
// 3 gives true. With only two, step 2 would pass the comparison, and the first test holds it back.
bool IsTaskWaitForGetReward(int quest, int step) { return step != kWorkStep && GetOneTaskStepNums(quest) <= step; }
bool IsOneTaskElite(int quest) { return tasks[quest] && quest >= kFirstEliteQuest; }
int64_t GetPreBuildTaskID(int quest) { return tasks[quest].number("Pre_task"); }

Number GetOneTaskAttachNpcIds(int quest) {
    const Number npc = numberOf(quest, "NPC_receivetask");
    return npc ? npc : taskError("no NPC", quest);
}

// Checks for the key first, so an unknown one gives no answer. The language is fixed here and does
// not follow the current one.
Text GetTextContentFromLocalization(const std::string& key) {
    if (!Localization[key]) return std::nullopt;
    return LanguageLocalization::GetLocalization(key, "SimpleChinese");
}

// Always answers with two pairs: a single reward of 3 pieces of item 1001 gives "1001:3/0:0", and
// a missing quest "0:0/0:0". Rewards after the second are logged but cut off.
std::string GetOneTaskRewardData(int quest) {
    std::vector<std::string> rewards;
    for (std::string_view entry : listOf(quest, "Common_reward")) {
        const ItemPair reward = toItemPair(entry);
        rewards.push_back(fillText("%d:%d", {reward.id, reward.count}));
        cclog("quest %d gives %s", {quest, rewards.back()});
    }
    rewards.resize(2, "0:0");  // the host shows two
    return rewards[0] + "/" + rewards[1];
}

// Both ends of the range count, and the first reward within it wins.
Number GetOneTaskRewardElfID(int quest) {
    for (std::string_view entry : listOf(quest, "Common_reward"))
        if (const int64_t id = toNumber(entry); id >= kFirstCompanion && id <= kLastCompanion) return id;
    return std::nullopt;
}

// The kind comes from the work step, but for an instance or a tutorial the target is that of the
// step asked for. A talk answers 0, which is not the same as no answer.
Number GetTaskInstanceId(int quest, int step) {
    switch (GetTaskType(quest)) {
        case Kind::talk:
            return 0;
        case Kind::instance:
        case Kind::tutorial:
            return targetOf(quest, step);
        case Kind::monsters:
        case Kind::items:
            return numberOf(quest, "lead_instance");
        default:
            return std::nullopt;
    }
}

Key GetOneTaskClearanceIconName(int quest, int step) {
    const Kind kind = GetTaskType(quest);
    if (kind == Kind::tutorial) return "ICON_INSTANCE";
    // Only an instance quest takes the id from its step; the other kinds take the quest's leading
    // instance. With no id at all, 0 is looked up, and if that has no row the error is logged.
    const Number id = kind == Kind::instance ? targetOf(quest, step) : numberOf(quest, "lead_instance");
    const Table::Row instance = instances[id.value_or(0)];
    return instance ? instance.find("Icon") : taskError("no instance for the icon", quest);
}

// Without a name there is no line, so a missing text does not show as bare numbers. A wolf hunt at
// 3 of 10 reads "Wolf  (3/10)".
Text progressLine(const Text& name, int64_t done, int64_t needed) {
    if (!name) return std::nullopt;
    return fillText("%s  (%d/%d)", {*name, done, needed});
}

// Two things can be missing: the target's row, which is logged, and the text for its name, which
// is not.
Text nameOfTarget(Table::Row target, int quest) {
    if (!target) return taskError("no target", quest);
    return GetTextContentFromLocalization(std::string(target.text("Name")));
}

// Only an instance is named in the current language.
Text GetOneTaskProgress(int quest, int64_t count, bool rewardWaits) {
    const Step work = workOf(quest);
    // Once the reward waits, the goal counts as reached whatever count the host passes: a goal of
    // 10 with a count of 7 reads (10/10).
    const int64_t done = rewardWaits ? work.count : count;
    switch (work.kind) {
        case Kind::talk:
            // A talk reads (0/1) in either case, as neither the count nor the waiting reward
            // enters here.
            return progressLine(nameOfTarget(npcs[tasks[quest].number("NPC_talk")], quest), 0, 1);
        case Kind::instance:
            // The name comes from the quest's leading instance and not from the work step's
            // target. The count is ignored: it is 0 of 1 until the reward waits.
            if (const Table::Row instance = instances[tasks[quest].number("lead_instance")])
                return progressLine(GetLuaLocalization(instance.text("RaidName")), rewardWaits ? 1 : 0, 1);
            return taskError("no target", quest);
        case Kind::monsters:
            return progressLine(nameOfTarget(MonsterBasicInfomation[work.target], quest), done, work.count);
        case Kind::items:
            return progressLine(nameOfTarget(Items[work.target], quest), done, work.count);
        default:
            return std::nullopt;
    }
}

// Tells the host which quest belongs to which tutorial, the tutorial's number being the target of
// the work step. Quests of other kinds are passed over, and the answer is true even if none was
// found.
bool GetAllTutorialAttachedTaskId() {
    for (Table::Row quest : tasks)
        if (const Step work = workOf(quest.key()); work.kind == Kind::tutorial)
            UIControlAppearControler::Get()->InsertOneTutorialAndTask(static_cast<int>(work.target), quest.key());
    return true;
}

// A dialogue goes in pairs, counted from 1: the NPC's line, then the hero's answer.
struct Dialogue {
    const char* column;

    // Pair 1 is at places 1 and 2, pair 3 at 5 and 6. The product is taken in 64 bits, so no pair
    // from the host can overflow it.
    Key npcLine(int quest, int pair) const { return line(quest, int64_t{2} * pair - 1); }
    Key heroLine(int quest, int pair) const { return line(quest, int64_t{2} * pair); }
    // Only whole pairs count: with five entries 5 / 2 is 2, so pair 3 is already over and the
    // fifth line stands alone. A missing quest is over at pair 1.
    bool isOver(int quest, int pair) const { return pair > std::ssize(listOf(quest, column)) / 2; }

    // Asking past the end is logged, so the host should ask isOver before it fetches a pair.
    Key line(int quest, int64_t place) const {
        const Key key = entryOf(quest, column, place);
        return key ? key : taskError(std::string("no such line in ") + column, quest);
    }
};
constexpr Dialogue kAccepting{"Receive_text"}, kHandingIn{"Complete_text"};

// The host fills and empties it; nothing reads it.
struct RunningQuest {
    int curStep = 0;
    Value data;
};
RunState<std::map<int, RunningQuest>> TasksState;
}  // namespace

BRIDGE_FUNCTION_AS("GetOneTaskName", [](int quest) { return tasks[quest].find("Task_name"); });
BRIDGE_FUNCTION_AS("GetOneTaskDescription", [](int quest) { return tasks[quest].find("Task_description"); });
BRIDGE_FUNCTION_AS("GetOneTaskRewardMoneyTable", [](int quest) { return numberOf(quest, "Money"); });
BRIDGE_FUNCTION_AS("GetOneTaskRewardExpTable", [](int quest) { return numberOf(quest, "Experience"); });
BRIDGE_FUNCTION_AS("GetOneTaskTalkToNpcId", [](int quest) { return numberOf(quest, "NPC_talk"); });
BRIDGE_FUNCTION(GetTextContentFromLocalization);
BRIDGE_FUNCTION(GetOneTaskRewardData);
BRIDGE_FUNCTION(GetOneTaskRewardElfID);
BRIDGE_FUNCTION(GetOneTaskAttachNpcIds);
BRIDGE_FUNCTION(GetOneTaskStepNums);
BRIDGE_FUNCTION(GetTaskType);
BRIDGE_FUNCTION(IsTaskWaitForGetReward);
BRIDGE_FUNCTION(GetTaskInstanceId);
BRIDGE_FUNCTION(GetOneTaskClearanceIconName);
BRIDGE_FUNCTION(GetOneTaskProgress);
BRIDGE_FUNCTION(IsOneTaskElite);
BRIDGE_FUNCTION(GetPreBuildTaskID);
BRIDGE_FUNCTION(GetAllTutorialAttachedTaskId);

BRIDGE_FUNCTION_AS("GetRecieveTextNpc", [](int quest, int pair) { return kAccepting.npcLine(quest, pair); });
BRIDGE_FUNCTION_AS("GetRecieveTextHero", [](int quest, int pair) { return kAccepting.heroLine(quest, pair); });
BRIDGE_FUNCTION_AS("TellIsRecieveTalkOver", [](int quest, int pair) { return kAccepting.isOver(quest, pair); });
BRIDGE_FUNCTION_AS("GetCompleteTextNpc", [](int quest, int pair) { return kHandingIn.npcLine(quest, pair); });
BRIDGE_FUNCTION_AS("GetCompleteTextHero", [](int quest, int pair) { return kHandingIn.heroLine(quest, pair); });
BRIDGE_FUNCTION_AS("TellIsCompleteTalkOver", [](int quest, int pair) { return kHandingIn.isOver(quest, pair); });
// These three take no quest, since the same keys serve for all of them.
BRIDGE_FUNCTION_AS("GetCommonNpcTalk", [] { return "T_common_text_1"; });
BRIDGE_FUNCTION_AS("GetCommonHeroTalk", [] { return "T_common_text_2"; });
BRIDGE_FUNCTION_AS("GetCommonCompleteContent", [] { return "T_common_text_3"; });

// Inserting a quest that is already held replaces its step and data.
BRIDGE_FUNCTION_AS("TasksState.InsertOneTask", [](int quest, int step, const Value& data) {
    (*TasksState)[quest] = {step, data};
});
// Removing a quest that is not held changes nothing.
BRIDGE_FUNCTION_AS("TasksState.RemoveOneTask", [](int quest) { TasksState->erase(quest); });
BRIDGE_FUNCTION_AS("TasksState.IsOneTaskExist", [] { return true; });  // of any quest, held or not, on purpose
BRIDGE_FUNCTION_AS("TasksState.GetOneNPCTask", [] {});

// Loading this module also loads the table modules it names, by their paths under
// Script/GameConfig.
MODULE("Script/Task/TaskState") {
    for (const char* table : {"tasks", "InstanceList", "Localization", "npc", "Item", "MonsterBasicInfomation"})
        bridge::requireModule(std::string("Script/GameConfig/") + table);
}
