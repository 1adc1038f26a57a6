// What a screen or a session can leave behind.
#pragma once
#include <map>
#include <string>

#include "Script/NetWork/MsgDispatcher.h"
#include "host/engine/Scheduler.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/TimeManager.h"
#include "host/ui/Layout.h"

// Each call takes fresh totals under the same fixed names, so two results can be compared entry by
// entry, before and after a screen. A total says how many are there, not which ones.
inline std::map<std::string, int> countAll() {
    return {{"message handlers", MsgDispatcher::handlerCount()},
            {"observers", NotificationCenter::defaultCenter()->observerCount()},
            {"timers", Scheduler::timerCount()},
            {"countdowns", TimeManager::Get()->countdownCount()},
            {"layouts", RIDUD::UIManager::sharedManager()->layoutCount()},
            {"stack entries", screenStackSize()}};
}
