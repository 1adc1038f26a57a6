#include "Script/DebugMgr.h"

#include <optional>
#include <sstream>
#include <vector>

#include "Script/FairyLayer/FairyLevelUpLayer.h"
#include "Script/GameConfig/Localization.h"
#include "Script/Instance/HeroInstanceWinLayer.h"
#include "host/services/GameApi.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Switch {
#ifdef DEBUG_COMMANDS
    bool enabled = true;
#else
    bool enabled = false;
#endif
};
RunState<Switch> debug;

// The numbers that follow the command, wherever it stands in the text; none when fewer follow.
std::optional<std::vector<int>> numbersAfter(const std::string& text, const std::string& command, size_t count) {
    const size_t at = text.find(command);
    if (at == std::string::npos) return std::nullopt;
    std::istringstream rest(text.substr(at + command.size()));
    std::vector<int> numbers(count);
    for (int& number : numbers)
        if (!(rest >> number) || number < 0) return std::nullopt;
    return numbers;
}
}  // namespace

void DebugMgr::setEnabled(bool enabled) { debug->enabled = enabled; }

bool DebugMgr::ExecDebugCmd(const std::string& text) {
    if (debug->enabled) DoString(text);
    return debug->enabled;
}

void DebugMgr::DoString(const std::string& text) {
    const char* answer = "SCRIPT_COMMONDEFINE_TIP5";
    auto& pace = HeroInstanceWinLayer::pace();
    if (auto speed = numbersAfter(text, "fairy expspeed ", 1)) {
        FairyLevelUpLayer::DebugExpSpeed(speed->front());
        answer = "SCRIPT_COMMONDEFINE_TIP1";
    } else if (auto delays = numbersAfter(text, "herodelay ", pace.delayTimes.size())) {
        for (size_t step = 0; step < delays->size(); ++step) pace.delayTimes[step] = (*delays)[step] / 1000.0;
        answer = "SCRIPT_COMMONDEFINE_TIP2";
    } else if (auto rounds = numbersAfter(text, "herorollnum ", 1)) {
        pace.rollRoundNum = rounds->front();
        answer = "SCRIPT_COMMONDEFINE_TIP3";
    } else if (auto milliseconds = numbersAfter(text, "herorolltime ", 1)) {
        pace.rollSingleTime = milliseconds->front() / 1000.0;
        answer = "SCRIPT_COMMONDEFINE_TIP4";
    }
    GameApi::showMessage(GetLuaLocalization(answer));
}

void DebugMgr::ReloadFile(const std::string& module) {
    if (bridge::isModuleLoaded(module))
        bridge::runModule(module);
    else
        GameApi::showMessage("not loaded " + module);
}
