// The victory screen of the hero dungeons: how fast it shows the rewards. Testers change it from the chat.
#pragma once
#include <array>

namespace HeroInstanceWinLayer {
struct Pace {
    std::array<double, 7> delayTimes{0.5, 0.5, 0.5, 0.5, 0.5, 0.5, 0.5};  // seconds before each reward step
    int rollRoundNum = 3;                                                 // how many times the reward roll repeats
    double rollSingleTime = 0.1;                                          // seconds for each of its steps
};
Pace& pace();
}  // namespace HeroInstanceWinLayer
