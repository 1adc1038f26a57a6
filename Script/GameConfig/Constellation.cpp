// What each constellation level adds to the hero; for the host alone.
#include "Script/GameConfig/Table.h"

const Table Constellation{"Constellation", "Constellation"};
