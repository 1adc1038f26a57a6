/*
 * Shows a victory as a chain of timed steps: the controls are hidden at first, then banner, texts,
 * rewards and buttons appear one after another. Each call of reveal adds its step's delay to a
 * running total, so the calls have to be made in the order of display. The contents of rewards and
 * buttons are filled in before their step is due. From the buttons the player goes back, repeats
 * the dungeon or enters the next one.
 */
#include "Script/Instance/HeroInstance/HeroInstanceWinLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/BattleControls.h"
#include "Script/Instance/HeroInstance/HeroInstanceData.h"
#include "host/services/GameAudioManager.h"
#include "host/services/MainMenuLayer.h"

namespace {
// Places in `delayTimes`, whose fifth entry belongs to no step.
enum Step { kBanner, kWinText, kRewardText, kFirstReward, kSecondReward = 5, kButtons };

// Ticket 476020 gives 11 and 476022 gives 13, the number at the end of the text key.
std::string ticketName(int64_t itemId) {
    constexpr int kFirstTicket = 476020, kItsPosition = 11;  // the names go by the position of the ticket's dungeon
    return localized(numbered("M_HEROINSTANCE_TICKET", plus(itemId, kItsPosition - kFirstTicket)));
}

// The screen stays until the host has built the new battle.
void fightAgain() {
    // Leaving goes out before the request for the new battle; fightNext keeps the same order.
    send_message("CSBBBattleLeaveReq", {});
    SendHeroInstanceCreateReq(GetNowHeroInstanceId());
    resumeNormalSpeed();
}

void fightNext() {
    send_message("CSBBBattleLeaveReq", {});
    // 0 means that no dungeon follows; the button is then not revealed either, as its cost comes
    // from the same search.
    if (const int next = GetNextHeroInstanceId()) SendHeroInstanceCreateReq(next);
    resumeNormalSpeed();
}

class HeroInstanceWinLayer : public Screen {
public:
    static const ScreenStyle style;
    // The empty default serves the route below, which opens the screen without rewards; the reward
    // slots are then left out.
    explicit HeroInstanceWinLayer(std::vector<HeroInstanceReward> rewards = {}) : rewardItems_(std::move(rewards)) {}

private:
    void InitLayer() override {
        constexpr int kVictorySound = 350007;
        onTap("backBtn", [this] { backToTown(); });
        onTap("againBtn", fightAgain);
        onTap("nextBtn", fightNext);

        stopAutoAttack();
        HideOneLayerByTag(UITagTable::WorldBossHPLayer);
        setBattleControlsEnabled(false);

        // Has to come before the steps, which do nothing but turn controls visible.
        hideAll();
        reveal(kBanner, {"winBack", "winTitle"});
        reveal(kWinText, {"winText"});
        reveal(kRewardText, {"rewardText"});
        revealRewards();
        revealButtons();

        GameAudioManager::sharedManager()->stopPlayBGM();
        playSound(kVictorySound);
    }

    void hideAll() {
        setVisible({"winBack", "winTitle", "winText", "rewardText", "multMark", "multNum", "multText"}, false);
        setVisible({"itemIcon1", "itemNum1", "itemIcon2", "itemNum2", "itemIcon3", "itemNum3"}, false);
        setVisible({"againBtn", "againText", "backBtn", "backText", "nextBtn", "nextText"}, false);
        setVisible({"nextSpendText1", "nextCoinIcon", "nextSpendNum1"}, false);
        setVisible({"nextSpendText2", "nextSpendTicket2", "nextSpendNum2"}, false);
    }

    // Each step waits for those before it; one that is left out takes no time.
    void reveal(Step step, std::vector<std::string> controls) {
        // With the default pace of 1 second a step, the banner comes at 1, the first reward at 4,
        // the second at 5 and the buttons at 6; with a single reward the buttons come at 5.
        revealTime_ += heroInstanceWinPace().delayTimes[step];
        after(static_cast<float>(revealTime_), [this, controls = std::move(controls)] {
            for (const std::string& name : controls) setVisible(name, true);
        });
    }

    void revealRewards() {
        if (rewardItems_.empty()) return;
        const HeroInstanceReward& first = rewardItems_[0];
        // The factor is in hundredths: a count of 200 with a factor of 150 shows 300.
        const double multiplied = static_cast<double>(times(first.count, first.factor)) / 100;
        fillSlot(1, first.id, amountText(first.count));
        label("multNum").setString(" X " + MainMenuLayer::GetNumByFormat(multiplied));
        // A factor of 0 leaves the first reward out, and the second then takes the slot for one
        // alone.
        if (first.factor != 0) reveal(kFirstReward, {"itemIcon1", "multNum"});

        if (rewardItems_.size() < 2) return;
        constexpr int kBesideTheFirst = 2, kAlone = 3;
        const HeroInstanceReward& second = rewardItems_[1];
        // Both places are filled, but only the chosen one is revealed.
        for (int slot : {kBesideTheFirst, kAlone}) fillSlot(slot, second.id, " X " + amountText(second.count));
        const int slot = first.factor != 0 ? kBesideTheFirst : kAlone;
        reveal(kSecondReward, {numbered("itemIcon", slot), numbered("itemNum", slot)});
    }

    void fillSlot(int slot, int64_t itemId, std::string count) {
        picture(numbered("itemIcon", slot)).setSprite(itemIcon(itemId));
        label(numbered("itemNum", slot)).setString(std::move(count));
    }

    void revealButtons() {
        std::vector<std::string> controls{"againBtn", "againText", "backBtn", "backText"};
        const std::optional<ItemPair> nextCost = GetNextHeroInstanceCostData();
        // Without a next dungeon just the again and back controls remain; otherwise coins and
        // tickets each bring their own three.
        if (nextCost) controls.insert(controls.end(), {"nextBtn", "nextText"});
        if (nextCost && nextCost->id == kCoinItem) {
            label("nextSpendNum1").setString(" X " + amountText(nextCost->count));
            controls.insert(controls.end(), {"nextSpendText1", "nextCoinIcon", "nextSpendNum1"});
        } else if (nextCost) {
            label("nextSpendTicket2").setString(ticketName(nextCost->id));
            label("nextSpendNum2").setString(numbered(" X ", nextCost->count));
            controls.insert(controls.end(), {"nextSpendText2", "nextSpendTicket2", "nextSpendNum2"});
        }
        reveal(kButtons, std::move(controls));
    }

    void backToTown() {
        closeAndLeaveBattle();
        resumeNormalSpeed();
    }

    const std::vector<HeroInstanceReward> rewardItems_;
    double revealTime_ = 0;  // of the latest step, in seconds from the opening
};

const ScreenStyle HeroInstanceWinLayer::style{
    .tag = UITagTable::HeroInstanceWinLayer, .file = "HeroInstanceWinUI", .layout = "HeroInstanceWinUI", .zOrder = 10};

const Route route{UITagTable::HeroInstanceWinLayer, [] { openScreen<HeroInstanceWinLayer>(); }};
}  // namespace

void openHeroInstanceWinLayer(std::vector<HeroInstanceReward> rewardItems) {
    openScreen<HeroInstanceWinLayer>(std::move(rewardItems));
}

// The steps read it while the screen opens, so a change of pace counts from the next opening.
HeroInstanceWinPace& heroInstanceWinPace() {
    static RunState<HeroInstanceWinPace> pace;
    return *pace;
}
