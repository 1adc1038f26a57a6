// The two experience bars of a screen on which something is fed: one shows what it has, and a blinking one behind
// that what it would have.
#pragma once
#include <cstdint>
#include <functional>

#include "host/ui/Widgets.h"

struct LevelProgress {
    int64_t level = 0;
    double rate = 0;  // how much of that level is done
};

// A light handle, to be made where it is used.
class ExpBars {
public:
    static constexpr double kUsualSpeed = 2;  // bar widths a second, at UI scale 1

    ExpBars(Picture& now, Picture& next) : now_(now), next_(next) {}

    void setUp(double nowRate, double nextRate) const;
    void preview(LevelProgress now, LevelProgress next) const;  // a negative rate leaves its bar as it is
    void clearPreview() const;
    // However many levels lie between the two, the bar fills once. Without a speed above 0 it jumps.
    void grow(LevelProgress from, LevelProgress to, std::function<void()> done, double speed = kUsualSpeed) const;

private:
    Picture &now_, &next_;
};
