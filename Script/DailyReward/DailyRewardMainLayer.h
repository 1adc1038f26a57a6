// The hub of the daily rewards.
#pragma once

void openDailyRewardMainLayer();
void showDailyRewardHub(bool show);  // it hides behind some of its screens, which show it again; nothing while closed
