/*
 * Lists the accounts that the host offers and passes the chosen one back to it. A tap on a row
 * asks for confirmation, then change shows a waiting text and starts the host's work. From then on
 * changing_ keeps the list hidden and the close button without effect. The host ends this state by
 * calling showOrHideTips, which finds the screen by its type and brings the list back.
 */
#include "Script/UILayer/QORChangeAccountUI.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/Row.h"
#include "Script/Common/Screen.h"
#include "Script/GameUILayer.h"
#include "host/services/MainMenuLayer.h"
#include "runtime/bridge/Bridge.h"

namespace {
// What the player reads, and how the host is asked.
struct Change {
    // Handed to doBindAccount as it is.
    int kind;
    const char* question;
    const char* waiting;
};

Change changeTo(const std::string& account) {
    // Tested before the flag, so the guest entry gets kind 4 even while AccountFlag is 1.
    if (account == "Guest Login")
        return {4, "Are you sure you wish to switch to Guest Login?", "Switching Guest Login. Please wait."};
    if (AccountFlag() == 1)
        return {1, "Are you sure to change the Google account?", "Switching Google account. Please wait."};
    // In all other cases the kind is the flag itself, or 0 when there is none.
    return {AccountFlag().value_or(0), "Are you sure to link the Google account?",
            "Binding Google account. Please wait."};
}

class QORChangeAccountLayer : public Screen {
public:
    static const ScreenStyle style;

    // The list and the waiting text take turns: exactly one of them is visible.
    void setChanging(bool changing) {
        changing_ = changing;
        list("accountItemList").setVisible(!changing);
        label("tipLable").setVisible(changing);
    }

private:
    void InitLayer() override {
        onTap("SETTING_BUTTON_CLOSE", [this] {
            if (!changing_) destroy();
        });
        for (const std::string& account : QorAccountNumber()) add(account);
        setChanging(false);
    }

    void add(const std::string& account) {
        const Row row = Row::tappable(list("accountItemList"), KUI_BIN,
                                      "map_ui_FRAME_SETTING_BUTTON_PLAYERONSCREEN_SELECTACCOUNT_EN",
                                      "map_ui_FRAME_SETTING_BUTTON_PLAYERONSCREEN_SELECTACCOUNT_CLICKED_EN");
        row.self().setTextLabel(account, 32, {}, KJLinXin, {}, {0.5f, 0.5f});
        // The account is captured by value, because the tap comes long after the loop in InitLayer
        // has ended.
        onTap(row.self(), row.ifInView([this, account] { askToChange(account); }));
    }

    void askToChange(const std::string& account) {
        ask(changeTo(account).question, [this, account] { change(account); }, {.fontSize = 24});
    }

    void change(const std::string& account) {
        // Worked out again instead of being passed on from the question, so the kind follows the
        // account flag as it is at the confirmation.
        const Change change = changeTo(account);
        label("tipLable").setString(change.waiting);
        // Set before the host is called. If the host reported during the call, setting it
        // afterwards would lock the screen again with no report left to come.
        setChanging(true);
        MainMenuLayer::getMainMenuLayer()->doBindAccount(change.kind, account);
    }

    bool changing_ = false;  // the host is at work: the screen stays until it reports
};

const ScreenStyle QORChangeAccountLayer::style{.tag = UITagTable::QORChangeAccountLayer,
                                               .file = "QORChangeAccountUI",
                                               .layout = "QORChangeAccountLayout",
                                               .zOrder = 10,
                                               .showsChatAfter = kByPlayer,
                                               .closesOn = ClosesOn::nothing};

// The host's report: 1 while it is at work, anything else when it has ended, well or not.
void showOrHideTips(const Value& flag) {
    // Nothing to do at 1, since change has already put the screen into its waiting state.
    if (flag == Value(1)) return;
    if (auto screen = findScreen<QORChangeAccountLayer>()) screen->setChanging(false);
}
}  // namespace

Layer* openQORChangeAccountLayer() { return openScreenLayer<QORChangeAccountLayer>(); }

BRIDGE_FUNCTION(showOrHideTips);
