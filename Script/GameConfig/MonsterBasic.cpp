/*
 * Defines the table Monster_Basic, whose rows come from the file MonsterBasic.
 */
#include "Script/GameConfig/MonsterBasic.h"

const Table Monster_Basic{"Monster_Basic", "MonsterBasic"};
