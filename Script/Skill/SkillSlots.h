// What a drop on a skill slot does, on either skill screen. It is stored and told to the server, a message a slot.
#pragma once
#include <vector>

#include "Script/Skill/SkillDataCenter.h"

// Both give the slots that have changed, for the screen to draw them again.
std::vector<SkillSlotData> dropListItemOnSlot(int listIndex, int slot);
std::vector<SkillSlotData> dropSlotOnSlot(int from, int to);
