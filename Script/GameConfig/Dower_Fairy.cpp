/*
 * Defines the table of companion talents, shared through the header's extern declaration.
 */
#include "Script/GameConfig/Dower_Fairy.h"

const Table Dower_Fairy{"Dower_Fairy", "Dower_Fairy"};
