/*
 * Provides the managers for tutorials, button unlocks and quest conditions. Tutorial events and
 * quest links are only logged, while quest status is looked up in a stored map.
 */
#include "host/services/Unlocks.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

TutorialsManager* TutorialsManager::Get() {
    // This class has no fields, so a plain static object is enough here.
    static TutorialsManager manager;
    return &manager;
}

void TutorialsManager::HandleOneEvent(const std::string& name, int) { hostLog("tutorial event " + name); }

UIControlAppearControler* UIControlAppearControler::Get() {
    static RunState<UIControlAppearControler> controler;
    return &controler.get();
}

void UIControlAppearControler::InsertOneTutorialAndTask(int tutorialId, int questId) {
    logCall("InsertOneTutorialAndTask", tutorialId, questId);
}

SystemConditionManager* SystemConditionManager::Get() {
    static RunState<SystemConditionManager> manager;
    return &manager.get();
}

int SystemConditionManager::GetTaskStatus(int questId) const {
    auto status = statuses_.find(questId);
    // A quest without an entry reads as 0, the same as one not done.
    return status == statuses_.end() ? 0 : status->second;
}
