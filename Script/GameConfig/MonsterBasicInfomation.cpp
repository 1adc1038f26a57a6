/*
 * Defines one table, which the host finds under the same name.
 */
#include "Script/GameConfig/MonsterBasicInfomation.h"

const Table MonsterBasicInfomation{"MonsterBasicInfomation", "MonsterBasicInfomation"};
