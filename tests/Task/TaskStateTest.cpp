/*
 * Asks the quest functions through the bridge, as the host would, and compares their answers with
 * fixed expectations. One test walks a table of calls, with unknown quests and odd numbers among
 * them. The others check how tutorials are linked to quests and go through the whole quest table
 * for a rule that ties a quest's type to its progress line.
 */
#include "Script/GameConfig/DailyPlayTables.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using TaskStateTest = ClientTest;

TEST_F(TaskStateTest, AnswersWhatTheHostAsksAboutAQuest) {
    constexpr int kTalk = 501032, kMonsters = 501034, kItems = 501052, kUnknown = 799999;
    // An empty value stands for "no answer", which differs from 0, false and an empty reward such
    // as "0:0/0:0".
    const Value none;
    // Texts of a talk alternate between the speakers: round 2 of the NPC is text 2 * 2 - 1 = 3,
    // round 3 of the hero is text 3 * 2 = 6. INT_MAX would overflow when doubled and must give
    // none. In the progress rows the final true means done and fills the count, so 2 of 5 spoons
    // read 5/5, while a talk stays at 0/1.
    const struct {
        const char* getter;
        Values arguments;
        Value answer;
    } cases[] = {
        {"GetOneTaskName", {501020}, "T_501020_name"},
        {"GetOneTaskName", {kUnknown}, none},
        {"GetOneTaskRewardMoneyTable", {501024}, 3400},
        {"GetTextContentFromLocalization", {"T_501021_name"}, "Two of a Kind"},
        {"GetTextContentFromLocalization", {"T_1_name"}, none},
        {"GetOneTaskRewardData", {501024}, "416002:280/2001:1"},
        {"GetOneTaskRewardData", {501021}, "0:0/0:0"},
        {"GetOneTaskRewardData", {kItems}, "416016:5/0:0"},
        {"GetOneTaskRewardElfID", {501024}, 2001},
        {"GetOneTaskRewardElfID", {501021}, none},
        {"GetOneTaskAttachNpcIds", {kTalk}, 504},
        {"GetOneTaskTalkToNpcId", {kTalk}, 503},
        {"GetTaskType", {501021}, 5},
        {"GetTaskType", {kUnknown}, 0},
        {"IsOneTaskElite", {706190}, true},
        {"IsOneTaskElite", {501020}, false},
        {"IsOneTaskElite", {kUnknown}, false},
        {"GetPreBuildTaskID", {501020}, 0},
        {"GetPreBuildTaskID", {501021}, 501020},
        {"IsTaskWaitForGetReward", {501020, 1}, false},
        {"IsTaskWaitForGetReward", {501020, 2}, false},
        {"IsTaskWaitForGetReward", {501020, 3}, true},
        {"GetTaskInstanceId", {501020, 1}, 0},
        {"GetTaskInstanceId", {501020, 2}, 200101},
        {"GetTaskInstanceId", {501020, 4}, none},
        {"GetTaskInstanceId", {501021, 2}, 20},
        {"GetTaskInstanceId", {kMonsters, 1}, 200121},
        {"GetOneTaskClearanceIconName", {501021, 1}, "ICON_INSTANCE"},
        {"GetOneTaskClearanceIconName", {501020, 2}, "icon_instance_forest1"},
        {"GetOneTaskClearanceIconName", {501020, 1}, none},
        {"GetOneTaskProgress", {706190, 7, false}, "The Empty Throne  (0/1)"},
        {"GetOneTaskProgress", {706190, 0, true}, "The Empty Throne  (1/1)"},
        {"GetOneTaskProgress", {kTalk, 1, true}, "Mirelle the Faespeaker  (0/1)"},
        {"GetOneTaskProgress", {kMonsters, 2, false}, "Cave Bear  (2/6)"},
        {"GetOneTaskProgress", {kItems, 2, true}, "Goblin Spoon  (5/5)"},
        {"GetOneTaskProgress", {501021, 0, false}, none},
        {"GetRecieveTextNpc", {501020, 2}, "T_501020_recievetext_3"},
        {"GetRecieveTextHero", {501020, INT_MAX}, none},
        {"GetCompleteTextHero", {501024, 3}, "T_501024_completetext_6"},
        {"GetCompleteTextNpc", {501024, 0}, none},
        {"TellIsRecieveTalkOver", {501020, 2}, false},
        {"TellIsRecieveTalkOver", {501020, 3}, true},
        {"TellIsCompleteTalkOver", {501020, 2}, true},
    };
    // Compares the printed forms, so a failure shows readable values. at(0) also demands that a
    // getter returns a value even when that value is none.
    for (const auto& [getter, arguments, answer] : cases)
        EXPECT_EQ(client.call(getter, arguments).at(0).describe(), answer.describe())
            << getter << " " << arguments[0].describe();
}

TEST_F(TaskStateTest, LinksEachTutorialToItsQuest) {
    EXPECT_EQ(client.call("GetAllTutorialAttachedTaskId"), Values{true});
    EXPECT_EQ(logged("InsertOneTutorialAndTask 20 501021"), 1);
    // Quest 501020 leads to instance 200101 as well, but it isn't of type 5, so no tutorial may be
    // linked to it.
    EXPECT_EQ(logged("InsertOneTutorialAndTask 200101 501020"), 0);
}

TEST_F(TaskStateTest, EveryQuestButATutorialHasAProgressLine) {
    for (Table::Row quest : tasks) {
        const bool tutorial = bridge::call("GetTaskType", quest.key()) == Value(5);
        // The equality works both ways: a tutorial with a line fails, and so does an ordinary
        // quest without one.
        EXPECT_EQ(bridge::call("GetOneTaskProgress", quest.key(), 0, false).isNone(), tutorial) << quest.key();
    }
}
