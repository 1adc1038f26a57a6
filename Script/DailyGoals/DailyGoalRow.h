// The row of one daily goal.
#pragma once
#include "Script/DailyGoals/dailyGoalsDataCenter.h"
#include "host/ui/ScrollList.h"

Button& addDailyGoalRow(UIScrollList& list, const dailyGoalsItem& goal);  // the whole row is the button
