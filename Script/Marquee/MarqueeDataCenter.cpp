/*
 * Collects announcements from two kinds of server messages and feeds them to the marquee layer.
 * The handlers turn each message into a MarqueeMessage and put it into a short queue; a pump
 * running ten times a second opens the layer if need be and hands over the oldest one when the
 * band can take it. The pump's handle also tells whether the whole is running.
 */
#include "Script/Marquee/MarqueeDataCenter.h"

#include <deque>
#include <utility>

#include "Script/GameUILayer.h"
#include "Script/Marquee/MarqueeMessage.h"
#include "Script/Marquee/MarqueeUILayer.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/engine/Scheduler.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr size_t kMaxMarqueeNum = 10;
constexpr int kBestFighterOpens = 1003, kBestFighterCloses = 1004;

struct MarqueeDataCenter {
    std::deque<MarqueeMessage> arrived;  // wait until the band is ready
    Handle pump = 0;                     // runs from login to logout
};
RunState<MarqueeDataCenter> center;

// Adds first and trims after: an eleventh announcement pushes out the oldest, whatever its
// priority.
void keep(MarqueeMessage message) {
    center->arrived.push_back(std::move(message));
    if (center->arrived.size() > kMaxMarqueeNum) center->arrived.pop_front();
}

void onMarquee(const Message& marquee) {
    keep(MarqueeMessage::announcement(marquee));
    const auto id = marquee.number("marquee_id");
    if (id == kBestFighterOpens || id == kBestFighterCloses) ShowBestFighterRankListBtn(id == kBestFighterOpens);
}

// One without content would occupy the band with an empty line.
void onAdvertising(const Message& advertising) {
    if (!advertising.messages("content").empty()) keep(MarqueeMessage::advertisement(advertising));
}

// The status is checked before anything leaves the queue, because ShowMarquee drops a message when
// there is no layer. One message moves per run.
void passOn() {
    openMarqueeUILayer();
    if (center->arrived.empty() || !checkMarqueeStatus()) return;
    ShowMarquee(std::move(center->arrived.front()));
    center->arrived.pop_front();
}
}  // namespace

bool initMarqueeData() {
    if (center->pump) return true;
    // The handlers stay registered after logout; at the next login addMsgCallBack finds them
    // listed and adds no second copy.
    addMsgCallBack("CSMaAdvertisingRsp", onAdvertising);
    addMsgCallBack("CSMarqueeRsp", onMarquee);
    center->pump = Scheduler::schedule([](float) { passOn(); }, 0.1f);
    return true;
}

// What arrives from now on waits for the next login.
void clearMarqueeData() {
    if (!center->pump) return;
    // Setting the handle to 0 lets the next login start a new pump.
    Scheduler::unschedule(std::exchange(center->pump, 0));
    center->arrived.clear();
}
