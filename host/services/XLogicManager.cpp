#include "host/services/XLogicManager.h"

#include <utility>

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"

XLogicManager* XLogicManager::sharedManager() {
    static RunState<XLogicManager> manager;
    return &manager.get();
}

void XLogicManager::fromGameBackToLogin() { hostLog("fromGameBackToLogin"); }
void XLogicManager::qorPromotion() { hostLog("qorPromotion"); }

void XLogicManager::notifyShowNextAppearUI() {
    hostLog("notifyShowNextAppearUI");
    nextAppear_ = true;
}

bool XLogicManager::takeNextAppearUI() { return std::exchange(nextAppear_, false); }
