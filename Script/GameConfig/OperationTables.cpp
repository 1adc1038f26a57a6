/*
 * Defines two tables, each read from its own file on first use.
 */
#include "Script/GameConfig/OperationTables.h"

const Table ActivityCentre{"ActivityCentre", "ActivityCentre"};
const Table ShowActivity{"ShowActivity", "ShowActivity"};
