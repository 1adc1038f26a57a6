// The month cards on sale; for the host alone.
#include "Script/GameConfig/Table.h"

const Table month_card{"month_card", "monthcard"};
