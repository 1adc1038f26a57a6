/*
 * Defines one table, read from its file on first use.
 */
#include "Script/GameConfig/Lv_Lottery.h"

const Table Lv_Lottery{"Lv_Lottery", "Lv_Lottery"};
