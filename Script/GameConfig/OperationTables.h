// The operator's activities as they ship. The server sends its own in their place.
#pragma once
#include "Script/GameConfig/Table.h"

// Condition and reward of each activity.
extern const Table ActivityCentre;

// How the groups of activities are shown, row by row.
extern const Table ShowActivity;
