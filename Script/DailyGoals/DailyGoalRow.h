// The row of one daily goal.
#pragma once
#include "Script/Common/Row.h"
#include "Script/DailyGoals/dailyGoalsDataCenter.h"
#include "host/ui/ScrollList.h"

Row addDailyGoalRow(UIScrollList& list, const dailyGoalsItem& goal);  // a tappable one
