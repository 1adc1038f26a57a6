// The victory screen of the hero dungeons, which reveals its parts one after another.
#pragma once
#include <array>
#include <cstdint>
#include <vector>

struct HeroInstanceReward {
    int64_t id = 0, count = 0;
    int64_t factor = 0;  // in hundredths; only the first reward is multiplied
};

void openHeroInstanceWinLayer(std::vector<HeroInstanceReward> rewardItems);  // an open one keeps what it shows

// Testers change it from the chat.
struct HeroInstanceWinPace {
    std::array<double, 7> delayTimes{1, 1, 1, 1, 1, 1, 1};  // seconds before each step
    int rollRoundNum = 2;                                   // of a reward roll, which the screen doesn't play
    double rollSingleTime = 0.1;                            // seconds for each of its steps
};
HeroInstanceWinPace& heroInstanceWinPace();
