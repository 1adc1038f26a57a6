/*
 * Sends each skill request through SkillUIManager and then puts up the busy overlay under the name
 * of that request.
 */
#include "Script/Skill/SkillRequests.h"

#include "Script/Common/Numbers.h"
#include "Script/Skill/SkillDataCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/SkillUIManager.h"

// A skill not learnt gives 1, one at level 3 gives 4.
int nextLevelOf(int skillId) { return toInt(plus(SkillDataCenter::GetOneSkillLevel(skillId), 1)); }

void askForNextLevel(int skillId) {
    SkillUIManager::getInstance()->sendAddUserSkillReqMessage(skillId, nextLevelOf(skillId));
    PushOneWaitingLayer("CSAddUserSkillReq");
}

void askForFigures(int skillId, int level) {
    SkillUIManager::getInstance()->sendUserSkillDiffReqMessage(skillId, level);
    PushOneWaitingLayer("CSUserSkillDiffReq");
}

void askForCurrentAndNextFigures(int skillId) {
    askForFigures(skillId, SkillDataCenter::GetOneSkillLevel(skillId));
    // At level 3 of 5 two requests go out, for 3 and then for 4; at level 5 just the one for 5.
    if (!SkillDataCenter::IsUptoMaxLevel(skillId)) askForFigures(skillId, nextLevelOf(skillId));
}

void askForOwnSkills() {
    SkillUIManager::getInstance()->sendGetUserSkillReqMessage(true);
    PushOneWaitingLayer("CSGetUserSkillReq");
}
