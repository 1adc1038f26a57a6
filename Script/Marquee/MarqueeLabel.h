// The band on which one announcement at a time is shown: it opens, holds the text for two times two seconds, and
// closes, unless the next announcement takes its place after the first two.
#pragma once
#include "host/engine/Node.h"

struct MarqueeMessage;

class MarqueeLabel {
public:
    explicit MarqueeLabel(Node* band);  // which lives longer
    bool isReadyForMarquee() const { return status_ != Status::firstHold; }
    void setLabel(const MarqueeMessage& message);
    void update();  // ten times a second

private:
    enum class Status { idle, firstHold, firstHoldOver, secondHold, secondHoldOver, closing, closed };
    void pass(Status during, Node* node, Action* action, Status after);
    void stop();

    Node* band_;
    Weak<Node> text_;
    float scale_;
    Status status_ = Status::idle;
};
