/*
 * Holds the announcements handed over by the data center and shows them one after another by
 * priority. Once a second the most important one goes to the band if that is past its first hold,
 * while the band itself is moved on ten times a second. The free functions reach the layer through
 * findScreen, so they can be called when it isn't there.
 */
#include "Script/Marquee/MarqueeUILayer.h"

#include <algorithm>
#include <optional>

#include "Script/Common/Screen.h"
#include "Script/Marquee/MarqueeLabel.h"
#include "Script/Marquee/MarqueeMessage.h"
#include "Script/UILayerRouter.h"

namespace {
class MarqueeUILayer : public Screen {
public:
    static const ScreenStyle style;
    bool isReady() const { return band_->isReadyForMarquee(); }
    void add(MarqueeMessage message) { waiting_.push_back(std::move(message)); }

private:
    void InitLayer() override {
        // Built in place, since the band's callbacks keep its address. isReady needs it, so
        // InitLayer must have run before.
        band_.emplace(picture("frameBG").getCurrentNode());
        every(1, [this] { showNext(); });
        every(0.1f, [this] { band_->update(); });
    }

    void showNext() {
        if (waiting_.empty() || !isReady()) return;
        auto next = std::ranges::max_element(waiting_, {}, &MarqueeMessage::priority);  // of equal ones the oldest
        // The message is still needed here, so it is erased afterwards.
        band_->setLabel(*next);
        waiting_.erase(next);
    }

    std::vector<MarqueeMessage> waiting_;  // in the order of arrival
    std::optional<MarqueeLabel> band_;
};

const ScreenStyle MarqueeUILayer::style{.layout = "MarqueeLayout"};
}  // namespace

// The screen is attached only after the host has shown its layer; if that fails, the next call
// tries again.
void openMarqueeUILayer() {
    if (!findScreen<MarqueeUILayer>() && showUILayerByTag(UITagTable::MarqueeUILayer, true))
        attachToLayout<MarqueeUILayer>();
}

bool checkMarqueeStatus() {
    auto marquee = findScreen<MarqueeUILayer>();
    return marquee && marquee->isReady();
}

void ShowMarquee(MarqueeMessage message) {
    if (auto marquee = findScreen<MarqueeUILayer>()) marquee->add(std::move(message));
}
