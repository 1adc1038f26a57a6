// From the start to the HUD, and what it costs to stand there.
#include <algorithm>
#include <cstdio>
#include <fstream>
#include <optional>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "bench/Measure.h"
#include "bench/Roster.h"
#include "bench/topics.h"
#include "client/Client.h"

namespace {
double residentMegabytes() {
    std::ifstream about("/proc/self/statm");
    double total = 0, resident = 0;
    about >> total >> resident;
    // The second number of statm counts resident pages: 10000 pages of 4096 bytes make 40.96 MB.
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

// Travels through a pipe as raw bytes, so it must stay free of pointers, strings and containers.
struct FirstStart {
    Comparison cost;
    long pageFaults = 0;  // what each costs differs much between machines
};

// As in a host that has been running for a while: the program's pages are there, and the heap has room.
void touchPages() {
    std::ifstream maps("/proc/self/maps");
    for (std::string line; std::getline(maps, line);) {
        char *begin, *end, access[5];
        // The second letter of the access tells whether a mapping can be written: "rw-p" is
        // populated for writing, "r-xp" for reading.
        if (std::sscanf(line.c_str(), "%p-%p %4s", reinterpret_cast<void**>(&begin), reinterpret_cast<void**>(&end),
                        access) == 3)
            madvise(begin, static_cast<size_t>(end - begin),
                    access[1] == 'w' ? MADV_POPULATE_WRITE : MADV_POPULATE_READ);
    }
    // At 8 MiB it stays below both thresholds that main sets, so it comes from the heap, and the
    // heap keeps the room once it is freed.
    const std::vector<char> room(8 << 20, 1);
    sink = reinterpret_cast<intptr_t>(room.data());
}

FirstStart measureFirstStart() {
    const auto faultsSoFar = [] {
        rusage usage{};
        getrusage(RUSAGE_SELF, &usage);
        return usage.ru_minflt;
    };
    FirstStart start;
    // Declared outside the measured work, so building the client is timed but its destruction
    // isn't.
    std::optional<Client> client;
    const long before = faultsSoFar();
    // One round only, since a second start would find everything read already.
    start.cost.own = measure([&] { client.emplace().login(); }, {.count = 1});
    start.pageFaults = faultsSoFar() - before;
    start.cost.rival = measure(parseLargeReply, {.count = 10});
    return start;
}

// There no file has been read yet.
FirstStart startInNewProcess(const Work& before) {
    int ends[2];
    require(pipe(ends) == 0, "there is a pipe");
    FirstStart start;
    if (fork() == 0) {
        before();
        start = measureFirstStart();
        // _exit skips the destructors of statics and the flushing of output buffers copied from
        // the parent. The status is 0 when the result was written.
        _exit(write(ends[1], &start, sizeof start) < 0);
    }
    // With the parent's writing end closed, the read returns at once if the child dies without a
    // word. Otherwise it would wait for ever.
    close(ends[1]);
    const bool told = read(ends[0], &start, sizeof start) == sizeof start;
    close(ends[0]);
    wait(nullptr);
    require(told, "the client starts");
    return start;
}

void benchFirstStart(const char* how, const Work& before) {
    // The times are the best of 40 processes, own and rival each for itself, while the page faults
    // are those of the first.
    FirstStart best = startInNewProcess(before);
    for (int round = 1; round < 40; ++round) {
        const Comparison cost = startInNewProcess(before).cost;
        best.cost.own.seconds = std::min(best.cost.own.seconds, cost.own.seconds);
        best.cost.rival.seconds = std::min(best.cost.rival.seconds, cost.rival.seconds);
    }
    std::printf("start-up to the HUD, %s: %.0f parses (%.1f ms here), %ld page faults\n", how, best.cost.ratio(),
                best.cost.own.seconds * 1000, best.pageFaults);
}

void benchHud() {
    const double before = residentMegabytes();
    Client client({.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}});
    client.login();
    client.tick(5);
    std::printf("resident memory with the HUD and the sample game: %.1f MB\n", residentMegabytes() - before);
    // One idle frame is too short for the clock, so a round runs a hundred and the cost is divided
    // by that.
    const Comparison frame = inParses([&] { client.tick(0.05); }, {.repeats = 100});
    std::printf("one idle frame with the HUD: %.4f parses, %.1f allocations\n", frame.ratio(), frame.own.allocations);
}
}  // namespace

void benchStartUp() {
    // These two fork from a process that hasn't built a client yet. benchHud builds one in this
    // process, so it has to come after them.
    benchFirstStart("in a new process", [] {});
    benchFirstStart("in a new process whose pages are in place", touchPages);
    benchHud();
    std::printf("start-up to the HUD, a further run in the same process: %.0f parses\n",
                inParses([] { Client().login(); }, {.count = 40}).ratio());
}
