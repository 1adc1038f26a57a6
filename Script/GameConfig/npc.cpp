/*
 * Only the global is in the plural; the file is npc.tsv.
 */
#include "Script/GameConfig/npc.h"

const Table npcs{"npcs", "npc"};
