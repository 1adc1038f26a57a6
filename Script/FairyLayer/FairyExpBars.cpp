/*
 * Shows a companion's experience on two bars, the present state on one and the blinking preview on
 * the other. setUpExpBars comes first, as it gives both bars their pictures and empties them;
 * previewExp then sets them at once, while growExp animates the present one and calls back at the
 * end.
 */
#include "Script/FairyLayer/FairyExpBars.h"

#include <algorithm>

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "host/engine/Action.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Speed {
    double barsPerSecond = 2;
};
RunState<Speed> speed;  // outlasts a logout

void showRate(Node& bar, double rate) {
    // A negative rate leaves the bar as it stands.
    if (rate >= 0) showBar(bar, rate, 1);
}

// The time follows the share gained: from 0.25 to 0.75 at 2 bars a second and a scale of 1 takes
// 0.25 seconds. Shrinking, or a speed of zero or less, takes none. A full bar has equal scales in
// both directions, so the vertical scale serves as the measure.
Action* growth(const Node& bar, double fromRate, double toRate) {
    const double from = share(fromRate, 1), to = share(toRate, 1);
    const double seconds = speed->barsPerSecond > 0 ? std::max(to - from, 0.0) * uiScale() / speed->barsPerSecond : 0;
    return scaleTo(static_cast<float>(seconds), static_cast<float>(to) * bar.getScaleY(), bar.getScaleY());
}
}  // namespace

int64_t FairyExperience::total() const { return plus(getExpFairyLevelUpNeed(level, quality), exp); }

int64_t FairyExperience::span(int levels) const {
    return getExpFairyLevelUpNeed(toInt(plus(level, levels)), quality) - getExpFairyLevelUpNeed(level, quality);
}

double FairyExperience::rate() const {
    // The top level has no span, so this also avoids a division by zero.
    const int64_t whole = span(1);
    return whole > 0 ? static_cast<double>(exp) / static_cast<double>(whole) : 1;
}

void setUpExpBars(const Controls& screen) {
    screen.picture("fairyExpNext").setSprite(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_LU_EXPERIENCE1"));
    screen.picture("fairyExpNow").setSprite(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_LU_EXPERIENCE2"));
    for (const char* bar : {"fairyExpNext", "fairyExpNow"}) showRate(screen.nodeOf(bar), 0);
    screen.nodeOf("fairyExpNext").runAction(repeatForever(sequence({fadeTo(1, 0), fadeTo(1, 255)})));
}

void previewExp(const Controls& screen, const FairyExperience& now, const FairyExperience& next) {
    showRate(screen.nodeOf("fairyExpNow"), now.rate());
    // A preview that reaches a higher level fills the bar, whatever its rate there.
    showRate(screen.nodeOf("fairyExpNext"), next.level > now.level ? 1 : next.rate());
}

void growExp(const Controls& screen, const FairyExperience& from, const FairyExperience& to,
             std::function<void()> done) {
    showRate(screen.nodeOf("fairyExpNext"), 0);
    Node& bar = screen.nodeOf("fairyExpNow");
    std::vector<Action*> steps;
    // Going from level 3 at 0.6 to level 7 at 0.2 grows by 0.4, drops to 0 and grows by 0.2.
    if (from.level == to.level)
        steps = {growth(bar, from.rate(), to.rate())};
    else
        steps = {growth(bar, from.rate(), 1), growth(bar, 1, 0), growth(bar, 0, to.rate())};  // shrinking takes no time
    steps.push_back(callFunction(std::move(done)));
    // A growth still running would scale the same bar against the new one.
    bar.stopAllActions();
    bar.runAction(sequence(std::move(steps)));
}

void DebugExpSpeed(double number) {
    // 100000 gives the default of 2 bars a second.
    speed->barsPerSecond = number / 50000;
    GameApi::showMessage(fillText("Set Exp Speed %s", {number}));
}
