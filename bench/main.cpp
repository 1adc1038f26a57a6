// What the client costs, as ratios and counts that mean the same on every machine. An argument chooses one topic.
#include <cstdio>
#include <malloc.h>
#include <string_view>
#include <utility>

#include "bench/topics.h"

int main(int count, char** arguments) try {
    mallopt(M_TRIM_THRESHOLD, 64 << 20);  // the heap stays as it is, or its growing and shrinking decides who is faster
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
    constexpr std::pair<std::string_view, void (*)()> kTopics[] = {
        {"start-up", benchStartUp}, {"messages", benchMessages}, {"screens", benchScreens}, {"tables", benchTables}};
    for (const auto& [name, topic] : kTopics)
        if (count < 2 || name == arguments[1]) topic();
} catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
}
