// The gift for the first recharge.
#pragma once
#include <optional>

void openFirstPayRewardUI();
int getFirstPayStatus();                  // the server's word; 3 before it has come, -1 after a claim
std::optional<int> firstPayMultiplier();  // of the diamonds of a purchase, until the first one is made
