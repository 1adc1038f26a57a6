// The rewards of the monthly sign-in, by the number of days signed.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Sing_in;
