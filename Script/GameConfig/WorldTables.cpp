/*
 * Ties the global name of each world table to its data file. The two often differ: Map_Basic reads
 * RaidMusic.tsv, MapMonsterInformation reads RaidBasic.tsv. No file is read before a look-up.
 */
#include "Script/GameConfig/WorldTables.h"

const Table instances{"instances", "InstanceList"};
const Table Map_Basic{"Map_Basic", "RaidMusic"};
const Table MapMonsterInformation{"MapMonsterInformation", "RaidBasic"};
const Table Monster_Basic{"Monster_Basic", "MonsterBasic"};
const Table MonsterBasicInfomation{"MonsterBasicInfomation", "MonsterBasicInfomation"};
const Table MonsterSkills{"MonsterSkills", "MonsterSkill"};
const Table buffs{"buffs", "buffs"};
const Table npcs{"npcs", "npc"};
const Table npc_map{"npc_map", "npc_map"};
const Table Manor_war{"Manor_war", "manor_war"};
