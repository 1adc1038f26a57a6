// The diamond shop, with the benefits of the VIP levels.
#pragma once
#include <optional>

void openBuyDiamondUI(std::optional<int> gift_diamond = {});  // the multiplier of a first recharge
void onFirstPayMultiplierChanged();                           // an open shop shows the bonuses that hold now
