/*
 * Defines the talent table, which the header's extern declaration opens to other files.
 */
#include "Script/GameConfig/Dower.h"

const Table Dower{"Dower", "Dower"};
