// What tells the player what to do next: activities, goals, tasks, targets and the story.
#pragma once
#include "Script/GameConfig/Table.h"

// The activities of the calendar; each leads into a special dungeon, a room or a mode.
extern const Table Activity;

// What the player is asked to do every day, for activeness.
extern const Table Daily_Goals;

// The small jobs that are taken on one at a time. An id is 4000, ten times the kind, and the stars.
extern const Table dailytask;

// What a daily task pays, by the hero's level.
extern const Table DailyTaskReward;

// The growth targets: chains of long-term goals.
extern const Table Target;

// The story quests, which the host runs.
extern const Table tasks;
