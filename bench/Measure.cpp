/*
 * Times work and counts its heap allocations, keeping the lowest figures of many rounds. The
 * global operator new is replaced by one that raises a counter, and keepBest takes the difference
 * of clock and counter around the work. The other functions repeat that for one piece of work or
 * for two by turns.
 */
#include "bench/Measure.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <new>

#include "bench/Roster.h"

volatile int64_t sink;

namespace {
size_t allocationsSoFar = 0;
}

void* operator new(size_t size) {
    ++allocationsSoFar;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

void Cost::keepBest(const Work& work, int repeats) {
    const size_t before = allocationsSoFar;
    const auto start = std::chrono::steady_clock::now();
    for (int repeat = 0; repeat < repeats; ++repeat) work();
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
    // Both figures are per run, and each keeps its own minimum, so they may stem from different
    // rounds.
    seconds = std::min(seconds, taken.count() / repeats);
    allocations = std::min(allocations, static_cast<double>(allocationsSoFar - before) / repeats);
}

Cost measure(const Work& work, const Rounds& rounds) {
    Cost best;
    for (int round = 0; round < rounds.count; ++round) {
        best.keepBest(work, rounds.repeats);
        if (rounds.after) rounds.after();
    }
    return best;
}

Comparison compare(const Work& work, const Work& rival, const Rounds& rounds) {
    constexpr int kRoundsATurn = 5;  // the first of them fills the processor's caches
    Comparison best;
    // Rounds go in whole turns: a count of 12 gives 15 of each side. The rival runs once a round,
    // whatever the repeats.
    for (int round = 0; round < rounds.count; round += kRoundsATurn) {
        for (int own = 0; own < kRoundsATurn; ++own) {
            best.own.keepBest(work, rounds.repeats);
            if (rounds.after) rounds.after();
        }
        for (int other = 0; other < kRoundsATurn; ++other) best.rival.keepBest(rival);
    }
    return best;
}

Comparison inParses(const Work& work, const Rounds& rounds) { return compare(work, parseLargeReply, rounds); }
