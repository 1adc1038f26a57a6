// The time windows that the server publishes for the timed activities, and the rules built on them. Until the windows
// have arrived nothing is open, blinks or runs.
#pragma once
#include <cstdint>
#include <optional>

inline constexpr int kWorldBossActivity = 6240, kBestFighterActivity = 6250;

bool InitTimingActivityMgr();           // from now on, the synchronised clock fetches the windows
void ResetTimingActivityMgrData();      // at logout
void waitForActivityReceivedTimeMsg();  // shows the busy overlay while the windows are still to come

bool GetOpenStateByActivityId(int id);   // whether its place may be entered now
bool GetBlinkStateByActivityId(int id);  // whether it should draw attention now
std::optional<int> hasTimingActivity();  // an activity that does

struct StartState {
    bool isOpen = false;
    int64_t nextStartTime = 0, nextEndTime = 0;  // server times; 0 when there is none
    friend bool operator==(const StartState&, const StartState&) = default;
};
StartState GetWorldBossStartState();
StartState GetBestFighterStartState();
inline bool GetCityDefendStartState() { return true; }

void PlayMainMenuActivityButtonEffect();  // lets the HUD advertise the activity that blinks
