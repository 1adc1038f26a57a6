/*
 * Finds tuning commands in a line of text and applies them at once. ExecDebugCmd tests the switch
 * and hands the text to DoString, which tries the commands in a fixed order, carries out the first
 * that matches and shows one localized answer. The parsing helpers accept a command anywhere in
 * the text, as long as its numbers follow it.
 */
#include "Script/DebugMgr.h"

#include <charconv>
#include <optional>
#include <string_view>
#include <vector>

#include "Script/FairyLayer/FairyLevelUpLayer.h"
#include "Script/GameConfig/Localization.h"
#include "Script/Instance/HeroInstance/HeroInstanceWinLayer.h"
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

// So many numbers of digits alone at the start of the text, single blanks between them.
std::optional<std::vector<int>> leadingNumbers(std::string_view text, size_t count) {
    std::vector<int> numbers(count);
    for (int& number : numbers) {
        // from_chars skips no blanks, so a second blank ends the attempt, as does a number too big
        // for an int. It would take a minus sign, hence the separate test. For two numbers "1500
        // 800" gives 1500 and 800, while "1500" alone fails at the second.
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || text.starts_with('-')) return std::nullopt;
        text.remove_prefix(static_cast<size_t>(end - text.data()));
        if (text.starts_with(' ')) text.remove_prefix(1);
    }
    return numbers;
}

// The numbers of the first place in the text where the command stands with all of them.
std::optional<std::vector<int>> numbersAfter(std::string_view text, std::string_view command, size_t count) {
    // A place with too few numbers doesn't end the search: "herorollnum x herorollnum 3" still
    // gives 3.
    for (size_t at = text.find(command); at != std::string_view::npos; at = text.find(command, at + 1))
        if (auto numbers = leadingNumbers(text.substr(at + command.size()), count)) return numbers;
    return std::nullopt;
}
}  // namespace

void DebugMgr::setEnabled(bool enabled) { debug->enabled = enabled; }

bool DebugMgr::ExecDebugCmd(const std::string& text) {
    if (debug->enabled) DoString(text);
    return debug->enabled;
}

void DebugMgr::DoString(const std::string& text) {
    const char* answer = "SCRIPT_COMMONDEFINE_TIP5";
    auto& pace = heroInstanceWinPace();
    if (auto speed = numbersAfter(text, "fairy expspeed ", 1)) {
        DebugExpSpeed(speed->front());
        answer = "SCRIPT_COMMONDEFINE_TIP1";
    } else if (auto delays = numbersAfter(text, "herodelay ", pace.delayTimes.size())) {
        // The command needs a number for every step, so a shorter list changes nothing. Dividing
        // by 1000.0 keeps the fraction: 250 becomes 0.25, not 0.
        for (size_t step = 0; step < delays->size(); ++step) pace.delayTimes[step] = (*delays)[step] / 1000.0;
        answer = "SCRIPT_COMMONDEFINE_TIP2";
    } else if (auto rounds = numbersAfter(text, "herorollnum ", 1)) {
        pace.rollRoundNum = rounds->front();
        answer = "SCRIPT_COMMONDEFINE_TIP3";
    } else if (auto milliseconds = numbersAfter(text, "herorolltime ", 1)) {
        pace.rollSingleTime = milliseconds->front() / 1000.0;
        answer = "SCRIPT_COMMONDEFINE_TIP4";
    }
    ShowMessage(GetLuaLocalization(answer));
}

void DebugMgr::ReloadFile(const std::string& module) {
    if (bridge::isModuleLoaded(module))
        bridge::runModule(module);
    else
        ShowMessage("not loaded " + module);
}
