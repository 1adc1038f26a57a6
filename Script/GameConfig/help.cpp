/*
 * Gives look-ups into help.tsv, which is indexed on first use.
 */
#include "Script/GameConfig/help.h"

const Table help{"help", "help"};
