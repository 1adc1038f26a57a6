// Which customer-service entries each distribution channel shows; for the host alone.
#include "Script/GameConfig/Table.h"

const Table GM{"GM", "GM"};
