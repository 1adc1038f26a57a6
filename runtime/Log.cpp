/*
 * Keeps the log lines, the listener and the error count in one run-bound state, and turns
 * exceptions from handlers into error lines.
 */
#include "runtime/Log.h"

#include <exception>

#include "runtime/bridge/RunState.h"

namespace {
constexpr size_t kKeptLines = 10000;

struct LogState {
    std::vector<std::string> lines;
    std::function<void(const std::string&)> listener;
    int errors = 0;
};
RunState<LogState> state;
}  // namespace

void hostLog(std::string line) {
    if (state->listener) state->listener(line);
    // Trims in bulk: at 20000 lines the oldest 10000 go, so the costly shift happens once per
    // 10000 new lines.
    if (state->lines.size() >= 2 * kKeptLines)
        state->lines.erase(state->lines.begin(), state->lines.end() - kKeptLines);
    state->lines.push_back(std::move(line));
}

const std::vector<std::string>& Log::lines() { return state->lines; }
void Log::listen(std::function<void(const std::string&)> onLine) { state->listener = std::move(onLine); }
int Log::errors() { return state->errors; }

void Log::error(const std::string& line) {
    // FileCache compares this count before and after a read to notice errors.
    ++state->errors;
    hostLog("error: " + line);
}

void guarded(std::string_view what, const std::function<void()>& handler) {
    if (!handler) return;
    try {
        handler();
    } catch (const std::exception& failure) {
        Log::error(std::string(what) + ": " + failure.what());
    }
}
