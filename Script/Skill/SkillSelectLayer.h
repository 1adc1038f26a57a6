// The learn panel: the skills of the class in a list, with a button that learns or upgrades the selected one.
#pragma once

void openSkillSelectLayer();
void showUpgradeOnLearnPanel();  // a skill has gained a level; nothing while the panel is closed
