// Templates of the announcements that run across the main screen.
#pragma once
#include "Script/GameConfig/Table.h"

extern const Table Marquee;
