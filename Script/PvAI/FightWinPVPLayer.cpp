/*
 * Shows the result of a battle between players, with the coin and reputation earned and, after a
 * win, four reward cards. The cards start face up, turn over and move together at the first touch,
 * and can then be picked. A pick only sends a request; the reply names the reward, which is put
 * under the picked card and flipped up. Up to two cards can be opened this way, with a countdown
 * running for the second, after which the remaining rewards are revealed. The rewards must be set
 * before the cards are built.
 */
#include "Script/PvAI/FightWinPVPLayer.h"

#include <algorithm>

#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/BasicRewards.h"
#include "Script/Common/Kit.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/PvAI/RewardCardMoves.h"
#include "host/engine/Action.h"
#include "host/services/GameAudioManager.h"
#include "host/services/UserData.h"

namespace {
constexpr int kMostPicks = 2;

int64_t getDiamondNum() {
    constexpr int kSecondPick = 21081;
    // If the table lacks the row, the price shown is 1.
    return ExchangeParameter[kSecondPick] ? priceOf(kSecondPick) : 1;
}

// An advanced class has the voice of the class that it comes from.
int classWinSound(int heroClass) {
    constexpr int kBasicClasses = 6, kSoundsOfAClass = 100;
    // Classes 1 to 6 are basic. Class 8 becomes 8 - 6 = 2 and so uses SOUND_CLASS_WIN + 100.
    const int64_t basicClass = heroClass > kBasicClasses ? heroClass - kBasicClasses : heroClass;
    return toInt(SOUND_CLASS_WIN + (basicClass - 1) * kSoundsOfAClass);
}

class FightWinPVPLayer : public Screen {
public:
    static const ScreenStyle style;

    void setRewards(const Message& result) {
        coin_ = result.number("coin");
        reputation_ = result.number("reputation");
        // Cards later keep pointers into this vector, so nothing may be added to it once a card
        // has been opened.
        for (const ItemPair item : readItems(result.message("reward").messages("rewards"))) rewards_.push_back({item});
    }

    void showCardToUser() {
        after(1, [] { GameAudioManager::sharedManager()->stopPlayBGM(); });
        // The controls don't exist until this step has loaded the layout, so nothing before it may
        // touch the cards.
        after(2, [this] { InitWinLayer(); });
        after(3, [] { playSound(classWinSound(UserData::GetUserType())); });
    }

    void InitFailLayer() {
        InitManorWarFailLayer();
        showBasicRewards();
    }

    // Also called by the host on its own, in which case no coin or reputation is shown. Loading
    // the layout has to come first, as the rest hides controls in it.
    void InitManorWarFailLayer() {
        build();
        for (const Card& card : cards_) buttonOf(card).setVisible(false);
        setVisible({"win_decoration", "win_special_reward_text", "note_text"}, false);
    }

    // The shuffle is only a show: the server says which reward lies under the picked card.
    void receivedReward(int position) {
        // Positions count from 1, so 0 and anything beyond the list are refused before the
        // subtraction is used. Without a request there's no card to put the reward under.
        if (!picked_ || position < 1 || position > std::ssize(rewards_)) return;
        Reward& reward = rewards_[position - 1];
        if (reward.isReceived) {
            // The countdown may have revealed it while the pick was on its way. Any other such reply is a stray one.
            if (reward.isGranted || (picked_->opened && picked_->opened->isGranted)) return;
            // Must come before the flip below, which overwrites what the picked card shows.
            // Suppose the countdown opened rewards 1 to 4 on cards 1 to 4 while card 4 was picked,
            // and the reply says 2: card 2 turns to reward 4, then card 4 turns to reward 2.
            swapWithPickedCard(reward);
        }
        playFlipCardEffect(*picked_, reward, true);
        stop(countDown_);
    }

private:
    struct Reward {
        ItemPair item;
        bool isReceived = false;  // granted or revealed
        bool isGranted = false;
    };
    struct Card {
        int number;
        // Becomes true when the card has finished turning to its back; until then taps do nothing.
        bool canBeClicked = false;
        Reward* opened = nullptr;  // from the start of its flip
    };

    void InitLayer() override {
        constexpr int kTouchPriority = -130;
        constexpr bool kSwallows = false;  // the touch that shuffles also reaches the controls
        layer()->setTouchHandler(kTouchPriority, kSwallows, whileOpen([this](Point) {
                                     // The exchange clears the flag as it reads it, so only the
                                     // first touch shuffles.
                                     if (std::exchange(areFaceUp_, false)) shuffle();
                                     return true;
                                 }));
    }

    Button& buttonOf(const Card& card) const { return button(numbered("pvpReward", card.number) + "Bt"); }

    void build() {
        loadLayout("FightWinPVP", "FightWinPVP");
        onTap("backHomebt", [this] { closeAndLeaveBattle(); });
        for (const Card& card : cards_) showSecondPick(card, false);
    }

    void InitWinLayer() {
        build();
        showWayBack(rewards_.empty());  // else the player must pick first
        for (Card& card : cards_) {
            onTap(buttonOf(card), [this, &card] { tapped(card); });
            // With fewer than four rewards, the cards beyond the last one get no picture.
            if (card.number <= std::ssize(rewards_)) AddTurnPic(card, rewards_[card.number - 1].item);
            picture(numbered("diamondIcon", card.number))
                .setSprite(frameOf(kInBattleSheet, "map_ui_inbattle_FRAME_ICON_DIAMOND"));
        }
        showBasicRewards();
        setVisible("fail_decoration", false);
        nodeOf("note_text").runAction(repeatForever(sequence({fadeTo(0.5f, 0), fadeTo(0.5f, 255)})));
        // Set last: a touch before the cards are in place finds this false and starts no shuffle.
        areFaceUp_ = true;
    }

    void showBasicRewards() {
        ::showBasicRewards(*this, {{{"map_ui_inbattle_FRAME_ICON_COIN", coin_},
                                    {"map_ui_inbattle_FRAME_ICON_REPUTATION", reputation_}}});
    }

    void showWayBack(bool shown) { setVisible({"backHomebt", "backHomeText"}, shown); }
    void AddTurnPic(const Card& card, ItemPair item) {
        showItem(buttonOf(card), item, {.tip = kNoTip, .fontSize = 18});
    }

    void showSecondPick(const Card& card, bool shown) {
        for (const char* control : {"countTime", "diamondNum", "diamondIcon"})
            setVisible(numbered(control, card.number), shown);
        label(numbered("diamondNum", card.number)).setString(std::to_string(getDiamondNum()));
    }

    void shuffle() {
        nodeOf("note_text").stopAllActions();
        setVisible("note_text", false);
        const Point first = buttonOf(cards_.front()).getCurrentNode()->getPosition();
        const Point last = buttonOf(cards_.back()).getCurrentNode()->getPosition();
        // All cards get the same meeting point, halfway between the first and the last: with x at
        // 100 and 700 it's 400. Each can be tapped once its own move has ended.
        for (Card& card : cards_)
            flipCardToBack(buttonOf(card), card.number, {(first.x + last.x) / 2, (first.y + last.y) / 2},
                           whileOpen([&card] { card.canBeClicked = true; }));
    }

    bool hasPicksLeft() const {
        // Cards opened by the countdown count as well as picked ones, so after a full reveal no
        // further request is sent.
        return std::ranges::count_if(cards_, [](const Card& card) { return card.opened != nullptr; }) < kMostPicks;
    }

    void tapped(Card& card) {
        if (!card.canBeClicked) return;
        // A card that is already open only explains its item and uses up no pick.
        if (card.opened) return showItemTip(buttonOf(card), card.opened->item.id);
        if (!hasPicksLeft()) return;
        picked_ = &card;
        sendCSGetMoreRewardReq();
        // Now and not at the reply: a refusal may come as the server's general error, which no screen hears of.
        showWayBack(true);
    }

    // The card on which the reward was revealed gets what the picked card shows, so that no reward is seen twice.
    void swapWithPickedCard(const Reward& reward) {
        for (Card& card : cards_)
            if (card.opened == &reward && &card != picked_ && picked_->opened)
                playFlipCardEffect(card, *picked_->opened, false);
    }

    void playFlipCardEffect(Card& card, Reward& reward, bool granted) {
        // The state changes before the animation starts, so that a search for the next free reward
        // or a count of open cards sees this flip at once.
        reward.isReceived = true;
        reward.isGranted = granted;
        card.opened = &reward;
        // The picture is taken from the card when it turns, so a swap in the meantime shows the
        // newer reward. The message uses the item and flag as they were when this flip began.
        flipCardToFront(buttonOf(card), whileOpen([this, &card] { AddTurnPic(card, card.opened->item); }),
                        whileOpen([this, item = reward.item, granted] {
                            if (granted)
                                ShowMessage(localized("text_20080") + itemName(item.id) + numbered("X", item.count));
                            offerClosedCards();
                        }));
    }

    void offerClosedCards() {
        // Runs after each flip, so the price appears on the cards still closed and vanishes from
        // the opened ones.
        for (const Card& card : cards_) showSecondPick(card, !card.opened);
        if (hasPicksLeft()) return startCountDown();
        for (const Card& card : cards_) setVisible(numbered("countTime", card.number), false);
        after(1, [this] { showAllRewards(); });
    }

    void startCountDown() {
        constexpr float kSecondsToPick = 10, kTick = 0.05f;
        // Several flips can end one after another; only the first starts the countdown.
        if (countDown_) return;
        countDown_ = every(kTick, [this, left = kSecondsToPick](float passed) mutable {
            left -= passed;
            if (left <= 0) return showAllRewards();
            for (const Card& card : cards_)
                label(numbered("countTime", card.number))
                    .setString(std::to_string(std::max(1, static_cast<int>(left))));
        });
    }

    void showAllRewards() {
        for (Card& card : cards_) {
            // Each flip marks its reward as received at once, so the next closed card finds the
            // following one. When no closed card or no free reward is left, a repeated call flips
            // nothing.
            const auto next = std::ranges::find(rewards_, false, &Reward::isReceived);
            if (!card.opened && next != rewards_.end()) playFlipCardEffect(card, *next, false);
        }
        stop(countDown_);
    }

    int64_t coin_ = 0, reputation_ = 0;
    std::vector<Reward> rewards_;
    // Tap handlers and picked_ hold the addresses of these cards, so they must stay where they
    // are. The numbers also form the names of the controls.
    std::array<Card, kRewardCards> cards_{{{1}, {2}, {3}, {4}}};
    Card* picked_ = nullptr;  // of the latest request
    bool areFaceUp_ = false;
    Handle countDown_ = 0;
};

const ScreenStyle FightWinPVPLayer::style{
    .tag = UITagTable::FightWinPVPLayer, .zOrder = 30, .closesOn = ClosesOn::nothing};
}  // namespace

void openFightWinPVPLayer(const Message& result) {
    closeScreen<FightWinPVPLayer>();  // the picks of an earlier battle must not count in this one
    const auto screen = openScreen<FightWinPVPLayer>();
    if (!screen) return;
    // Both ways of showing the result read the rewards or the amounts, so they have to be stored
    // first.
    screen->setRewards(result);
    if (result.flag("is_win"))
        screen->showCardToUser();
    else
        screen->InitFailLayer();
}

void receivedReward(bool granted, int position) {
    if (auto screen = findScreen<FightWinPVPLayer>(); screen && granted) screen->receivedReward(position);
}

// The host shows a lost territory war with these two.
BRIDGE_FUNCTION_AS("FightWinPVPLayer.createLayer", [] { return openScreenLayer<FightWinPVPLayer>(); });
BRIDGE_FUNCTION_AS("FightWinPVPLayer.InitManorWarFailLayer", [] {
    if (auto screen = findScreen<FightWinPVPLayer>()) screen->InitManorWarFailLayer();
});
