// The screen of the daily goals.
#pragma once

void openDailyGoalsLayer();
void FreshRightPanel();  // activeness or its claimed rewards have changed; nothing while it is closed
