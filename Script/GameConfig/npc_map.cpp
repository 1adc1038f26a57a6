/*
 * Reads npc_map.tsv once, when a row is first asked for.
 */
#include "Script/GameConfig/npc_map.h"

const Table npc_map{"npc_map", "npc_map"};
