/*
 * Defines a table that reads its file when it is first used.
 */
#include "Script/GameConfig/Fairy_Quality.h"

const Table Fairy_Quality{"Fairy_Quality", "Fairy_Quality"};
