/*
 * Times one draw as a chain of phases. Each call of advance updates two clocks and runs the
 * current phase, which may step the highlight and enter the next phase. The prize's cell comes
 * from outside at any moment before the run can end.
 */
#include "Script/LevelLottery/SlotDraw.h"

#include <algorithm>
#include <utility>

namespace {
constexpr double kIntervalChange = 0.04, kShortestInterval = 0.01;
constexpr double kRunSeconds = 3, kSlowDownSeconds = 2, kFinishSeconds = 1.5, kRewardChangeSeconds = 1;
}  // namespace

void SlotDraw::advance(double seconds) {
    curretDeltaTime_ += seconds;
    statusUpdateTime_ -= seconds;
    switch (movePicStatus_) {
        case Status::speedUp:
            return showSeedupStatus();
        case Status::run:
            return showUniformSpeedStatus();
        case Status::search:
            return showSearchRewardStatus();
        case Status::slowDown:
            return showSlowStatus();
        case Status::finish:
            return showSearchFinish();
        case Status::rewardChange:
            return changeReward();
        case Status::over:
            return;
    }
}

void SlotDraw::showSeedupStatus() {
    // Ten steps bring the interval from 0.4 down to its floor of 0.01.
    stepIfDue(-kIntervalChange);
    if (statusUpdateTime_ < 0) enter(Status::run, kRunSeconds);
}

void SlotDraw::showUniformSpeedStatus() {
    stepIfDue();
    // Time alone doesn't end the run: the highlight circles until a prize cell has been set, even
    // if that is 0.
    if (statusUpdateTime_ >= 0 || !selecedIndex_) return;
    if (prizeCell() == 0) return enter(Status::finish, kFinishSeconds);
    enter(Status::search);
}

void SlotDraw::showSearchRewardStatus() {
    stepIfDue();
    if (isOnPrize()) enter(Status::slowDown, kSlowDownSeconds);
}

void SlotDraw::showSlowStatus() {
    // Tested before stepping, so the highlight halts on the prize. If time is left, it goes round
    // again, ever slower.
    if (isOnPrize() && statusUpdateTime_ < 0) return enter(Status::finish, kFinishSeconds);
    stepIfDue(kIntervalChange);
}

void SlotDraw::showSearchFinish() {
    if (!std::exchange(bShowedReward_, true)) machine_.announcePrize();
    // Without a new level the draw ends right after the announcement; otherwise the prize stays in
    // view for the rest of the phase.
    if (!bLevelRewardUp_) return enter(Status::over);
    if (statusUpdateTime_ < 0) enter(Status::rewardChange, kRewardChangeSeconds);
}

void SlotDraw::changeReward() {
    if (!std::exchange(bChangeRewardEffect_, true)) machine_.switchCells();
    if (statusUpdateTime_ < 0) enter(Status::over);
}

void SlotDraw::enter(Status status, double seconds) {
    movePicStatus_ = status;
    statusUpdateTime_ = seconds;
    // The step interval is not reset, so a phase takes over the speed of the one before.
    curretDeltaTime_ = 0;
}

void SlotDraw::stepIfDue(double intervalChange) {
    // One step per call at most; time beyond the interval is dropped.
    if (curretDeltaTime_ <= singleUpdateTime_) return;
    machine_.stepHighlight();
    curretDeltaTime_ = 0;
    singleUpdateTime_ = std::max(singleUpdateTime_ + intervalChange, kShortestInterval);
}

// A second reply may still move the prize off the cells: the highlight then stops wherever it is.
bool SlotDraw::isOnPrize() const { return prizeCell() == 0 || prizeCell() == machine_.highlightedCell(); }
