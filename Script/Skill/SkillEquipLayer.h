// The skill screen of the base classes. No tag leads to it.
#pragma once

void openSkillEquipLayer();
