#include "Script/Skill/SkillEquipLayer.h"

#include "Script/Common/notBuiltYet.h"

void openSkillEquipLayer() { notBuiltYet("openSkillEquipLayer"); }
