// What the player is told and asked.
#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "Script/Common/fillText.h"
#include "host/services/Constants.h"
#include "host/services/GameApi.h"

// The text of a key that the table must have: a missing one is "", and the log says so. Where a key may well have no
// text, ask GetLuaLocalization.
std::string localized(std::string_view key);

template <class... Arguments>
std::string localized(std::string_view key, const Arguments&... arguments) {  // with its placeholders filled
    return fillText(localized(key), {arguments...});
}

template <class... Arguments>
void tell(std::string_view key, const Arguments&... arguments) {  // a floating message by its key
    ShowMessage(localized(key, arguments...));
}

struct QuestionStyle {
    int buttons = MB_YESNO;
    int fontSize = 26;
    std::string yesText = "", noText = "";  // in place of the host's words
};

// The answer may come much later: `yes` carries in its captures what the question was about.
void ask(const std::string& question, std::function<void()> yes, const QuestionStyle& style = {});
void askToPay(const std::string& question, double diamonds, std::function<void()> yes);
