// The turntable lotteries.
#pragma once
#include <optional>

// With normalLotteryID or fairyLotteryID: the first open turntable of that kind. With another id: that activity.
// Without one: the one that was used last.
void openLotteryUI(std::optional<int> lotteryId = std::nullopt);

namespace lotteryUI {
constexpr int normalLotteryID = 10000, fairyLotteryID = 10080;

// Whether a lottery of the kind has ever been seen running, or with a free spin. These never turn false again.
bool normalLotteryVisible();
bool fairyLotteryVisible();
bool normalLotteryHaveFreeTime();
bool fairyLotteryHaveFreeTime();
void clearData();
}  // namespace lotteryUI
