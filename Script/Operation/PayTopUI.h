// The ranking by the diamonds bought during an activity. It takes the activity centre's place while it shows.
#pragma once
#include "runtime/protobuf/Message.h"

void askForRechargeRanking(int activityId);

// Each leaves a reply alone, and answers false, that names another ranking than the one asked for.
bool onOwnRechargeRank(const Message& reply);
bool onRechargeRanking(const Message& reply);  // opens the screen
