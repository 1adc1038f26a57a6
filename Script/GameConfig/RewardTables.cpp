/*
 * Defines five tables, each with its own file that is read on first use.
 */
#include "Script/GameConfig/RewardTables.h"

const Table dailyreceive{"dailyreceive", "dailyreceive"};
const Table recruit{"recruit", "recruit"};
const Table Sing_in{"Sing_in", "Sing_in"};
const Table StarReward{"StarReward", "StarReward"};
const Table Lv_Lottery{"Lv_Lottery", "Lv_Lottery"};
