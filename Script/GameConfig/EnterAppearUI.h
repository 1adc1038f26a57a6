// The screens that may appear by themselves after login, in their order.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Controls;
