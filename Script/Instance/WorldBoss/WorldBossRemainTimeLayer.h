// The overlay that counts down to the world boss's start, and then to its end.
#pragma once

void showWorldBossRemainTimeLayer(bool inBattle);  // an open one keeps its form
bool isWorldBossStarted();                         // whether the overlay is open and has seen the boss running
void endWorldBossRemainTime();                     // the boss has ended; nothing while the overlay is closed
