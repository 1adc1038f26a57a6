// The places of the game, and who is met and fought there.
#pragma once
#include "Script/GameConfig/Table.h"

// The fighting levels: story chapters, dungeons of all kinds, city battles.
extern const Table instances;

// The maps of each instance with their music, drops and rewards.
extern const Table Map_Basic;

// Which monsters appear on each map of an instance.
extern const Table MapMonsterInformation;

// Every monster that stands in an instance or comes in its waves.
extern const Table Monster_Basic;

// The kinds of monsters.
extern const Table MonsterBasicInfomation;

// The skills of monsters.
extern const Table MonsterSkills;

// Timed effects in battle. Those that name a companion come from its help skill.
extern const Table buffs;

// The people of the town, and those who lead a monster invasion.
extern const Table npcs;

// Who leads the invasion of which map.
extern const Table npc_map;

// The cities of the guild territory war, by 1000 + city number.
extern const Table Manor_war;
