/*
 * Defines the table Map_Basic, whose rows come from the file RaidMusic.
 */
#include "Script/GameConfig/RaidMusic.h"

const Table Map_Basic{"Map_Basic", "RaidMusic"};
