// The two slots in which the screens after a battle show the currencies won.
#pragma once
#include <array>

#include "Script/Common/Controls.h"
#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"

struct BasicReward {
    const char* frame;  // of kInBattleSheet
    int64_t amount;
};

// An amount of 0 takes no slot; the slots left over are emptied.
inline void showBasicRewards(const Controls& screen, const std::array<BasicReward, 2>& rewards) {
    int slot = 0;
    auto fillNext = [&](Sprite* icon, std::string amount) {
        screen.picture(numbered("baseicRewardIcon", ++slot)).setSprite(icon);
        screen.label(numbered("basicRewardLabel", slot)).setString(std::move(amount));
    };
    for (const BasicReward& reward : rewards)
        if (reward.amount != 0) fillNext(frameOf(kInBattleSheet, reward.frame), std::to_string(reward.amount));
    while (slot < std::ssize(rewards)) fillNext(nullptr, "");
}
