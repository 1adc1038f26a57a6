// The rows of the login-day and VIP daily list, from what the host has told.
#pragma once
#include <map>

#include "Script/GameConfig/Table.h"

struct dailyLoginOneItem {
    enum class State { claimable = 1, notYet, taken };
    Table::Row bundle;  // of AwardDaily
    State state;
    bool isVip;
};

namespace dailyLoginLayerDataCenter {
std::map<int, dailyLoginOneItem> Items();  // by row id: every login day, and the bundle of the hero's VIP level
}
