// Measuring on a machine that does other things meanwhile: of many rounds the best counts, for the others were
// disturbed. Times are given in parses: the time that the protobuf library's generated parser takes for the large
// reply.
#pragma once
#include <cstdint>
#include <functional>

using Work = std::function<void()>;

struct Cost {
    double seconds = 1e9;
    double allocations = 1e9;

    void keepBest(const Work& work, int repeats = 1);  // one more round
};

struct Rounds {
    int count = 200;
    int repeats = 1;  // of the work in a round, when once is too short for the clock
    Work after = {};  // each round, not counted
};

Cost measure(const Work& work, const Rounds& rounds = {});

struct Comparison {
    Cost own, rival;
    double ratio() const { return own.seconds / rival.seconds; }
};

// By turns, so that both meet the machine in the same mood.
Comparison compare(const Work& work, const Work& rival, const Rounds& rounds = {});
Comparison inParses(const Work& work, const Rounds& rounds = {});

extern volatile int64_t sink;  // keeps what is measured from being left out
