/*
 * Keeps the time windows of the timed activities and tells from them what is open, what blinks on
 * the main menu and when the next start or end comes. After InitTimingActivityMgr, a sync of the
 * server time sends the request, and onWindows stores the reply, refreshes the buttons and sets a
 * timer. The timer goes off at the next enter or end time it finds, or after a day, then refreshes
 * the buttons again and renews itself. The windows, the observer and the received flag live in one
 * state, which a reset empties together.
 */
#include "Script/Instance/TimingActivityMgr.h"

#include <algorithm>
#include <map>
#include <span>
#include <vector>

#include "Script/Activity/ActivityLayerDataCenter.h"
#include "Script/Activity/DailyActivityLayer.h"
#include "Script/Common/Controls.h"
#include "Script/Common/Countdown.h"
#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/Constants.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kTimedFromEntry = 1, kTimedFromStart = 2;  // values of Activity_Type

struct Window {
    int64_t enterTime, startTime, endTime;
};

struct TimingActivityMgr {
    std::map<int64_t, std::vector<Window>> windows;  // by activity id, in the order received
    Handle observer = 0;                             // 0 until initialised
    bool received = false;
};
RunState<TimingActivityMgr> manager;

// Looks up with find, so an unknown id gives an empty span and adds no entry. The span points into
// the map, so use it before the windows change.
std::span<const Window> windowsOf(int id) {
    const auto held = manager->windows.find(id);
    if (held == manager->windows.end()) return {};
    return held->second;
}

// The caller picks the edge that counts as the beginning. That second is inside and the end is
// not: from 100 to 200 covers 100 to 199.
bool isWithinAWindow(int id, int64_t Window::*from) {
    return std::ranges::any_of(windowsOf(id), [from, now = serverTime()](const Window& window) {
        return window.*from <= now && now < window.endTime;
    });
}

// Windows count in the order received: one that is still to start hides a running one behind it, on purpose.
StartState startStateOf(int id) {
    const int64_t now = serverTime();
    StartState state;
    if (now <= 0) return state;
    const auto keepEarliest = [now](int64_t& next, int64_t time) {
        if (now <= time && (next == 0 || time < next)) next = time;
    };
    for (const Window& window : windowsOf(id)) {
        keepEarliest(state.nextStartTime, window.startTime);
        keepEarliest(state.nextEndTime, window.endTime);
        // At 150, a window from 100 to 200 leaves no start and an end of 200, so it is open. If
        // one from 300 to 400 comes first, its start stays in the state, and the window behind it
        // doesn't count as open.
        state.isOpen = (state.nextStartTime == 0) != (state.nextEndTime == 0);  // an end lies ahead, but no start
        if (state.isOpen) break;
    }
    return state;
}

int64_t nextUpdateTime() {
    constexpr int64_t kLongestWait = 86400;
    const int64_t now = serverTime();
    int64_t next = serverTimeIn(kLongestWait);
    for (Table::Row activity : Activity) {
        if (activity.number("Activity_Type") != kTimedFromEntry) continue;
        const auto windows = windowsOf(activity.key());
        if (windows.empty()) break;
        // Edges at or before now are skipped; otherwise the renewed timer would be due at once.
        for (const Window& window : windows)
            for (const int64_t edge : {window.enterTime, window.endTime})
                if (edge > now) next = std::min(next, edge);
    }
    return next;
}

// Declared ahead, as the timer's handler and its renewal need each other.
void onUpdateTimer(int remaining);

void renewActivityUpdateTimer() {
    TimeManager* time = TimeManager::Get();
    if (time->hasTimer(TIMER_ACTIVITY_UPDATE))
        time->renewTimer(TIMER_ACTIVITY_UPDATE, nextUpdateTime());
    else
        time->registerLuaTimer(onUpdateTimer, TIMER_ACTIVITY_UPDATE, nextUpdateTime());
}

void onUpdateTimer(int remaining) {
    if (remaining > 0) return;
    // Comes before the button effect, which takes its icons from this data center.
    ActivityLayerDataCenter::updateActivityStateData();
    PlayMainMenuActivityButtonEffect();
    FlushAllItem();
    renewActivityUpdateTimer();
}

void onWindows(const Message& reply) {
    const MessageList activities = reply.messages("interval");
    // An empty reply leaves the observer in place, so the next time sync asks again.
    if (activities.empty()) return;
    for (const Message& activity : activities)
        for (const Message& window : activity.messages("ac_time"))
            manager->windows[activity.number("id")].push_back(
                {window.number("enter_time"), window.number("start_time"), window.number("end_time")});
    manager->received = true;
    ActivityLayerDataCenter::updateActivityStateData();
    PlayMainMenuActivityButtonEffect();
    renewActivityUpdateTimer();
    // A further sync must not ask again, as a second reply would be appended to the windows held.
    // The handle itself stays set, which keeps InitTimingActivityMgr from registering twice.
    NotificationCenter::defaultCenter()->unregisterScriptObserver(manager->observer);
}

void SendGetTimingActivityDataReq() { send_message("CSGetSpecActivityTimeReq", {}); }

void showOnActivityButton(const std::string& frame) {
    constexpr float kScale = 0.85f;
    if (Sprite* icon = frameOf(KICON_BIN, frame)) hud().button("button_activity").setIconSprite(scaled(icon, kScale));
}
}  // namespace

bool InitTimingActivityMgr() {
    if (manager->observer) return true;
    addMsgCallBack("CSGetSpecActivityTimeRsp", onWindows);
    manager->observer = NotificationCenter::defaultCenter()->registerScriptObserver([](int event) {
        if (event == GM_ATTR_SERVER_TIME_SYNCED) SendGetTimingActivityDataReq();
        return 0;
    });
    return true;
}

// The handler, the timer and an observer that still waits for the windows go on.
void ResetTimingActivityMgrData() { *manager = {}; }

void waitForActivityReceivedTimeMsg() {
    if (!manager->received) WaitingLayerManager::Get()->PushOneMessage("CSGetSpecActivityTimeReq");
}

bool GetOpenStateByActivityId(int id) { return isWithinAWindow(id, &Window::enterTime); }

// Activities of the two types begin to blink at different edges; one of another type doesn't blink
// at all.
bool GetBlinkStateByActivityId(int id) {
    const int64_t type = Activity[id].number("Activity_Type");
    return (type == kTimedFromEntry && isWithinAWindow(id, &Window::enterTime)) ||
           (type == kTimedFromStart && isWithinAWindow(id, &Window::startTime));
}

std::optional<int> hasTimingActivity() {
    // The first one in table order wins, even when others blink too.
    for (Table::Row activity : Activity)
        if (GetBlinkStateByActivityId(activity.key())) return activity.key();
    return std::nullopt;
}

StartState GetWorldBossStartState() { return startStateOf(kWorldBossActivity); }
StartState GetBestFighterStartState() { return startStateOf(kBestFighterActivity); }

void PlayMainMenuActivityButtonEffect() {
    const std::optional<int> blinking = hasTimingActivity();
    if (!blinking) return showOnActivityButton(ActivityLayerDataCenter::GetMainMenuActivityItemIcon());
    if (blinking == kBestFighterActivity) return markHudButton("pvpMain", true);  // it stands among the arenas
    markHudButton("button_activity", true);
    if (const auto icon = ActivityLayerDataCenter::GetOneActivityItemIcon(*blinking)) showOnActivityButton(*icon);
}

BRIDGE_FUNCTION(InitTimingActivityMgr);

MODULE("Script/Instance/TimingActivityMgr") { bridge::requireModule("Script/GameConfig/Activity"); }
