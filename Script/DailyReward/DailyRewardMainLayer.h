// The hub of the daily rewards.
#pragma once

class Layer;

void openDailyRewardMainLayer();
void showDailyRewardHub(bool show);  // it hides behind some of its screens, which show it again; nothing while closed
void flushDailyRewardRow(int id);    // its state has changed

Layer* onDailyReward_PVAI();  // opens the arena reward panel; null when it did not open
