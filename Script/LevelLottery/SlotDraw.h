// One draw of the slot machine in time: the highlight speeds up, runs, searches the prize's cell and slows down on it.
#pragma once
#include <optional>

class SlotDraw {
public:
    // What the screen is to do now.
    enum class Cue { nothing, step, announce, changeReward, end };

    void setPrizeCell(int cell) { selecedIndex_ = cell; }  // from 1; 0 for a prize that is on no cell
    int prizeCell() const { return selecedIndex_.value_or(0); }
    void noteLevelRewardUp() { bLevelRewardUp_ = true; }

    Cue advance(double seconds, int highlightedCell);

private:
    enum class Status { speedUp, run, search, slowDown, finish, rewardChange };

    Cue showSeedupStatus();
    Cue showUniformSpeedStatus();
    Cue showSearchRewardStatus(bool onPrize);
    Cue showSlowStatus(bool onPrize);
    Cue showSearchFinish();
    Cue changeReward();

    void enter(Status status, double seconds);
    Cue stepIfDue(double intervalChange);

    Status movePicStatus_ = Status::speedUp;
    double statusUpdateTime_ = 3;    // left of the phase
    double singleUpdateTime_ = 0.4;  // between steps
    double curretDeltaTime_ = 0;     // since the last step
    std::optional<int> selecedIndex_;
    bool bLevelRewardUp_ = false, bShowedReward_ = false, bChangeRewardEffect_ = false;
};
