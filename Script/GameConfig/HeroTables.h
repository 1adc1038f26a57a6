// The hero: classes, levels, and what else makes him stronger.
#pragma once
#include "Script/GameConfig/Table.h"

// The hero's classes: odd keys are the male, even keys the female figure of a class.
extern const Table Characters;

// The classes 7 to 12 are what the heroes of 1 to 6 can become.
constexpr bool isAdvancedClass(int heroClass) { return heroClass > 6; }

// What depends on a level, 1 to 100. Script/Fairy/FairyConfigTable.h reads the experience of companions from it.
extern const Table Level;

// What each VIP level allows. Level 0 has a row, but rowCount() leaves it out and so is the highest level.
extern const Table Vip;

// The skills of each class, and the awakened ones.
extern const Table skills_ui;

constexpr bool isAwakeSkill(int skillId) { return skillId >= 4911101 && skillId <= 4951101; }

// The titles a hero can win, learn and wear.
extern const Table Title;

// The talent levels: what lighting each one costs and adds.
extern const Table Dower;

// The five levels of the spirit search, which the host runs.
extern const Table SearchSpirit;
