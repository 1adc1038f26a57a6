#include "Script/GameConfig/Table.h"

// The ladder of class levels. Only the host reads it.
const Table Class_level{"Class_level", "Class_level"};
