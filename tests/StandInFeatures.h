// Stands in for functions of features that aren't built yet: each call gets the given answer and a line in the log. A
// feature that is there is never replaced; tests then drive the real one. For the tests that follow in the same process
// the feature is missing again.
#pragma once
#include <map>

#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

class StandInFeatures {
public:
    ~StandInFeatures() { answers().clear(); }

    void answer(const std::string& function, Value value = {}) {
        answers()[function] = std::move(value);
        if (bridge::knows(function)) return;
        bridge::enterFunction(function, [function](const Values& arguments) -> Values {
            const auto answer = answers().find(function);
            if (answer == answers().end()) return hostLog("not built yet: " + function), Values{};
            std::string line = "called: " + function;
            for (const Value& argument : arguments) line += ' ' + argument.describe();
            hostLog(line);
            return {answer->second};
        });
    }

private:
    static std::map<std::string, Value>& answers() {
        static std::map<std::string, Value> all;
        return all;
    }
};
