#include "host/services/MonthCardManager.h"

#include "host/bridge/RunState.h"

MonthCardManager* MonthCardManager::Get() {
    static RunState<MonthCardManager> manager;
    return &manager.get();
}
