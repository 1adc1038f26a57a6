// A time of day, read from its text.
#pragma once
#include <cstdint>
#include <ranges>
#include <string_view>

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/Cells.h"

// "6/30/0" is half past six. Fewer parts end with the seconds too: "0/30" is 30. A fourth part doesn't count.
inline int64_t secondsOfDay(std::string_view time, char separator) {
    constexpr int kParts = 3;
    int64_t seconds = 0;
    for (const std::string_view part : pieces(time, separator) | std::views::take(kParts))
        seconds = plus(times(seconds, 60), toNumber(part));
    return seconds;
}
