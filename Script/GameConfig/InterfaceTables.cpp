/*
 * Defines four tables, each with a file of its own that is read on first use.
 */
#include "Script/GameConfig/InterfaceTables.h"

const Table EnterAppearUI{"Controls", "EnterAppearUI"};
const Table Marquee{"Marquee", "Marquee"};
const Table help{"help", "help"};
const Table spriteDataList{"spriteDataList", "spriteDataList"};
