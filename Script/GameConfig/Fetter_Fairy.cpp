/*
 * Defines one table; nothing is read until its data is first needed.
 */
#include "Script/GameConfig/Fetter_Fairy.h"

const Table Fetter_Fairy{"Fetter_Fairy", "Fetter_Fairy"};
