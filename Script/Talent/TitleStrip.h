// The talent screen's strip of five title icons: the next title in the middle, the one before it above.
#pragma once
#include "Script/Common/Controls.h"

void showTitleStrip(const Controls& screen, int titleId);

// Takes the lock off the title, lets it beat once and scrolls on to the next. A second call starts anew.
void playTitleUnlock(const Controls& screen, int titleId);
