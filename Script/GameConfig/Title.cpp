/*
 * Serves Title.tsv as the global Title, read at the first look-up.
 */
#include "Script/GameConfig/Title.h"

const Table Title{"Title", "Title"};
