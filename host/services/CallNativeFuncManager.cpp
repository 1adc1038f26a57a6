/*
 * Writes calls for host screens and the ranking mark to the log, through one manager built on
 * first use.
 */
#include "host/services/CallNativeFuncManager.h"

#include "runtime/Log.h"

CallNativeFuncManager* CallNativeFuncManager::Get() {
    static CallNativeFuncManager manager;
    return &manager;
}

void CallNativeFuncManager::AddIndexLayerToMainScene(int screen) { logCall("AddIndexLayerToMainScene", screen); }
void CallNativeFuncManager::SetRankLayerVipFlgVisible(bool visible) { logCall("SetRankLayerVipFlgVisible", visible); }
