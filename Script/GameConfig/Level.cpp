/*
 * Defines one table, whose file is read on first use.
 */
#include "Script/GameConfig/Level.h"

const Table Level{"Level", "Level"};
