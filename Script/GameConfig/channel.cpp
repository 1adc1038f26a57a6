// The distribution channels; for the host alone.
#include "Script/GameConfig/Table.h"

const Table channel{"channel", "channel"};
