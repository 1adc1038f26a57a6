// The companions: who they are, what they can do and how they grow.
#pragma once
#include "Script/GameConfig/Table.h"

// The companions. Each of them is a follower elf, too.
extern const Table fairys;

// The fragment item of a companion is "44" followed by the companion's id.
constexpr int fragmentOfFairy(int fairyId) { return 440000 + fairyId; }
// An item that stands for a companion ends in the companion's id.
constexpr int fairyOfItem(int itemId) { return itemId % 10000; }

// Skills of companions. Skill_type2: 0 special skill, 1 general attack, 2 help skill, 3 rage skill.
extern const Table fairyskill;

// The hero's level that opens each companion slot, by the host's positions.
extern const Table fairysunlock;

// The base attributes that a companion has by its level.
extern const Table Fairy_Quality;

// What a companion's quality and grade do: strength, cost of the grade, limits of training.
// Row 1 holds the strength of every quality, and stands in for a quality and grade without a row.
extern const Table Fairy_Parameter;

// What awakening adds to two skills of a companion. Skill_type2 is 0 for the general attack and 1 for the special
// skill: the other way round than in fairyskill.
extern const Table Fairy_Awaken;

// What evolution adds to a companion's attributes.
extern const Table Fairy_Evolve;

// The tasks that lead a companion to its evolution, in order.
extern const Table Fairy_Evolve_task;

// Talents of companions, each gained at a grade.
extern const Table Dower_Fairy;

// Bonds between companions, or between a companion and a piece of equipment. The owner comes first.
extern const Table Fetter_Fairy;

// Where a companion or an item can be got, besides the levels that drop it.
extern const Table Fairy_getway;
