// The price tiers of each distribution channel; for the host alone.
#include "Script/GameConfig/Table.h"

const Table Recharge{"Recharge", "Recharge"};
