// What of the hero's bag can be smelted. The host keeps a mirror of the bag here, whether the screen is open or not.
#pragma once
#include <cstdint>
#include <vector>

inline constexpr int kSmeltCoinItem = 416057;
inline constexpr int kSmeltExchangeType = 26;  // of the recipes in ExchangeItems

struct BagStack {
    int pos = 0;
    int64_t itemId = 0, itemNum = 0;
    int itemLevel = 0;
    bool operator==(const BagStack&) const = default;
};

struct SmeltCandidate {
    BagStack stack;
    int64_t totalCoin = 0;
};

std::vector<SmeltCandidate> itemsCanSmelt();  // the highest item id first
bool isStillInBag(const BagStack& stack);     // at its position, and unchanged
