// The distribution channels and what is sold through them; for the host alone.
#include "Script/GameConfig/Table.h"

// The distribution channels.
const Table channel{"channel", "channel"};

// Which customer-service entries each distribution channel shows.
const Table GM{"GM", "GM"};

// The price tiers of each distribution channel.
const Table Recharge{"Recharge", "Recharge"};

// The month cards on sale.
const Table month_card{"month_card", "monthcard"};
