/*
 * Walking this table gives the rows in the order that Table keeps.
 */
#include "Script/GameConfig/spriteDataList.h"

const Table spriteDataList{"spriteDataList", "spriteDataList"};
