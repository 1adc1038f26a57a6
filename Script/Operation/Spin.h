// The pace of the turntable's marker: it speeds up, runs, and slows down over its last lap.
#pragma once

class Spin {
public:
    static constexpr int kCells = 10;

    float interval() const { return kUnit * static_cast<float>(units_); }  // until the next step; 0 is the next frame
    bool hasEnded() const { return stepsLeft_ == 0; }

    // The marker has moved one cell on. Once the run is half over, the prize's cell begins the last lap.
    void step(bool isOnPrize) {
        --stepsLeft_;
        if (isOnPrize && stepsLeft_ > kCells && stepsLeft_ <= kSteps / 2) beginLastLap();
        if (stepsLeft_ >= kSteps - kCells) --units_;
        if (stepsLeft_ <= kCells) ++units_;
    }

    void beginLastLap() {
        units_ = 1;
        stepsLeft_ = kCells;
    }

private:
    static constexpr int kSteps = 8 * kCells;
    static constexpr float kUnit = 0.04f;  // seconds; counted whole, so that the interval reaches exactly 0
    int units_ = 10;
    int stepsLeft_ = kSteps;
};
