// Player counters and small texts that the host and the features share.
#pragma once
#include <cstdint>
#include <string>
#include <utility>

#include "Script/Common/fillText.h"

int getNowPowerBuyCount();     // stamina purchases made
int getRemainPowerBuyCount();  // purchases left at the player's VIP level; may be 0 or below
void UpdateRefreshCardCount(int count);

struct ExchangeRemain {
    int64_t times;  // uses that are left
    int kind;       // 0 no limit, 1 a daily limit, 2 a lifetime limit
    std::pair<int64_t, int> results() const { return {times, kind}; }
};
ExchangeRemain GetItemExchangeRemainTime(int exchangeId);

std::string getVisionNum();              // the version text
std::string GetTimeStr(double seconds);  // "01 : 02 : 05"; a started second does not count

void cclog(std::string_view format, std::initializer_list<TextArgument> values = {});  // a line of the log
