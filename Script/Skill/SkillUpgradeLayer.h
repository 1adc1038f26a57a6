// The skill screen of the advanced classes. It opens by its tag.
#pragma once

void showUpgradeOnSkillUpgradeLayer(int skillId);  // the skill has gained a level; nothing while the screen is closed
