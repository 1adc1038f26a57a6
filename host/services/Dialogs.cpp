/*
 * Keeps the open dialogs as a stack whose last entry is in front. The Show functions build a
 * Dialog from their arguments and push it through one helper, which also logs the text.
 * Relabelling, tip changes and choices act on the front entry alone, so a second dialog hides the
 * first until it is answered.
 */
#include "host/services/Dialogs.h"

#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<Dialog>> dialogs;

void show(Dialog dialog) {
    // The log line comes first because the next statement moves the text away.
    hostLog("dialog: " + dialog.text);
    dialogs->push_back(std::move(dialog));
}

std::string localised(const std::string& key) {
    return bridge::call("GetLuaLocalization", key).as<std::string>().value_or("");
}
}  // namespace

const std::vector<Dialog>& Dialog::open() { return *dialogs; }

void Dialog::closeAll() { dialogs->clear(); }

bool Dialog::choose(const std::string& choiceName) {
    if (dialogs->empty()) return false;
    for (const Choice& choice : dialogs->back().choices) {
        // The fixed name is compared, not the label, so a relabelled button is still chosen as
        // "yes" or "no".
        if (choice.name != choiceName) continue;
        // Popping destroys the choice, so its function is copied out first. With the dialog
        // already gone, a dialog that the function opens stays in front.
        const auto run = choice.run;
        dialogs->pop_back();
        guarded("dialog " + choiceName, run);
        return true;
    }
    return false;
}

// MB_OK gives one button "OK", another style "Yes" and "No", and MB_OKCANCELCLOSE a third,
// "Close", without a function.
void MessageBox::Show(const std::string& text, std::function<void()> yes, std::function<void()> no, int style, Color3,
                      int) {
    Dialog dialog{
        .text = text, .tip = {}, .tipColor = {}, .choices = {{"yes", style == MB_OK ? "OK" : "Yes", std::move(yes)}}};
    if (style != MB_OK) dialog.choices.push_back({"no", "No", std::move(no)});
    if (style == MB_OKCANCELCLOSE) dialog.choices.push_back({"close", "Close", nullptr});
    show(std::move(dialog));
}

void MessageBox::AdjustStyle(const std::string& yesText, const std::string& noText) {
    if (dialogs->empty()) return;
    for (Dialog::Choice& choice : dialogs->back().choices) {
        if (choice.name == "yes") choice.text = yesText;
        if (choice.name == "no") choice.text = noText;
    }
}

void DiamondWarningLayer::Show(const std::string& text, double diamonds, std::function<void()> confirm,
                               std::function<void()> cancel, Color3, const std::string& hint1,
                               const std::string& hint2) {
    show({.text = text + " " + Value(diamonds).describe() + " Gems",
          .tip = hint1 + hint2,
          .tipColor = {},
          .choices = {{"yes", "Confirm", std::move(confirm)}, {"no", "Cancel", std::move(cancel)}}});
}

// Replaces the whole tip, both joined hints included.
void DiamondWarningLayer::SetTipContentColor(const std::string& text, Color3 color) {
    if (dialogs->empty()) return;
    dialogs->back().tip = text;
    dialogs->back().tipColor = color;
}

void PopupRewardLayer::ShowByIconName(const std::string& textKey, const std::string&, const std::string& buttonKey,
                                      bool, bool, std::function<void()> onButton, void*, int) {
    show({.text = localised(textKey),
          .tip = {},
          .tipColor = {},
          .choices = {{"yes", localised(buttonKey), std::move(onButton)}}});
}
