// Topics of the help screen, by the feature that they explain.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table help;
