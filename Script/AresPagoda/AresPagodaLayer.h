// The tower's main screen. It opens by its tag; while it is closed, these do nothing.
#pragma once
#include <optional>
#include <vector>

#include "Script/AresPagoda/AresPagodaDataCenter.h"

void showOpponetInfo();

void setAssistConditions(std::vector<AssistCondition> conditions);  // a slot each, in order
std::optional<AssistCondition> tappedAssistCondition();
void markAssistConditionMet(int conditionNo);
