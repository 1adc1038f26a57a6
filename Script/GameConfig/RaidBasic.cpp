/*
 * Defines the table MapMonsterInformation, whose rows come from the file RaidBasic.
 */
#include "Script/GameConfig/RaidBasic.h"

const Table MapMonsterInformation{"MapMonsterInformation", "RaidBasic"};
