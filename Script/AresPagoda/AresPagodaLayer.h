// The tower's main screen. It opens by its tag; while it is closed, these do nothing.
#pragma once
#include <vector>

#include "Script/AresPagoda/AresPagodaDataCenter.h"

void showOpponetInfo();

void setAssistConditions(std::vector<AssistCondition> conditions);  // a slot each, in order
void markAssistConditionMet(int conditionNo);
