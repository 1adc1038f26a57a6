// One draw of the slot machine in time: the highlight speeds up, runs, searches the prize's cell and slows down on it.
#pragma once
#include <optional>

// What a draw moves.
class SlotMachine {
public:
    virtual int highlightedCell() const = 0;  // from 1
    virtual void stepHighlight() = 0;
    virtual void announcePrize() = 0;
    virtual void switchCells() = 0;  // to the prizes of the new reward level

protected:
    ~SlotMachine() = default;
};

class SlotDraw {
public:
    explicit SlotDraw(SlotMachine& machine) : machine_(machine) {}

    void setPrizeCell(int cell) { selecedIndex_ = cell; }  // from 1; 0 for a prize that is on no cell
    int prizeCell() const { return selecedIndex_.value_or(0); }
    void noteLevelRewardUp() { bLevelRewardUp_ = true; }

    void advance(double seconds);
    bool isOver() const { return movePicStatus_ == Status::over; }

private:
    enum class Status { speedUp, run, search, slowDown, finish, rewardChange, over };

    void showSeedupStatus();
    void showUniformSpeedStatus();
    void showSearchRewardStatus();
    void showSlowStatus();
    void showSearchFinish();
    void changeReward();

    void enter(Status status, double seconds = 0);
    void stepIfDue(double intervalChange = 0);
    bool isOnPrize() const;

    SlotMachine& machine_;
    Status movePicStatus_ = Status::speedUp;
    double statusUpdateTime_ = 3;    // left of the phase
    double singleUpdateTime_ = 0.4;  // between steps
    double curretDeltaTime_ = 0;     // since the last step
    std::optional<int> selecedIndex_;
    bool bLevelRewardUp_ = false, bShowedReward_ = false, bChangeRewardEffect_ = false;
};
