#include "Script/GameSetting.h"

#include <optional>

#include "Script/Common/Screen.h"
#include "Script/GameConfig.h"
#include "Script/GameUILayer.h"
#include "Script/UILayer/ExchangeCodelUILayer.h"
#include "Script/UILayer/QORChangeAccountUI.h"
#include "Script/main.h"
#include "host/engine/LocalStore.h"
#include "host/services/Constants.h"
#include "host/services/FeedbackLayer.h"
#include "host/services/GameManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
// How many other players are drawn. The value is what the server keeps; the host reads the stored booleans.
struct PlayersOnScreen {
    int value;
    const char* key;
    const char* button;
    const char* mark;  // seen while this one is chosen
};
constexpr int NUMBER_PLAYERS_MAX = 0, NUMBER_PLAYERS_MID = 50, NUMBER_PLAYERS_MIN = 100;  // 0 is the most players
constexpr PlayersOnScreen kChoices[] = {
    {NUMBER_PLAYERS_MAX, "playeronScreenMuch", "SETTING_BUTTON_PLAYERONSCREEN_MUCH_EN",
     "SETTING_BUTTON_PLAYERONSCREEN_MUCH_UNSELECT_EN"},
    {NUMBER_PLAYERS_MID, "playeronScreenNormal", "SETTING_BUTTON_PLAYERONSCREEN_NORMAL_EN",
     "SETTING_BUTTON_PLAYERONSCREEN_NORMAL_UNSELECT_EN"},
    {NUMBER_PLAYERS_MIN, "playeronScreenLow", "SETTING_BUTTON_PLAYERONSCREEN_LITTLE_EN",
     "SETTING_BUTTON_PLAYERONSCREEN_LITTLE_UNSELECT_EN"},
};

void store(std::optional<int> value) {  // none, or one that is no choice: all three are false
    for (const PlayersOnScreen& choice : kChoices) LocalStore::setBool(choice.key, choice.value == value);
    LocalStore::flush();
}

std::optional<int> stored() {
    for (const PlayersOnScreen& choice : kChoices)
        if (LocalStore::getBool(choice.key)) return choice.value;
    return std::nullopt;
}

class GameSetting : public Screen {
public:
    static const ScreenStyle style;

    void choose(std::optional<int> value) {
        chosen_ = value;
        for (const PlayersOnScreen& choice : kChoices)
            picture(choice.mark).setVisible(choice.value == value.value_or(NUMBER_PLAYERS_MAX));
    }

    // Every way out that the player takes stores and sends the choice, changed or not.
    void leave() {
        store(chosen_);
        send_message("CSAttributesSetReq",
                     {{"key", PB_ATTR_MXA_VIEW_PLAYER}, {"value", chosen_.value_or(NUMBER_PLAYERS_MAX)}});
        destroy();
    }

private:
    void InitLayer() override {
        const Size size = nodeOf("SETTING_BACKGROUND").getContentSize();
        for (int slider : {1, 2}) CreateSliderCtrl(&nodeOf("GameSettingContainer"), slider, size.width, size.height);

        label("SETTING_TEXT_QORIDNUMBER").setString(std::to_string(UserData::getUserId().getID()));
        label("SETTING_TEXT_CHARACTEIDNUMBER").setString(UserData::getRoleID());
        label("SETTING_TEXT_COPYRIGHT_EN").setString(getVisionNum());
        label("SETTING_TEXT3_COPYRIGHT_EN").setString(serviceAddress("supportMail"));
        button("SETTING_BUTTON_CHANGEACCOUNT")
            .setTextLabel(AccountFlag() == 1 ? "Switch" : "Bind Account", 16, {}, KJLinXin, {}, {0.5f, 0.5f});

        for (const PlayersOnScreen& choice : kChoices)
            onTap(choice.button, [this, value = choice.value] { choose(value); });
        choose(stored());

        onTap("SETTING_BUTTON_CLOSE", [this] { leave(); });
        onTap("SETTING_BUTTON_CHANGEACCOUNT", [this] {
            leave();
            openQORChangeAccountLayer();
        });
        onTap("SETTING_BUTTON_CHANGECHARACTER", [this] {
            leave();
            StopHeroMove();
            UpdateRefreshCardCount(0);
            XLogicManager::sharedManager()->fromGameBackToLogin();
        });
        onTap("SETTING_BUTTON_TERMSOFSERVICE", [] { FeedbackLayer::Get()->callbackWeb(serviceAddress("terms")); });
        onTap("SETTING_BUTTON_PRIVACYPOLICY", [] { FeedbackLayer::Get()->callbackWeb(serviceAddress("privacy")); });
    }

    std::optional<int> chosen_;  // none until the player ever chose: shown and sent as the most players
};

const ScreenStyle GameSetting::style{.tag = UITagTable::GameSetting,
                                     .file = "GameSetting",
                                     .layout = "GameSetting",
                                     .onStack = true,
                                     .hidesChat = true,
                                     .showsChatAfter = kByPlayer,
                                     .closesOn = ClosesOn::nothing};

// No control of the screen is bound to it; the host calls it.
void onExchangeCodeClick() {
    if (auto screen = findScreen<GameSetting>()) screen->leave();
    openExchangeCodelUILayer();
}

void sendSettingAttrReq() {  // the host reads the reply
    send_message("CSAttributesReq", {{"keys", std::vector{PB_ATTR_MXA_VIEW_PLAYER, PB_ATTR_GAME_PIC_QUALITY}}});
}

void setNumberOfPLayersSettingValue(const Value& value) {  // from the server
    if (value.isNone()) return;
    store(value.as<int>());
    if (auto screen = findScreen<GameSetting>()) screen->choose(stored());  // or leaving would undo it
}
}  // namespace

Layer* openGameSetting() { return openScreenLayer<GameSetting>(); }

BRIDGE_FUNCTION(onExchangeCodeClick);
BRIDGE_FUNCTION(sendSettingAttrReq);
BRIDGE_FUNCTION(setNumberOfPLayersSettingValue);
