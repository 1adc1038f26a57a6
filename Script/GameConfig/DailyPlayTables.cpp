/*
 * Defines the tables of daily play; the included extern declarations make these const objects
 * visible to other files.
 */
#include "Script/GameConfig/DailyPlayTables.h"

const Table Activity{"Activity", "Activity"};
const Table Daily_Goals{"Daily_Goals", "Daily_Goals"};
const Table dailytask{"dailytask", "dailytask"};
const Table DailyTaskReward{"DailyTaskReward", "DailyTaskReward"};
const Table Target{"Target", "Target"};
const Table tasks{"tasks", "tasks"};
