// The turntable lotteries.
#pragma once

void openLotteryUI(int lotteryId);  // of the kind of normalLotteryID or fairyLotteryID

namespace lotteryUI {
constexpr int normalLotteryID = 10000, fairyLotteryID = 10080;

// Whether a lottery of the kind has been seen running.
bool normalLotteryVisible();
bool fairyLotteryVisible();
void clearData();
}  // namespace lotteryUI
