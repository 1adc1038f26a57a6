// The hero's classes: odd keys are the male, even keys the female figure of a class.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Characters;

// The classes 7 to 12 are what the heroes of 1 to 6 can become.
constexpr bool isAdvancedClass(int heroClass) { return heroClass > 6; }
