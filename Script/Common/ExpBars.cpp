/*
 * Shows current and possible experience as two bars and animates the gain. setUp gives them their
 * frames and starts the blinking, preview and clearPreview set widths at once, and grow stretches
 * the current bar over time. The vertical scale stands for a full bar throughout, so no step may
 * change it.
 */
#include "Script/Common/ExpBars.h"

#include <algorithm>

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "host/engine/Action.h"

namespace {
constexpr double kLongestWay = 4;  // in bar widths; no reply may keep the player waiting for more

void showRate(Picture& bar, double rate) {
    if (rate >= 0) showBar(bar, rate, 1);
}
}  // namespace

void ExpBars::setUp(double nowRate, double nextRate) const {
    now_.setSprite(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_LU_EXPERIENCE2"));
    next_.setSprite(frameOf(KUI_BIN, "map_ui_FRAME_FAIRY_LU_EXPERIENCE1"));
    showRate(now_, nowRate);
    showRate(next_, nextRate);
    next_.getCurrentNode()->runAction(repeatForever(sequence({fadeTo(1, 0), fadeTo(1, 255)})));
}

void ExpBars::preview(LevelProgress now, LevelProgress next) const {
    showRate(now_, now.rate);
    // A higher level shows as a full bar, whatever its rate.
    showRate(next_, next.level > now.level ? 1 : next.rate);
}

void ExpBars::clearPreview() const { showRate(next_, 0); }

void ExpBars::grow(LevelProgress from, LevelProgress to, std::function<void()> done, double speed) const {
    Node& bar = *now_.getCurrentNode();
    const auto move = [speed, full = bar.getScaleY()](double fromRate, double toRate) {
        const double way = std::clamp(toRate - fromRate, 0.0, kLongestWay);  // shrinking takes no time
        // From 0.5 to 1 at speed 2 and UI scale 1 takes 0.25 seconds.
        const double seconds = speed > 0 ? way * uiScale() / speed : 0;
        return scaleTo(static_cast<float>(seconds), static_cast<float>(toRate) * full, full);
    };
    // On a change of level the bar fills, drops to empty at once, since move(1, 0) has no way to
    // go, and then grows to the new rate.
    Action* growth = from.level == to.level ? move(from.rate, to.rate)
                                            : sequence({move(from.rate, 1), move(1, 0), move(0, to.rate)});
    // A growth still under way is cut off here, and its done is not called.
    bar.stopAllActions();
    bar.runAction(sequence({growth, callFunction(std::move(done))}));
}
