#include "Script/LevelLottery/SlotDraw.h"

#include <algorithm>
#include <utility>

namespace {
constexpr double kIntervalChange = 0.04, kShortestInterval = 0.01;
constexpr double kRunSeconds = 3, kSlowDownSeconds = 2, kFinishSeconds = 1.5, kRewardChangeSeconds = 1;
}  // namespace

SlotDraw::Cue SlotDraw::advance(double seconds, int highlightedCell) {
    curretDeltaTime_ += seconds;
    statusUpdateTime_ -= seconds;
    // A prize that is on no cell stops the highlight wherever it is.
    const bool onPrize = prizeCell() == highlightedCell || prizeCell() == 0;
    switch (movePicStatus_) {
        case Status::speedUp:
            return showSeedupStatus();
        case Status::run:
            return showUniformSpeedStatus();
        case Status::search:
            return showSearchRewardStatus(onPrize);
        case Status::slowDown:
            return showSlowStatus(onPrize);
        case Status::finish:
            return showSearchFinish();
        case Status::rewardChange:
            return changeReward();
    }
    return Cue::end;
}

SlotDraw::Cue SlotDraw::showSeedupStatus() {
    const Cue cue = stepIfDue(-kIntervalChange);
    if (statusUpdateTime_ < 0) enter(Status::run, kRunSeconds);
    return cue;
}

SlotDraw::Cue SlotDraw::showUniformSpeedStatus() {
    const Cue cue = stepIfDue(0);
    if (statusUpdateTime_ >= 0 || !selecedIndex_) return cue;
    if (prizeCell() == 0)
        enter(Status::finish, kFinishSeconds);
    else
        enter(Status::search, 0);
    return cue;
}

SlotDraw::Cue SlotDraw::showSearchRewardStatus(bool onPrize) {
    if (!onPrize) return stepIfDue(0);
    enter(Status::slowDown, kSlowDownSeconds);
    return Cue::nothing;
}

SlotDraw::Cue SlotDraw::showSlowStatus(bool onPrize) {
    if (!onPrize || statusUpdateTime_ >= 0) return stepIfDue(kIntervalChange);
    enter(Status::finish, kFinishSeconds);
    return Cue::nothing;
}

SlotDraw::Cue SlotDraw::showSearchFinish() {
    if (!std::exchange(bShowedReward_, true)) return Cue::announce;
    if (!bLevelRewardUp_) return Cue::end;
    if (statusUpdateTime_ < 0) enter(Status::rewardChange, kRewardChangeSeconds);
    return Cue::nothing;
}

SlotDraw::Cue SlotDraw::changeReward() {
    if (!std::exchange(bChangeRewardEffect_, true)) return Cue::changeReward;
    return statusUpdateTime_ < 0 ? Cue::end : Cue::nothing;
}

void SlotDraw::enter(Status status, double seconds) {
    movePicStatus_ = status;
    statusUpdateTime_ = seconds;
    curretDeltaTime_ = 0;
}

SlotDraw::Cue SlotDraw::stepIfDue(double intervalChange) {
    if (curretDeltaTime_ <= singleUpdateTime_) return Cue::nothing;
    curretDeltaTime_ = 0;
    singleUpdateTime_ = std::max(singleUpdateTime_ + intervalChange, kShortestInterval);
    return Cue::step;
}
