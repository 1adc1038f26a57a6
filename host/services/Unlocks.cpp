#include "host/services/Unlocks.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

TutorialsManager* TutorialsManager::Get() {
    static TutorialsManager manager;
    return &manager;
}

void TutorialsManager::HandleOneEvent(const std::string& name, int) { hostLog("tutorial event " + name); }

UIControlAppearControler* UIControlAppearControler::Get() {
    static RunState<UIControlAppearControler> controler;
    return &controler.get();
}
