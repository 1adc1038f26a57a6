/*
 * Defines one table, which the host knows by the file's own name.
 */
#include "Script/GameConfig/Fairy_getway.h"

const Table Fairy_getway{"Fairy_getway", "Fairy_getway"};
