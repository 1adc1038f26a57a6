// What the activity centre shows of a group: its text rows as a title, its reward rows as a list, and a bottom button.
#pragma once
#include "Script/Operation/ClaimControls.h"

void showActivityContent(const Controls& centre, ClaimControls& claims, int group);
void showDiamondScore(const Controls& centre);
