/*
 * Defines one table under the same name for host and file.
 */
#include "Script/GameConfig/Marquee.h"

const Table Marquee{"Marquee", "Marquee"};
