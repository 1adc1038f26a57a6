/*
 * Looks up the texts that the player sees and passes questions on to the host's dialogs. The
 * callback is moved into the dialog.
 */
#include "Script/Common/Texts.h"

#include "Script/GameConfig/Localization.h"
#include "host/services/Dialogs.h"
#include "runtime/Log.h"

std::string localized(std::string_view key) {
    std::string text = GetLuaLocalization(key);
    // An empty text alone is no error; the log entry also needs the key to be absent from the
    // table.
    if (text.empty() && !Localization[key]) Log::error("there is no text " + std::string(key));
    return text;
}

void ask(const std::string& question, std::function<void()> yes, const QuestionStyle& style) {
    MessageBox::Show(question, std::move(yes), nullptr, style.buttons, Color3{}, style.fontSize);
    // `yesText` decides for both words: `noText` on its own changes nothing.
    if (!style.yesText.empty()) MessageBox::AdjustStyle(style.yesText, style.noText);
}

void askToPay(const std::string& question, double diamonds, std::function<void()> yes) {
    DiamondWarningLayer::Show(question, diamonds, std::move(yes), nullptr, Color3{}, "", "");
}
