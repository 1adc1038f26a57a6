// The list of all elves, where the player picks the one that follows the hero. It opens by its tag.
#pragma once
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"

// Harmless while the panel is closed.
void showElfStateInPanel(int position, ElfState state);
void clearElfPanelSelection();
