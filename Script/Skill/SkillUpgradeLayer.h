// The skill screen of the advanced classes. Its tag leads to it too.
#pragma once

void openSkillUpgradeLayer();
void showUpgradeOnSkillUpgradeLayer(int skillId);  // the skill has gained a level; nothing while the screen is closed
