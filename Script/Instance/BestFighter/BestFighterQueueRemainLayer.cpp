/*
 * Shows how long the player still waits in the arena's queue. The join result and start time are
 * kept outside the screen, so setBestFighterQueue() can store them before the overlay exists. It
 * must be called before the refresh, which only displays what is stored.
 */
#include "Script/Instance/BestFighter/BestFighterQueueRemainLayer.h"

#include "Script/Common/Kit.h"

namespace {
struct Queue {
    JoinResult joinRet = JoinResult::failed;
    int64_t endTime = 0;  // when the battle starts
};
RunState<Queue> queue;  // the result outlives the overlay, and a logout

class BestFighterQueueRemainLayer : public Screen {
public:
    static const ScreenStyle style;

    void RefreshLayer() {
        // A match that has been found leaves the overlay as it stands. Of the other results, only
        // queued shows a time; the rest show the unopened text.
        if (queue->joinRet == JoinResult::matched) return;
        const bool waiting = queue->joinRet == JoinResult::queued;
        setVisible("unopenText", !waiting);
        setVisible("timeText", waiting);
        setVisible("queueBG", true);
        if (!waiting) return;
        // Puts the time up directly, before the countdown takes over.
        showWait(minus(queue->endTime, serverTime()));
        countdown(TIMER_BESTFIGHTER_QUEUE_REMAIN, queue->endTime, [this](int remaining) { showWait(remaining); });
    }

private:
    void InitLayer() override { RefreshLayer(); }
    // Only the time is forgotten. If the overlay opens again with queued still stored, the wait
    // comes out negative and the time stays blank.
    void onClosed(CloseWay) override { queue->endTime = 0; }

    void showWait(int64_t seconds) { label("timeNum").setString(seconds > 0 ? durationText(seconds) : ""); }
};

const ScreenStyle BestFighterQueueRemainLayer::style{.tag = UITagTable::BestFighterQueueRemainLayer,
                                                     .file = "BestFighterQueueRemainUI",
                                                     .layout = "BestFighterQueueRemainUI",
                                                     .closesOn = ClosesOn::nothing};

const Route route{UITagTable::BestFighterQueueRemainLayer, [] { openScreen<BestFighterQueueRemainLayer>(); }};
}  // namespace

void setBestFighterQueue(JoinResult joinRet, int64_t endTime) { *queue = {joinRet, endTime}; }

// Goes through openScreen and not findScreen, so a refresh can also bring the overlay up.
void refreshBestFighterQueueRemainLayer() {
    if (auto overlay = openScreen<BestFighterQueueRemainLayer>()) overlay->RefreshLayer();
}

void closeBestFighterQueueRemainLayer() { closeScreen<BestFighterQueueRemainLayer>(); }
