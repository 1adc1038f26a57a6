/*
 * Here the global and its data file, buffs.tsv, share one name.
 */
#include "Script/GameConfig/buffs.h"

const Table buffs{"buffs", "buffs"};
