/*
 * Switches between the count of free recasts and the price, and remembers the currency that the
 * next recast will use.
 */
#include "Script/Enchase/EnchaseRecastContainer.h"

#include "Script/Common/Prices.h"

void EnchaseRecastContainer::setFreeCastTime(int freeRecasts) {
    spendFlag_ = 0;
    layout_.setVisible("enchaseRecastContainer", false);
    layout_.setVisible("freeRecastLabel", true);
    layout_.label("freeRecastLabel").setString(numbered("Rerolls left: ", freeRecasts));
}

void EnchaseRecastContainer::setRecastCost(RecastPrice price) {
    layout_.setVisible("enchaseRecastContainer", true);
    layout_.setVisible("freeRecastLabel", false);
    layout_.label("diamondSpentNumLabel").setString(std::to_string(price.diamonds));
    layout_.label("creamSpentNumLabel").setString(std::to_string(price.anima));
    // Diamonds are the default only when coming from the free state or at the first price. Later
    // updates, such as after a lock changes the price, keep the player's choice.
    if (spendFlag_ == 0) payWith(kDiamondItem);
}

void EnchaseRecastContainer::payWith(int currencyItem) {
    spendFlag_ = currencyItem;
    layout_.button("diamondSpentButtonToggle").setSelected(currencyItem == kDiamondItem);
    layout_.button("creamSpentButtonToggle").setSelected(currencyItem == kGemAnimaItem);
}
