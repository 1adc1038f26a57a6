// The part of the gem screen that tells what the next recast costs, and how the player pays.
#pragma once
#include "Script/Common/Controls.h"
#include "Script/Enchase/Gems.h"

class EnchaseRecastContainer {
public:
    EnchaseRecastContainer() = default;
    explicit EnchaseRecastContainer(const Controls& layout) : layout_(layout) {}

    void setFreeCastTime(int freeRecasts);
    void setRecastCost(RecastPrice price);
    void payWith(int currencyItem);
    int spendFlag() const { return spendFlag_; }  // the currency's item id; 0 while recasts are free

private:
    Controls layout_;
    int spendFlag_ = 0;
};
