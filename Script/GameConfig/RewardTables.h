// What a player is given for coming back and for rising in level.
#pragma once
#include "Script/GameConfig/Table.h"

// The rows of the daily reward hub, by the attribute key of their state.
extern const Table dailyreceive;

// The rewards for recruited friends.
extern const Table recruit;

// The rewards of the monthly sign-in, by the number of days signed.
extern const Table Sing_in;

// The story chapters with their three star chests: the stars that each takes, and what it holds.
extern const Table StarReward;

// The reward pools of the level lottery, one for each range of hero levels.
extern const Table Lv_Lottery;
