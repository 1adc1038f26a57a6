// The battle against the gold boss: the way in, the damage display, and the end.
#pragma once

void listenToCoinBossBattle();  // for the rest of the run
void OnPressEnterCoinBossInstance();
