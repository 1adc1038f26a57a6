// What the server has told of the eight-day gift, from login to logout.
#pragma once
#include <cstdint>
#include <vector>

#include "Script/GameConfig/Cells.h"

inline constexpr int kGiftDays = 8;

enum class GiftState { locked, claimable, taken };

struct SevenDaysData {
    int currDay = 0;                        // login days reached; 0 while unknown
    int selectDay = 0;                      // on which the claim buttons act
    int64_t markBits = 0, markBitsVip = 0;  // bundles taken: day d is bit d, so day 1 is the value 2

    GiftState normalGift(int day) const { return stateOf(day, markBits); }
    GiftState vipGift(int day) const { return stateOf(day, markBitsVip); }

private:
    GiftState stateOf(int day, int64_t mask) const;
};

SevenDaysData& sevenDaysData();
void askForSevenDaysData();

std::vector<ItemPair> eightDayRewards(int day);  // of both its bundles
