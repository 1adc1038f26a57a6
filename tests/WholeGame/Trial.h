// A trial is a copy of the test's process, in which the client gets hostile input. Whatever happens to the copy, the
// test learns of it and goes on from the state that it had: a crash, a loop without end, an exception in the log.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace trial {

// Like fork(): true in the copy, which must come to end(). The original waits for that, and fails the test on a fault.
bool begin();
[[noreturn]] void end();
bool isRunning();

void announce(const std::string& input);  // what a fault from now on is laid to; each input has its own time limit

// Takes the steps in turn. After a fault, or when a step has used up the state that the others need, a fresh copy goes
// on with the next.
void runAll(const std::vector<std::function<void()>>& steps, const std::function<bool()>& isStateKept);

}  // namespace trial
