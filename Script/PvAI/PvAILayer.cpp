/*
 * Shows the arena's list of players, in which the hero can challenge rivals, look at others, buy
 * further tries and go to the reputation shop. Opening it requests the list and the accumulated
 * reward; the list's reply fills the rows and notes where the hero's own row stands. That place is
 * kept outside the screen and serves both the scroll position and the tutorial's button. Tries,
 * cooldown and the number of purchases come from PvAIManager and are checked again at each tap.
 */
#include "Script/PvAI/PvAILayer.h"

#include "Script/BuyDiamond/PayHintLayer.h"
#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Friend/OtherPlayerEquipLayer.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/PvAI/PvAIPlayerRow.h"
#include "host/services/PvAIManager.h"
#include "host/services/ScreenStack.h"
#include "host/services/Unlocks.h"
#include "host/services/UserData.h"

namespace {
constexpr int kFirstExtraTry = 30710;  // + the tries bought, in ExchangeParameter
constexpr const char* kTutorialButton = "pvaiFightBtn5";

// As the last list that had the hero's own row told it.
struct OwnPlace {
    int64_t HeroRank = 0;
    float OffsetPositionY = 0;  // of the list, which brings the row into view
    int LastFightIndex = 1;     // the row above it, where the tutorial points
};
RunState<OwnPlace> ownPlace;  // outlasts the screen, and a logout

// After three purchases this is row 30710 + 3 = 30713.
int64_t nextTryExchange() { return plus(kFirstExtraTry, PvAIManager::Get()->getBuyCount()); }
// When no row exists for that many purchases, the price of the first one is shown instead.
int64_t nextTryPrice() { return priceOf(ExchangeParameter[nextTryExchange()] ? nextTryExchange() : kFirstExtraTry); }

int64_t purchasesLeft() {
    const Table::Row vip = Vip[UserData::GetVipLevel()];
    // A VIP level without a row allows no purchase. An allowance of 5 with 2 bought leaves 3;
    // callers treat anything not above 0 as used up.
    return minus(vip ? vip.number("Arena_Number_Purchase") : 0, PvAIManager::Get()->getBuyCount());
}

bool sendGetPvAIRewardMsg() { return send_message("CSSelectPVAIACCURewardReq", {}); }

void onMsgPvAIReward(const Message& reply) {
    PvAIManager::Get()->onMsgPvAIReward(reply.number("accu_coin"), reply.number("accu_reputation"),
                                        reply.number("one_hour_coin"), reply.number("one_hour_reputation"));
}

class PvAILayer : public Screen {
public:
    static const ScreenStyle style;

    void showPlayers(const Message& reply) {
        constexpr int kRanksSeenFromTheTop = 5;
        const MessageList infos = reply.messages("infos");
        // An empty reply keeps the rows that are already shown.
        if (infos.empty()) return;
        std::vector<PvAIPlayer> players;
        for (const Message& info : infos) {
            players.push_back(readPvAIPlayer(info));
            // Rows count from 1. If the hero is fifth, the size is 5 at this moment and 5 - 1 = 4
            // names the row above. This loop must finish before rows are added, because addRow
            // compares each number with this index.
            if (players.back().role == PvAIPlayer::self) ownPlace->LastFightIndex = toInt(std::ssize(players) - 1);
        }
        UIScrollList& rows = list("playerScrollList");
        rows.clearChildrens();
        for (int number = 1; number <= std::ssize(players); ++number) addRow(rows, players[number - 1], number);
        // Comes after the rows, since addRow sets both the rank and the offset when it meets the
        // hero's own row. The top five ranks keep the list at its start.
        if (ownPlace->HeroRank > kRanksSeenFromTheTop) rows.setStartOffset({0, ownPlace->OffsetPositionY});
    }

private:
    void InitLayer() override {
        InitChallengeCoolDownTime();
        sendGetPvAIRewardMsg();
        addMsgCallBack("CSSelectPVAIACCURewardRsp", onMsgPvAIReward);  // stays for the rest of the run
        onMessageForTheRun<PvAILayer, &PvAILayer::showPlayers>("CSPVAIInfoRsq");
        onTap("buyTimeBtn", [this] { showBuyLayer(); });
        onTap("repuShopBtn", [this] { openReputationShop(); });
        onTap("closeBtn", [this] { destroy(); });
        setMark(button("repuShopBtn"), UserData::GetUserInfo().b_reputationExchangeFlag);
        if (Sprite* portrait = classPortrait(UserData::GetUserType()); portrait && has("iconCharacter"))
            picture("iconCharacter").setSprite(portrait);
        InitBuyLayer();
    }

    void InitChallengeCoolDownTime() {
        const int64_t end = PvAIManager::Get()->getCoolDownEndTime();
        // An end time of 0 means that no cooldown is set; subtracting the server time from it
        // would give a meaningless duration.
        const int64_t seconds = end == 0 ? 0 : minus(end, serverTime());
        label("pvaiCoolDownTime").setString(durationText(seconds));
        countdown(TIMER_PVAI_COOLDOWN, serverTimeIn(seconds), [this](int remaining) {
            label("pvaiCoolDownTime")
                .setString(remaining ? localized("M_PVAI_COOLDOWNTIME") + durationText(remaining) : "");
        });
    }

    void openReputationShop() {
        showUILayerByTag(UITagTable::ReputationShopLayer, true);
        UserInfo hero = UserData::GetUserInfo();
        // Only the copy is cleared here. If the flag was off, nothing more happens; otherwise the
        // mark goes, the server is told and the changed copy is stored, so the next visit sends
        // nothing.
        if (!std::exchange(hero.b_reputationExchangeFlag, false)) return;
        setMark(button("repuShopBtn"), false);
        send_message("CSAttributesSetReq", {{"key", PB_ATTR_GET_DAILY_REP_EXCHANGE_FLAG}, {"value", 1}});
        UserData::SetUserInfo(hero);
    }

    void addRow(UIScrollList& rows, const PvAIPlayer& player, int number) {
        const PvAIPlayerRow row =
            addPvAIPlayerRow(rows, player, number == ownPlace->LastFightIndex ? kTutorialButton : "fightBtn");
        if (player.role == PvAIPlayer::self) {
            ownPlace->HeroRank = player.rank;
            // A row at 700 with a height of 100 gives -700 - 50 = -750.
            ownPlace->OffsetPositionY = -row.positionY() - row.height() / 2;
        }
        // A row may come without a button, and then there's nothing to tap.
        if (!row.button) return;
        // The player is captured by value because the vector that holds it is gone when
        // showPlayers returns. The row's position is kept for the visibility test.
        onTap(*row.button, [this, player, number, y = row.positionY()] {
            if (!isInView(y)) return;
            if (player.role == PvAIPlayer::rival)
                challenge(number);
            else
                openOtherPlayerEquipLayer(player.id);
        });
    }

    // Stricter than the list's own test: the middle of the row must be seen.
    bool isInView(float rowY) const {
        const UIScrollList& rows = list("playerScrollList");
        // For a view 400 high, a row at 700 and an offset of -750, middle is 200 - 700 = -500,
        // which lies between -750 and -350, so the row counts as seen. Exactly on an edge it
        // doesn't.
        const float height = rows.getViewSize().height, top = rows.getContentOffset().y, middle = height / 2 - rowY;
        return top < middle && middle < top + height;
    }

    void challenge(int rowNumber) {
        if (rowNumber == ownPlace->LastFightIndex) TutorialsManager::Get()->HandleOneEvent(kTutorialButton, 1);
        playSound(SOUND_CLICK);
        PvAIManager* arena = PvAIManager::Get();
        // Both refusals come before the screen closes, so the player stays in the list and can buy
        // a try or wait.
        if (arena->getRemainCount() == 0) return tell("M_PVAI_NOMORETIME");
        if (arena->getCoolDownEndTime() > serverTime()) return tell("M_PVAI_INCD");
        // From here on only the argument and the manager are used, as the screen is being closed.
        destroy();
        arena->sendPvAIReq(rowNumber);
    }

    void InitBuyLayer() {
        buyLayout_ = addPopUp("PvAIBuyTimeUI", "PvAIBuyTimeLayout");
        onTap(buyLayout_.button("confirmBt"), [this] { buyTry(); });
        onTap(buyLayout_.button("cancelBt"), [this] { buyLayout_.setLayoutVisible(false); });
    }

    void showBuyLayer() {
        // Remembers which purchase the displayed price belongs to, for buyTry to compare.
        offeredTry_ = nextTryExchange();
        buyLayout_.setLayoutVisible(true);
        buyLayout_.label("diaNum").setString(std::to_string(nextTryPrice()));
        buyLayout_.label("remainTxt").setString(localized("M_BUYTIME_REMAINTIME") + numbered(" ", purchasesLeft()));
    }

    void buyTry() {
        // If the pop-up offered row 30711 and a purchase has been counted since, the next is
        // 30712. The new price is then shown and the player has to confirm again.
        if (nextTryExchange() != offeredTry_) {  // the price may be another by now
            showBuyLayer();
            if (purchasesLeft() > 0) return;  // else the refusal follows at once
        }
        // Too few diamonds is reported before the purchase limit, so a player who meets both
        // conditions is led to the payment hint.
        if (UserData::GetDiamond() < nextTryPrice()) {
            tell("S_Gh_Diamond_Content");
            return openPayHintLayer();
        }
        // Reached only with enough diamonds; at the limit nothing is sent and the pop-up stays
        // open.
        if (purchasesLeft() <= 0) return tell("M_GARDEN_BUYTIME_MAX");
        send_message("CSExchangeParameterReq", {{"id", nextTryExchange()}});  // the host counts the reply
        buyLayout_.setLayoutVisible(false);
    }

    Controls buyLayout_;
    int64_t offeredTry_ = 0;  // the row of ExchangeParameter whose price the pop-up shows
};

const ScreenStyle PvAILayer::style{.tag = UITagTable::PvAILayer,
                                   .file = "PVAIUI",
                                   .layout = "PvAILayout",
                                   .hidesChat = true,
                                   .showsChatAfter = kByPlayer};

const Route route{UITagTable::PvAILayer, openPvAILayer};
}  // namespace

void openPvAILayer() {
    // The list is asked for here and not in InitLayer, so a call while the screen is already open
    // fetches it anew.
    sendAndWait("CSPVAIInfoReq");
    sendGetPvAIRewardMsg();
    PushOneLayer(openScreenLayer<PvAILayer>());  // also one that was open already
}
