/*
 * Selects reward bundles from one table, by category or by a fixed range of ids, and reads the
 * rewards out of a bundle's numbered columns. Callers pick rows first and then pass them on for
 * their rewards.
 */
#include "Script/GameConfig/AwardDaily.h"

#include <algorithm>

const Table AwardDaily{"AwardDaily", "AwardDaily"};

std::vector<Table::Row> bundlesOf(std::initializer_list<Bundle> categories) {
    std::vector<Table::Row> bundles;
    for (Table::Row bundle : AwardDaily)
        if (std::ranges::count(categories, static_cast<Bundle>(bundle.number("Type1")))) bundles.push_back(bundle);
    return bundles;
}

std::vector<ItemPair> rewardsOf(Table::Row bundle) {
    std::vector<ItemPair> rewards;
    // Empty slots are skipped, so a reward's place in the result may differ from its slot number.
    for (int slot = 1; slot <= kDropsOfABundle; ++slot)
        if (const ItemPair reward = toItemPair(bundle.text("RaidDrops" + std::to_string(slot))); reward.id)
            rewards.push_back(reward);
    return rewards;
}

ItemPair firstRewardOf(Table::Row bundle) {
    const std::vector<ItemPair> rewards = rewardsOf(bundle);
    return rewards.empty() ? ItemPair{} : rewards.front();
}

std::vector<Table::Row> damageLadder() {
    constexpr int kFirstStep = 4300, kMostSteps = 20;
    std::vector<Table::Row> steps;
    // Looks at ids 4300 to 4319 and stops at the first one without a row: if 4305 is absent, the
    // ladder has five steps, even if 4306 exists.
    for (int id = kFirstStep; id < kFirstStep + kMostSteps && AwardDaily[id]; ++id) steps.push_back(AwardDaily[id]);
    return steps;
}
