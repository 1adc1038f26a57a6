// From the start to the HUD, and what it costs to stand there.
#include <algorithm>
#include <cstdio>
#include <fstream>
#include <optional>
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
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

// In a process of its own, which has read no file and touched no page yet.
double secondsOfFirstStart() {
    int ends[2];
    require(pipe(ends) == 0, "there is a pipe");
    if (fork() == 0) {
        std::optional<Client> client;
        const double seconds = measure([&] { client.emplace().login(); }, {.count = 1}).seconds;
        _exit(write(ends[1], &seconds, sizeof seconds) < 0);
    }
    close(ends[1]);
    double seconds = 0;
    const bool told = read(ends[0], &seconds, sizeof seconds) == sizeof seconds;
    close(ends[0]);
    wait(nullptr);
    require(told, "the client starts");
    return seconds;
}

void benchHud() {
    const double before = residentMegabytes();
    Client client({.resourceFolders = {}, .replyFolder = Client::standardReplies(), .settingsFile = {}});
    client.login();
    client.tick(5);
    std::printf("resident memory with the HUD and the sample game: %.1f MB\n", residentMegabytes() - before);
    const Comparison frame = inParses([&] { client.tick(0.05); }, {.repeats = 100});
    std::printf("one idle frame with the HUD: %.4f parses, %.1f allocations\n", frame.ratio(), frame.own.allocations);
}
}  // namespace

void benchStartUp() {
    Comparison first;
    for (int round = 0; round < 40; ++round) {
        first.own.seconds = std::min(first.own.seconds, secondsOfFirstStart());
        for (int parse = 0; parse < 5; ++parse) first.rival.keepBest(parseLargeReply);
    }
    std::printf("one parse of the large reply (%zu bytes) takes %.3f ms here\n", largeReply().size(),
                first.rival.seconds * 1000);
    std::printf("start-up to the HUD, in a new process: %.0f parses\n", first.ratio());
    benchHud();
    std::printf("start-up to the HUD, a further run in the same process: %.0f parses\n",
                inParses([] { Client().login(); }, {.count = 40}).ratio());
}
