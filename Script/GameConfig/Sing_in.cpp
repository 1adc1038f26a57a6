/*
 * Defines one table, loaded from its file on first use.
 */
#include "Script/GameConfig/Sing_in.h"

const Table Sing_in{"Sing_in", "Sing_in"};
