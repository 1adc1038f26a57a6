// The hero's classes: odd keys are the male, even keys the female figure of a class.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Characters;
