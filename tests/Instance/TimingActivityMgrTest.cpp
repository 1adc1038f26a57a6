/*
 * Checks how activity windows sent by the server are turned into answers about the present moment.
 * A window has an enter, a start and an end time, and what is open, blinking or started follows
 * from comparing them with the synchronised clock. The tests therefore set the clock to chosen
 * seconds, or let it tick across an edge. They also cover when the client asks for windows, and
 * which buttons of the main screen change.
 */
#include "Script/Activity/ActivityLayerDataCenter.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
using testing::HasSubstr;

constexpr const char* kRequest = "CSGetSpecActivityTimeReq";

// Sends one activity with a single window. A second call for the same id adds to what is known and
// doesn't replace it.
void receiveWindow(Client& client, int id, int64_t enter, int64_t start, int64_t end) {
    const Fields window{{"enter_time", enter}, {"start_time", start}, {"end_time", end}};
    const Fields activity{{"id", id}, {"ac_time", std::vector<Fields>{window}}};
    client.receive("CSGetSpecActivityTimeRsp", {{"interval", std::vector<Fields>{activity}}});
}

void setClock(int64_t now) { TimeManager::Get()->sync(now); }

using TimingActivityMgrTest = ClientTest;
}  // namespace

TEST_F(TimingActivityMgrTest, EverySynchronisedClockAsksUntilWindowsHaveCome) {
    // A reply without windows doesn't count as an answer, so the next clock still sends a request.
    client.receive("CSGetSpecActivityTimeRsp", {});
    setClock(1000);
    EXPECT_EQ(client.sentCount(kRequest), 1);
    waitForActivityReceivedTimeMsg();
    EXPECT_TRUE(WaitingLayerManager::Get()->keys().contains(kRequest));

    // Once a window is known, a new clock sends nothing more, and waiting for the times no longer
    // puts up the waiting key.
    receiveWindow(client, kWorldBossActivity, 500, 500, 2000);
    setClock(1001);
    waitForActivityReceivedTimeMsg();
    EXPECT_EQ(client.sentCount(kRequest), 1);
    EXPECT_FALSE(WaitingLayerManager::Get()->keys().contains(kRequest));

    client.takeSent();
    client.logout();
    // The clock is still inside the window of 500 to 2000, so closed means that the logout has
    // dropped the windows. That is why the login has to ask again.
    EXPECT_FALSE(GetOpenStateByActivityId(kWorldBossActivity));
    client.login();
    EXPECT_EQ(client.sentCount(kRequest), 1);
}

TEST_F(TimingActivityMgrTest, EachQuestionHasItsOwnEdges) {
    receiveWindow(client, kBestFighterActivity, 900, 1000, 2000);
    const struct {
        int64_t now;
        bool open, blinks;
        StartState start;
    } cases[] = {
        {0, false, false, {}},
        {899, false, false, {false, 1000, 2000}},
        {900, true, false, {false, 1000, 2000}},
        {1000, true, true, {false, 1000, 2000}},
        {1999, true, true, {true, 0, 2000}},
        {2000, false, false, {true, 0, 2000}},
        {2001, false, false, {}},
    };
    for (const auto& [now, open, blinks, start] : cases) {
        setClock(now);
        EXPECT_EQ(GetOpenStateByActivityId(kBestFighterActivity), open) << now;
        EXPECT_EQ(GetBlinkStateByActivityId(kBestFighterActivity), blinks) << now;
        EXPECT_EQ(GetBestFighterStartState(), start) << now;
        // No window was sent for the world boss, so the arena's times must not show up in its
        // state.
        EXPECT_EQ(GetWorldBossStartState(), StartState{}) << now;
    }
}

TEST_F(TimingActivityMgrTest, ALaterWindowThatCameFirstHidesTheRunningOne) {
    receiveWindow(client, kWorldBossActivity, 5000, 5000, 6000);
    receiveWindow(client, kWorldBossActivity, 1000, 1000, 2000);
    setClock(1500);
    // 1500 lies within the second window, yet the state says not started: it pairs the start of
    // the window received first, 5000, with the end of the other, 2000. The open state does find
    // the running window.
    EXPECT_EQ(GetWorldBossStartState(), (StartState{false, 5000, 2000}));
    EXPECT_TRUE(GetOpenStateByActivityId(kWorldBossActivity));
    EXPECT_FALSE(GetBlinkStateByActivityId(kWorldBossActivity));  // it isn't timed in the calendar
}

TEST_F(TimingActivityMgrTest, TheRunningArenaMarksTheButtonOfTheArenas) {
    // The clock is set before the window arrives, so the button has to change on the reply itself,
    // without another synchronisation.
    setClock(1500);
    const std::string arenas = client.textOf("pvpMain"), calendar = client.textOf("button_activity");
    receiveWindow(client, kBestFighterActivity, 900, 1000, 2000);
    EXPECT_NE(client.textOf("pvpMain"), arenas);
    EXPECT_EQ(client.textOf("button_activity"), calendar);
}

// Uses its own table and client instead of the fixture, because the resource folder must be known
// when the client is built. The files are declared first and so outlive the client.
TEST(TimingActivityEdgesTest, AnActivityTimedFromItsEntryIsFollowedFromEdgeToEdge) {
    OwnFiles files;
    files.writeTable("Activity", "id\tActivity_Icon\tActivity_Type\tActivity_Level\n6240\ticon_worldboss\t1\t20\n");
    ClientOptions options;
    options.resourceFolders = {files.folder};
    Client client(options);
    client.login();
    setClock(1000);
    receiveWindow(client, 6240, 1005, 1008, 1010);
    const auto state = [] { return ActivityLayerDataCenter::GetOneDailyActivityItemState(6240); };
    EXPECT_EQ(state(), ActivityState::closed);

    // At 1006 the enter time of 1005 has passed but the start of 1008 hasn't, so it is the entry
    // that opens this activity. Five seconds later, at 1011, the end of 1010 has passed and the
    // button gets its usual icon back. Ticks alone bring this about, with no new reply.
    client.tick(6);
    EXPECT_EQ(state(), ActivityState::open);
    EXPECT_THAT(client.textOf("button_activity"), HasSubstr("ICON_WORLDBOSS"));

    client.tick(5);
    EXPECT_EQ(state(), ActivityState::closed);
    EXPECT_THAT(client.textOf("button_activity"), HasSubstr("ICON_ACTIVITY"));
}
