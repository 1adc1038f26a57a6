/*
 * Shows the time until the world boss opens or ends, and knows whether he has started. The opener
 * sets the battle flag before it shows the tag, because the screen takes the flag while it is
 * being constructed. The published window decides which countdown runs first; the one to the start
 * leads into the one to the end, which also marks the boss as started. Without an open overlay he
 * counts as not started.
 */
#include "Script/Instance/WorldBoss/WorldBossRemainTimeLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/TimingActivityMgr.h"

namespace {
struct Form {
    const char *background, *text, *time;
};
constexpr Form kEntranceForm{"remainBG1", "remainText1", "remainTime1"};
constexpr Form kBattleForm{"remainBG2", "remainText2", "remainTime2"};

Preset<bool> opensInBattle;

class WorldBossRemainTimeLayer : public Screen {
public:
    static const ScreenStyle style;

    bool isStart() const { return isStart_; }

    // Either countdown may be running, so both are stopped. In the entrance map the caption and
    // time then give way to the text for a closed activity; in battle the labels stay.
    void OnEnd() {
        stopCountdown(TIMER_WORLDBOSS_START_REMAIN);
        stopCountdown(TIMER_WORLDBOSS_END_REMAIN);
        if (inBattle_) return;
        setVisible({form().text, form().time}, false);
        setVisible("unopenText", true);
    }

private:
    void InitLayer() override {
        // Both forms lie in one layout, so the one not in use has to be hidden.
        const Form& other = inBattle_ ? kEntranceForm : kBattleForm;
        setVisible({other.background, other.text, other.time, "unopenText"}, false);
        const StartState boss = GetWorldBossStartState();
        if (boss.isOpen)
            countToEnd();
        else if (!inBattle_)
            countToStart(boss.nextStartTime);
    }

    void countToStart(int64_t startTime) {
        showTime("M_WORLDBOSS_STARTTIME", startTime, kRed);
        if (startTime == 0) return;  // no window lies ahead, so the portal stays shut
        countdown(TIMER_WORLDBOSS_START_REMAIN, startTime, label(form().time), [this] { countToEnd(); });
    }

    void countToEnd() {
        // The window is read afresh, because this may run long after opening, when the countdown
        // to the start has ended.
        const int64_t endTime = GetWorldBossStartState().nextEndTime;
        showTime("M_WORLDBOSS_ACTIVITYTIME", endTime, kGreen);
        countdown(TIMER_WORLDBOSS_END_REMAIN, endTime, label(form().time));
        isStart_ = true;
    }

    // Takes the end as a server time: with 90 seconds between it and the server's clock, the label
    // shows the duration of those 90 seconds.
    void showTime(const char* caption, int64_t until, Color3 color) {
        label(form().text).setString(localized(caption));
        label(form().time).setString(durationText(minus(until, serverTime())));
        for (const char* name : {form().text, form().time}) label(name).setColor(color);
    }

    const Form& form() const { return inBattle_ ? kBattleForm : kEntranceForm; }

    const bool inBattle_ = opensInBattle.take();
    // Set once the countdown to the end begins, which is what isWorldBossStarted goes by.
    bool isStart_ = false;
};

const ScreenStyle WorldBossRemainTimeLayer::style{.tag = UITagTable::WorldBossRemainTimeLayer,
                                                  .file = "WorldBossRemainTimeUI",
                                                  .layout = "WorldBossRemainTimeUI",
                                                  .closesOn = ClosesOn::nothing};

const Route route{UITagTable::WorldBossRemainTimeLayer, [] { openScreen<WorldBossRemainTimeLayer>(); }};
}  // namespace

void showWorldBossRemainTimeLayer(bool inBattle) {
    opensInBattle.set(inBattle);
    showUILayerByTag(UITagTable::WorldBossRemainTimeLayer, true);
}

bool isWorldBossStarted() {
    const auto overlay = findScreen<WorldBossRemainTimeLayer>();
    return overlay && overlay->isStart();
}

void endWorldBossRemainTime() {
    if (auto overlay = findScreen<WorldBossRemainTimeLayer>()) overlay->OnEnd();
}
