/*
 * Moves the band through its stages. setLabel starts the first hold, an action's callback marks
 * each stage as over, and update, called regularly, starts the next one, until the band is closed
 * and hidden. A new text may cut in at any stage but the first hold.
 */
#include "Script/Marquee/MarqueeLabel.h"

#include "Script/Marquee/MarqueeMessage.h"
#include "host/engine/Action.h"

namespace {
constexpr float kOpening = 0.2f, kHold = 2, kClosing = 0.5f;  // seconds
constexpr float kClosedHeight = 0.1f;
}  // namespace

MarqueeLabel::MarqueeLabel(Node* band) : band_(band), scale_(band->getScaleX()) { band_->setVisible(false); }

void MarqueeLabel::setLabel(const MarqueeMessage& message) {
    // Must be read before stop(), which resets the status to idle. In the other stages the band
    // has its full height, and the text is simply exchanged.
    const bool opens = status_ == Status::idle || status_ == Status::closing || status_ == Status::closed;
    stop();
    Node* text = message.createNode();
    text_ = text;
    band_->setVisible(true);
    band_->addChild(text);
    const Size band = band_->getContentSize();
    text->setPosition({(band.width - text->getContentSize().width) / 2, band.height / 2});
    if (opens) {
        band_->setScale(scale_, 0);
        band_->runAction(scaleTo(kOpening, scale_, scale_));
    }
    // The hold of 2 seconds includes the 0.2 of the opening, so the band is fully open before the
    // next text may come.
    pass(Status::firstHold, text, delay(kHold), Status::firstHoldOver);
}

void MarqueeLabel::update() {
    if (status_ == Status::firstHoldOver)
        pass(Status::secondHold, text_.get(), delay(kHold), Status::secondHoldOver);
    else if (status_ == Status::secondHoldOver)
        pass(Status::closing, band_, scaleTo(kClosing, scale_, scale_ * kClosedHeight), Status::closed);
    else if (status_ == Status::closed)
        stop();
}

// The action runs on the text or on the band; stop() removes the one and ends the actions of the
// other. The callback keeps this, so the object must stay where it was built.
void MarqueeLabel::pass(Status during, Node* node, Action* action, Status after) {
    status_ = during;
    node->runAction(sequence({action, callFunction([this, after] { status_ = after; })}));
}

void MarqueeLabel::stop() {
    if (text_) text_->removeFromParent();
    status_ = Status::idle;
    band_->stopAllActions();
    band_->setVisible(false);
}
