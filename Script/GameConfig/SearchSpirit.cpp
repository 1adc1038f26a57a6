/*
 * Defines one table; its file is opened on first use.
 */
#include "Script/GameConfig/SearchSpirit.h"

const Table SearchSpirit{"SearchSpirit", "SearchSpirit"};
