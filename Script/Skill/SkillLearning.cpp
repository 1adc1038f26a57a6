// Learning skills, whatever screen is open: those that come due with the hero's level, and the server's answer.
#include "Script/Common/Kit.h"
#include "Script/Skill/SkillDataCenter.h"
#include "Script/Skill/SkillRequests.h"
#include "Script/Skill/SkillSelectLayer.h"
#include "Script/Skill/SkillUpgradeLayer.h"
#include "host/services/UserData.h"

namespace {
// A skill stays due, and is asked for again, until the server has answered.
bool CheckWhetherNewSkillUnLockWhenHeroLevelUp() {
    const int heroLevel = UserData::GetUserLevel();
    for (const SkillBasicData& skill : SkillDataCenter::DataTable())
        if (skill.SkillLevel == 0 && skill.SkillUnLockLevel <= heroLevel) askForNextLevel(skill.SkillID);
    return true;
}

bool handleMsgAddUserSkillRsp(int skillId, int level, std::optional<int> maxLevel) {
    if (level != plus(SkillDataCenter::GetOneSkillLevel(skillId), 1)) return false;
    SkillDataCenter::PushOneSkillItem(skillId, level, maxLevel);
    showUpgradeOnLearnPanel();
    showUpgradeOnSkillUpgradeLayer(skillId);
    playSound(SOUND_UPGRADE);
    return true;
}
}  // namespace

BRIDGE_FUNCTION(CheckWhetherNewSkillUnLockWhenHeroLevelUp);
BRIDGE_FUNCTION(handleMsgAddUserSkillRsp);

MODULE_WITH(kRouterModule, "Script/Skill/SkillSelectLayer") {
    onEvent(module, GM_ATTR_HERO_LEVEL_UPDATE, CheckWhetherNewSkillUnLockWhenHeroLevelUp);
}
