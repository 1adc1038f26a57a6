/*
 * Runs the display side of the gold boss battle, from the host's call on entering to the result
 * screen. Entering opens the damage display and the boss's health bar, and leaving closes both. In
 * between, hurt notices update the damage and its next target, while a clock updates the time
 * left. The clock lives outside the display, and both the closing of the display and the leaving
 * stop it.
 */
#include "Script/Instance/CoinBoss/CoinBossMgr.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/Instance/BattleControls.h"
#include "Script/Instance/CoinBoss/CoinBossWinLayer.h"
#include "Script/Instance/WorldBoss/WorldBossHPLayer.h"
#include "host/services/GameManager.h"

namespace {
// Not a countdown of the display: the host may start it before that is open.
struct BattleClock : Countdown {
    BattleClock() : Countdown(TIMER_COIN_BOSS_REMAIN) {}
};
RunState<BattleClock> battleClock;

class CoinBossDamageLayer : public Screen {
public:
    static const ScreenStyle style;

    // Remembers the target it drew last, and a new one pulses the number and plays a sound. With
    // targets 100, 100, 500 only the third call does so. A remembered 0 means no target yet, so
    // the first one stays quiet.
    void RefreshCoinBossRealTimeHurt(int64_t nowHurt, int64_t nextHurt) {
        constexpr int kTargetPassedSound = 350012;
        label("hurtNum").setColor({255, 84, 0});
        label("hurtNum").setString(fillText("%d/%d", {nowHurt, nextHurt}));
        if (lastTarget_ != 0 && lastTarget_ != nextHurt) {
            pulse(nodeOf("hurtNum"), uiScale());
            playSound(kTargetPassedSound);
        }
        lastTarget_ = nextHurt;
    }

private:
    void InitLayer() override {
        const std::vector<Table::Row> ladder = damageLadder();
        // Starts at no damage against the first step of the ladder, before any notice has come. An
        // empty ladder gives 0/0.
        RefreshCoinBossRealTimeHurt(0, ladder.empty() ? 0 : ladder.front().number("Active"));
    }

    void onClosed(CloseWay) override { battleClock->stop(); }

    int64_t lastTarget_ = 0;
};

const ScreenStyle CoinBossDamageLayer::style{.tag = UITagTable::CoinBossDamageLayer,
                                             .file = "CoinBossDamageUI",
                                             .layout = "CoinBossDamageLayer",
                                             .zOrder = 10,
                                             .closesOn = ClosesOn::nothing};

const Route route{UITagTable::CoinBossDamageLayer, [] { openScreen<CoinBossDamageLayer>(); }};

// Does nothing while the display is closed, so the clock may run before it opens.
void showRemainTime(int64_t seconds) {
    if (auto display = findScreen<CoinBossDamageLayer>()) display->label("remainTime").setString(durationText(seconds));
}

// The clock takes a moment of server time as its end, so the seconds left are converted first. The
// time is then drawn at once.
void InitCoinBossRemainTime(int64_t remainTime) {
    battleClock->start(serverTimeIn(remainTime), showRemainTime);
    showRemainTime(remainTime);
}

void onHurtNotify(const Message& notice) {
    if (auto display = findScreen<CoinBossDamageLayer>())
        display->RefreshCoinBossRealTimeHurt(notice.number("max_acc_hurt"), notice.number("next_target"));
}

// The fight is halted first: auto attack, joystick and battle controls go before the result opens
// over them.
void onFinishBattle(const Message& notice) {
    stopAutoAttack();
    HSJoystick::Get()->setIsEnable(false);
    HideOneLayerByTag(UITagTable::BattleUILayer);
    showCoinBossWinLayer({.maxHurt = notice.number("his_max_hurt"),
                          .nowHurt = notice.number("max_acc_hurt"),
                          .rankNum = notice.number("rank"),
                          .rankChange = notice.number("updown"),
                          .itemId = notice.number("item_id")});
}

void OnEnterCoinBossInstance() {
    showUILayerByTag(UITagTable::CoinBossDamageLayer, true);
    showUILayerByTag(UITagTable::WorldBossHPLayer, true);
}

void OnLeaveCoinBossInstance() {
    closeScreen<CoinBossDamageLayer>();
    battleClock->stop();  // also when the display never opened
    closeWorldBossHPLayer();
}
}  // namespace

// Called when the rank screen opens, so the handlers are in place before a battle is entered from
// there.
void listenToCoinBossBattle() {
    addMsgCallBack("CSCBFinshBattleRsp", onFinishBattle);
    addMsgCallBack("CSCBHurtNotifyRsp", onHurtNotify);
}

void OnPressEnterCoinBossInstance() { askForBossBattle(); }

BRIDGE_FUNCTION(OnEnterCoinBossInstance);
BRIDGE_FUNCTION(OnLeaveCoinBossInstance);
// The host's name for this one differs from the function's, so it is given in full.
BRIDGE_FUNCTION_AS("InitCoinBossRemainTimeMgr", InitCoinBossRemainTime);
