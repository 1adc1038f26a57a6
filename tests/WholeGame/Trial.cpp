#include "tests/WholeGame/Trial.h"

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <sys/mman.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <gtest/gtest.h>

#include "runtime/Log.h"

namespace trial {
namespace {
constexpr int kMostSeconds = 6;  // of processor time, so that a busy machine changes nothing

// Errors that end no handler: an unknown id has no picture and no text, and the sample server has its own troubles with
// the requests that follow.
constexpr std::string_view kMereLines[] = {" has no frame ", "there is no text ", "are no descriptor set",
                                           ".txt: ", "the server's reply to "};

struct Report {  // in memory that both processes see
    size_t step;
    char input[400];
    char fault[400];
};
Report& report() {
    static void* shared = mmap(nullptr, sizeof(Report), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    return *static_cast<Report*>(shared);
}

bool running = false;

void noteFault(std::string_view fault) { report().fault[fault.copy(report().fault, sizeof report().fault - 1)] = 0; }

void judge(const std::string& line) {
    if (!line.starts_with("error: ")) return;
    if (std::ranges::any_of(kMereLines, [&](auto mere) { return line.find(mere) != line.npos; })) return;
    noteFault(line);
    _exit(EXIT_FAILURE);
}

void outOfTime(int) {
    noteFault("it does not come to an end");
    std::abort();  // the sanitizer says where
}
}  // namespace

bool begin() {
    noteFault("it crashes, see above");
    std::fflush(nullptr);
    const pid_t copy = fork();
    if (copy == 0) {
        running = true;
        std::signal(SIGPROF, outOfTime);
        Log::listen(judge);
        return true;
    }
    int status = -1;
    if (copy > 0) waitpid(copy, &status, 0);
    if (status != 0) ADD_FAILURE() << "after " << report().input << ": " << report().fault;
    return false;
}

void end() { _exit(EXIT_SUCCESS); }
bool isRunning() { return running; }

void announce(const std::string& input) {
    report().input[input.copy(report().input, sizeof report().input - 1)] = 0;
    const itimerval limit{.it_interval = {}, .it_value = {.tv_sec = kMostSeconds, .tv_usec = 0}};
    setitimer(ITIMER_PROF, &limit, nullptr);
}

void runAll(const std::vector<std::function<void()>>& steps, const std::function<bool()>& isStateKept) {
    size_t& step = report().step;
    for (step = 0; step < steps.size(); ++step) {
        if (!begin()) continue;
        for (;; ++step) {
            guarded("it throws", steps[step]);
            if (step + 1 == steps.size() || !isStateKept()) end();
        }
    }
}

}  // namespace trial
