/*
 * The global Manor_war has a capital, its file manor_war.tsv none.
 */
#include "Script/GameConfig/manor_war.h"

const Table Manor_war{"Manor_war", "manor_war"};
