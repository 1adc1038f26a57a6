/*
 * Shows a pop-up for one player and sends off the choice made there: talk, befriend, duel, block
 * or look at the equipment. Opening goes through openFor(), which shows the screen by its tag and
 * then hands it the player; the overload with details adds level and strength and makes it
 * modeless. The same screen can be given another player while open, so the handlers read player_
 * and name_ at the tap, not when they are set up. The bridge functions place, measure and close
 * the pop-up.
 */
#include "Script/Chat/ChatPlayerOption.h"

#include "Script/Chat/ChatLayer.h"
#include "Script/Chat/ChatMsg.h"
#include "Script/Chat/ShieldPlayerCenter.h"
#include "Script/Common/Kit.h"
#include "Script/Friend/AddFriendUILayer.h"
#include "Script/Friend/OtherPlayerEquipLayer.h"
#include "host/services/UserData.h"

namespace {
// The duel that follows is the host's.
bool sendCPVPLearnPrepare(PlayerId opponent, bool mandatory) {
    return send_message("CSPVPLearnPrepareReq", {{"uid", opponent.getID()},
                                                 {"reg_time", opponent.getRegTime()},
                                                 {"channel_id", opponent.getChannel()},
                                                 {"mandatory", mandatory}});
}

// A forced duel is requested only where the current level allows it; duel() sends the same request
// with mandatory false and without this check.
void forceDuel(PlayerId opponent) {
    if (GameApi::curLevelCanEnforceFight(opponent.getID(), opponent.getRegTime(), opponent.getChannel()))
        sendCPVPLearnPrepare(opponent, true);
    else
        tell("MONSTER_INVADE_LB_9");
}

class ChatPlayerOption : public Screen {
public:
    static const ScreenStyle style;

    void setSelectedPlayer(PlayerId player, const std::string& name) {
        // Must come before the name is set, since a fresh layout brings back its own text.
        if (details_) forgetDetails();
        player_ = player;
        name_ = name;
        label("playNameLable").setString(name);
    }

    void showDetails(const PlayerOptionDetails& details) {
        // Kept as well as shown: shield() later reads isEnemy to decide what the block button
        // sends, and a set value tells setSelectedPlayer() that the texts need restoring.
        details_ = details;
        label("playLvLable").setString(numbered("Lv", details.level));
        label("playStrengthLable").setString(numbered(localized("CHATLISTITEM_LABEL4"), details.strength));
        if (details.isEnemy) label("shieldLable").setString(localized("M_CHATPLAYER_REMOVE"));
    }

    void EnableModeless(bool modeless) {
        // Remembered because a fresh layout has to be given the mode again.
        isModeless_ = modeless;
        layout()->EnableModeless(modeless);
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onChoice("chatBt", [this](PlayerId player) { reqToPrivateChat(player, name_); });
        onChoice("addFriendBt", [this](PlayerId) { sendAddFriendReq(name_); });
        onChoice("enforceFightBt", forceDuel);
        onChoice("shieldBt", [this](PlayerId player) { shield(player); });
        onTap("equipBt", [this] { viewEquipment(); });
        onTap("fightBt", [this] { duel(); });
    }

    // Details have overwritten texts of the layout, which only a fresh one brings back. It takes the old one's place.
    void forgetDetails() {
        details_.reset();
        const Point position = layout()->getCurrentNode()->getPosition();
        Layout* fresh = loadLayout(style.file, style.layout).layout();
        if (!fresh) return;
        fresh->setPosition(position);
        fresh->EnableModeless(isModeless_);
        // The buttons of the new layout need their handlers set up again.
        InitLayer();
    }

    // Acts on the player, if there is one, and closes.
    void onChoice(const std::string& name, std::function<void(PlayerId)> act) {
        // The action runs before destroy() because it may use members, as the chat and friend
        // buttons do with name_. With no player set, the tap just closes the pop-up.
        onTap(name, [this, act = std::move(act)] {
            if (player_) act(*player_);
            destroy();
        });
    }

    void shield(PlayerId player) const {
        // Without details the player counts as no enemy, so a pop-up opened from a name in the
        // chat sends a block request.
        if (details_ && details_->isEnemy)
            sendCSDelEnemyReq(player);
        else
            sendCSAddDndReq(player);
    }

    void viewEquipment() {
        if (player_) openOtherPlayerEquipLayer(*player_);
        destroy();
        closeChatLayer();
    }

    void duel() {
        // Without a player the pop-up stays open, whereas the choices set up by onChoice() close
        // it.
        if (!player_) return;
        sendCPVPLearnPrepare(*player_, false);
        destroy();
    }

    std::optional<PlayerId> player_;
    std::string name_;
    std::optional<PlayerOptionDetails> details_;
    bool isModeless_ = false;
};

// Order 81 places it between the chat window at 80 and the block list at 82.
const ScreenStyle ChatPlayerOption::style{.tag = UITagTable::ChatPlayerOption,
                                          .file = "chatPopListUI",
                                          .layout = "chatPlayerOptionLayout",
                                          .zOrder = 81,
                                          .closesOn = ClosesOn::nothing};

const Route route{UITagTable::ChatPlayerOption, [] { openScreen<ChatPlayerOption>(); }};

std::shared_ptr<ChatPlayerOption> openFor(PlayerId player, const std::string& name) {
    showUILayerByTag(UITagTable::ChatPlayerOption, true);
    auto popUp = findScreen<ChatPlayerOption>();
    if (popUp) popUp->setSelectedPlayer(player, name);
    return popUp;
}

// Finds the layout by its name; null means that no pop-up is open, which the functions below test
// before they use it.
Layout* openLayout() { return Controls::of(ChatPlayerOption::style.layout).layout(); }

void setModelLess(bool modeless) {
    if (auto popUp = findScreen<ChatPlayerOption>()) popUp->EnableModeless(modeless);
}

void setLayerPostion(float x, float y) {
    if (Layout* layout = openLayout()) layout->setPosition({x, y});
}

int getChatPlayerOpen() { return openLayout() ? 1 : 0; }

Size windowSize() { return openLayout() ? Controls(openLayout()).nodeOf("backPic").getContentSize() : Size{}; }
Point windowPosition() { return openLayout() ? Controls(openLayout()).nodeOf("backPic").getPosition() : Point{}; }
}  // namespace

void openChatPlayerOption(PlayerId player, const std::string& name) { openFor(player, name); }

void openChatPlayerOption(PlayerId player, const std::string& name, const PlayerOptionDetails& details) {
    const auto popUp = openFor(player, name);
    if (!popUp) return;
    const auto record = UserData::Get()->GetUserInfo(player);
    // A user record found here replaces the caller's level and strength, but not isEnemy: with
    // level 30 passed in and 32 on record, 32 is shown.
    popUp->showDetails(record ? PlayerOptionDetails{record->level, record->effectiveness, details.isEnemy} : details);
    setModelLess(true);
}

void closeChatPlayerOption() { closeScreen<ChatPlayerOption>(); }

BRIDGE_FUNCTION(setModelLess);
BRIDGE_FUNCTION(setLayerPostion);
BRIDGE_FUNCTION(closeChatPlayerOption);
BRIDGE_FUNCTION(getChatPlayerOpen);
BRIDGE_FUNCTION_AS("getWinH", [] { return windowSize().height; });
BRIDGE_FUNCTION_AS("getWinW", [] { return windowSize().width; });
BRIDGE_FUNCTION_AS("getWinPostionX", [] { return windowPosition().x; });
BRIDGE_FUNCTION_AS("getWinPostionY", [] { return windowPosition().y; });
