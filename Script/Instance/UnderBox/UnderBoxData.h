// The reward boxes of the underground city, as the host last pushed them.
#pragma once

inline constexpr int BOX_COUNT = 11;
inline constexpr int kFirstUnderBoxReset = 20700, kLastUnderBoxReset = 20704;  // in ExchangeParameter

enum class UnderBoxState { locked, ready, taken };

UnderBoxState underBoxState(int box);  // from 1 to BOX_COUNT
int UnderBoxOpenNum();                 // how many are unlocked
int nextUnderBoxReset();               // its row of ExchangeParameter, which lacks it when no reset is left
