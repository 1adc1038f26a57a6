// The ladder of class levels; for the host alone.
#include "Script/GameConfig/Table.h"

const Table Class_level{"Class_level", "Class_level"};
