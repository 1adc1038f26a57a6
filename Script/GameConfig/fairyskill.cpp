/*
 * Puts the rows of fairyskill.tsv behind a global of that name.
 */
#include "Script/GameConfig/fairyskill.h"

const Table fairyskill{"fairyskill", "fairyskill"};
