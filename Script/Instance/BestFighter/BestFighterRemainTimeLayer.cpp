/*
 * Shows the matches left today out of the daily number, in an overlay over the battle arena. The
 * count is kept apart from the overlay, so it can be set or lowered while that is closed. Setting
 * it draws nothing; the opening and the refresh put it on the screen.
 */
#include "Script/Instance/BestFighter/BestFighterRemainTimeLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "host/services/TimeManager.h"

namespace {
RunState<int64_t> lastTimes;  // outlives the overlay, and a logout

class BestFighterRemainTimeLayer : public Screen {
public:
    static const ScreenStyle style;

    void refreshLayer() {
        Label& text = label("remainText");
        text.setString(localized("M_PVAI_LASTTIME") + fillText("%d/%d", {*lastTimes, kBestFighterMatchesADay}));
        text.setColor({255, 30, 0});
    }

private:
    void InitLayer() override { refreshLayer(); }
    void onClosed(CloseWay) override { TimeManager::Get()->stopTimer(TIMER_BESTFIGHTER_REMAIN); }
};

const ScreenStyle BestFighterRemainTimeLayer::style{.tag = UITagTable::BestFighterRemainTimeLayer,
                                                    .file = "BestFighterRemainTimeUI",
                                                    .layout = "BestFighterRemainTimeUI",
                                                    .closesOn = ClosesOn::nothing};

const Route route{UITagTable::BestFighterRemainTimeLayer, [] { openScreen<BestFighterRemainTimeLayer>(); }};
}  // namespace

// Negative counts become 0, so using a match at 0 leaves 0. There is no upper limit here: 20 would
// show as 20/15.
void setBestFighterMatchesLeft(int64_t matches) { *lastTimes = std::max<int64_t>(matches, 0); }
void useBestFighterMatch() { setBestFighterMatchesLeft(*lastTimes - 1); }

void openBestFighterRemainTimeLayer(int64_t matchesLeft) {
    // The count must be set first, because a new overlay draws it while opening.
    setBestFighterMatchesLeft(matchesLeft);
    openScreen<BestFighterRemainTimeLayer>();
}

void refreshBestFighterRemainTimeLayer() {
    if (auto overlay = openScreen<BestFighterRemainTimeLayer>()) overlay->refreshLayer();
}

void closeBestFighterRemainTimeLayer() { closeScreen<BestFighterRemainTimeLayer>(); }
