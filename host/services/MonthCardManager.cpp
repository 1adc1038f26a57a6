/*
 * Hands out one shared month-card manager, which a RunState holds.
 */
#include "host/services/MonthCardManager.h"

#include "runtime/bridge/RunState.h"

MonthCardManager* MonthCardManager::Get() {
    static RunState<MonthCardManager> manager;
    return &manager.get();
}
