// The client's log, and the guard around every call that comes from outside the logic.
#pragma once
#include <functional>
#include <sstream>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

void hostLog(std::string line);

class Log {
public:
    static void error(const std::string& line);  // something that is wrong with the client; begins with "error: "

    static const std::vector<std::string>& lines();  // of this run, the latest ten thousand at least
    static void listen(std::function<void(const std::string&)> onLine);  // how a host gets each line
    static int errors();                                                 // so far
};

// Runs a handler of the logic, if there is one. What it throws ends the handler, not the program: the log gets a line
// that begins with "error: ".
void guarded(std::string_view what, const std::function<void()>& handler);

template <class Result, class... Parameters>
void guarded(std::string_view what, const std::function<Result(Parameters...)>& handler,
             std::type_identity_t<Parameters>... arguments) {
    if (handler) guarded(what, [&] { handler(arguments...); });
}

// A line with the name of a host's service and the arguments that it was called with.
template <class... Arguments>
void logCall(std::string_view service, const Arguments&... arguments) {
    std::ostringstream line;
    line << std::boolalpha << service;
    ((line << ' ' << arguments), ...);
    hostLog(line.str());
}
