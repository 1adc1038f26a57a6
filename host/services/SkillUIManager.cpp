/*
 * Turns each skill action into one server request with named fields and keeps no skill state of
 * its own. Slots, skill ids and levels go out just as given, so callers have to pass valid ones.
 * SetLayerOneTouch merely leaves a log line.
 */
#include "host/services/SkillUIManager.h"

#include "host/services/Transport.h"
#include "runtime/Log.h"

SkillUIManager* SkillUIManager::getInstance() {
    static SkillUIManager manager;
    return &manager;
}

void SkillUIManager::sendSetSlotAttributeMessage(int slot, int skillId) {
    askServer("CSSetSkillSlotReq", {{"slot", slot}, {"skill_id", skillId}});
}

void SkillUIManager::sendAddUserSkillReqMessage(int skillId, int level) {
    askServer("CSAddUserSkillReq", {{"skill_id", skillId}, {"level", level}});
}

void SkillUIManager::sendUserSkillDiffReqMessage(int skillId, int level) {
    askServer("CSUserSkillDiffReq", {{"skill_id", skillId}, {"level", level}});
}

void SkillUIManager::sendGetUserSkillReqMessage(bool own) { askServer("CSGetUserSkillReq", {{"own", own}}); }

void SetLayerOneTouch(Layer*) { hostLog("SetLayerOneTouch"); }  // the stand-in has only one finger
