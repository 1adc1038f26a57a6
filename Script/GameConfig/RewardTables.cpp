#include "Script/GameConfig/RewardTables.h"

const Table Sing_in{"Sing_in", "Sing_in"};
const Table Lv_Lottery{"Lv_Lottery", "Lv_Lottery"};
