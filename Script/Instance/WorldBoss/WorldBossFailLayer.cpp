/*
 * Shows what the fallen hero has earned and counts down to his free revival. The opener stores the
 * defeat before it shows the tag, since the screen reads it while it is set up. Setting up also
 * stops the auto attack and disables the battle controls; nothing here enables them again, so
 * whoever closes the screen has to.
 */
#include "Script/Instance/WorldBoss/WorldBossFailLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/BattleControls.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"

namespace {
constexpr int kInstantRevival = 20510;  // in ExchangeParameter

Preset<WorldBossFailData> lastDefeat;

// Checks the diamonds before asking the server; a balance equal to the price is enough.
void reviveNow() {
    if (UserData::GetDiamond() < priceOf(kInstantRevival)) return tell("S_Gh_Diamond_Content");
    send_message("CSBattlePlayerRevivalReq", {});
}

class WorldBossFailLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("bossFailReviveNowBtn", reviveNow);
        onTap("bossFailReviveBtn", [] { send_message("CSWBBtlPlayerRevivalReq", {}); });
        onTap("bossFailBackBtn", [] { XLogicManager::sharedManager()->LeaveBattle(); });

        const WorldBossFailData& defeat = lastDefeat.lasting();
        label("bossFailRewardCoinNum").setString(amountText(defeat.coin));
        label("bossFailRewardReputationNum").setString(std::to_string(defeat.reputation));
        label("bossFailDiamondTotalNum").setString(std::to_string(UserData::GetDiamond()));
        label("bossFailReviveDiamondNum").setString(std::to_string(priceOf(kInstantRevival)));
        waitUntil(defeat.revivalTime);
        stopAutoAttack();
        setBattleControlsEnabled(false);
    }

    // Takes a point in server time, not a length, and derives the time left from it. When the
    // countdown ends, the buttons change over.
    void waitUntil(int64_t revivalTime) {
        showButtons(true);
        Label& timeLeft = label("bossFailReviveTimeNum");
        timeLeft.setString(durationText(minus(revivalTime, serverTime())));
        countdown(TIMER_WORLDBOSS_REVIVE_COUNTDOWN, revivalTime, timeLeft, [this] { showButtons(false); });
    }

    // Each button has a twin without an action, which stands in its place while it may not be used.
    void showButtons(bool waiting) {
        // While he waits, paying is possible and the free revival and the way back show their
        // twins. Afterwards it is the other way round, so diamonds cannot be spent on what is free
        // by then.
        setVisible({"bossFailReviveNowBtn", "bossFailReviveWaitBtn", "bossFailBackWaitBtn"}, waiting);
        setVisible({"bossFailReviveNowForbidBtn", "bossFailReviveBtn", "bossFailBackBtn"}, !waiting);
    }
};

const ScreenStyle WorldBossFailLayer::style{
    .tag = UITagTable::WorldBossFailLayer, .file = "WorldBossFailUI", .layout = "WorldBossFailUI", .zOrder = 80};

const Route route{UITagTable::WorldBossFailLayer, [] { openScreen<WorldBossFailLayer>(); }};
}  // namespace

void showWorldBossFailLayer(const WorldBossFailData& defeat) {
    lastDefeat.set(defeat);
    showUILayerByTag(UITagTable::WorldBossFailLayer, true);
}

void closeWorldBossFailLayer() { closeScreen<WorldBossFailLayer>(); }
