#include "Script/Common/seedFromClock.h"

#include <algorithm>
#include <string>

#include "host/engine/Scheduler.h"

void seedFromClock() {
    std::string digits = std::to_string(timeSeconds());
    std::ranges::reverse(digits);  // the digits that change fastest come first
    randomSeed(std::stoi(digits.substr(0, 6)));
}
