/*
 * The rows of Characters come from characterString.tsv, not from a namesake.
 */
#include "Script/GameConfig/characterString.h"

const Table Characters{"Characters", "characterString"};
