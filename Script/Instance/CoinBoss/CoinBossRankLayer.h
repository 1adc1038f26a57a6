// The ranks of the gold boss, from where its battle is entered.
#pragma once

void OpenCoinBossRankLayer();
