/*
 * Defines the table of quality and grade effects, shared through its header.
 */
#include "Script/GameConfig/Fairy_Parameter.h"

const Table Fairy_Parameter{"Fairy_Parameter", "Fairy_Parameter"};
