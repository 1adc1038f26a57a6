/*
 * Runs animations by handing time through a tree of actions. Each step gets the seconds to spend
 * and returns what it didn't use, or a negative number while it still runs, so a sequence or a
 * loop can pass the rest on within the same frame. Tweens do the gradual changes, and the
 * functions at the end differ mainly in what they read from the node at the start and set on it
 * later. Sequences and loops own the actions inside them and destroy them when they go.
 */
#include "host/engine/Action.h"

#include <cmath>
#include <numbers>

#include "host/engine/Node.h"
#include "runtime/Log.h"

namespace {

// Something that changes steadily from where the node is at the start.
class Tween : public Action {
public:
    using Progress = std::function<void(float)>;  // gets 0 to 1
    Tween(float seconds, std::function<Progress(Node&)> begin) : seconds_(seconds), begin_(std::move(begin)) {}

    float step(Node& node, float seconds) override {
        // The start values are read at the first step, not when the action is made, so a move
        // later in a sequence begins where the earlier ones left the node.
        if (!progress_) progress_ = begin_(node);
        elapsed_ += seconds;
        // The comparison comes first, so a tween of 0 seconds goes straight to 1 and never divides
        // by 0.
        float part = elapsed_ >= seconds_ ? 1 : elapsed_ / seconds_;
        progress_(curve_ ? curve_(part) : part);
        // A tween of 0.25 seconds that gets 0.75 in its first step returns 0.5 for whatever
        // follows it.
        return elapsed_ >= seconds_ ? elapsed_ - seconds_ : -1;
    }
    void restart() override {
        // Dropping the progress makes the next step call begin_ again, with the node as it is by
        // then. The curve stays.
        progress_ = nullptr;
        elapsed_ = 0;
    }
    void setCurve(std::function<float(float)> curve) { curve_ = std::move(curve); }

private:
    float seconds_, elapsed_ = 0;
    std::function<Progress(Node&)> begin_;
    Progress progress_;
    std::function<float(float)> curve_;
};

class Call : public Action {
public:
    explicit Call(std::function<void()> function) : function_(std::move(function)) {}
    float step(Node&, float seconds) override {
        guarded("action", function_);
        // The call takes no time, so all of it is left for the next action.
        return seconds;
    }
    void restart() override {}

private:
    std::function<void()> function_;
};

class Sequence : public Action {
public:
    explicit Sequence(std::vector<Action*> actions) : actions_(std::move(actions)) {
        // Null entries are dropped here, so the loops below need no check.
        std::erase(actions_, nullptr);
        for (Action* action : actions_) action->hold();
    }
    float step(Node& node, float seconds) override {
        // place_ outlives the call: the next frame goes on with the action that hadn't ended.
        for (; place_ < actions_.size(); ++place_) {
            seconds = actions_[place_]->step(node, seconds);
            if (seconds < 0 || isGone()) return -1;  // a call may have removed the node
        }
        return seconds;
    }
    void restart() override {
        place_ = 0;
        for (Action* action : actions_) action->restart();
    }

protected:
    void onGone() override {
        for (Action* action : actions_) action->destroy();
    }

private:
    std::vector<Action*> actions_;
    size_t place_ = 0;
};

class Forever : public Action {
public:
    explicit Forever(Action* action) : action_(action) { action_->hold(); }
    // Fits several rounds into one step: with rounds of 0.25 seconds and a step of 0.625, 0.375
    // and then 0.125 are left, and the third round stays under way.
    float step(Node& node, float seconds) override {
        while (!isGone()) {
            const float left = action_->step(node, seconds);
            if (left < 0) break;
            action_->restart();
            // Without this, a loop around nothing but calls would never leave the while, since no
            // time is used up.
            if (left >= seconds) break;  // a round that takes no time comes once a frame
            seconds = left;
        }
        return -1;
    }
    void restart() override { action_->restart(); }

protected:
    void onGone() override { action_->destroy(); }

private:
    Action* action_;
};

// Only tweens take a curve; another action, or null, comes back as it was.
Action* eased(Action* action, std::function<float(float)> curve) {
    if (auto* tween = dynamic_cast<Tween*>(action)) tween->setCurve(std::move(curve));
    return action;
}

float between(float from, float to, float part) { return from + (to - from) * part; }

}  // namespace

Action* delay(float seconds) {
    return new Tween(seconds, [](Node&) { return [](float) {}; });
}

Action* moveTo(float seconds, Point to) {
    return new Tween(seconds, [to](Node& node) {
        return [&node, from = node.getPosition(), to](float part) {
            node.setPosition({between(from.x, to.x, part), between(from.y, to.y, part)});
        };
    });
}

Action* scaleTo(float seconds, float x, float y) {
    return new Tween(seconds, [=](Node& node) {
        return [&node, fromX = node.getScaleX(), fromY = node.getScaleY(), x, y](float part) {
            node.setScale(between(fromX, x, part), between(fromY, y, part));
        };
    });
}

// The turn is relative to the angle at the start, so each round of a loop goes on from where the
// last one ended.
Action* rotateBy(float seconds, float degrees) {
    return new Tween(seconds, [=](Node& node) {
        return [&node, from = node.getRotation(), degrees](float part) { node.setRotation(from + degrees * part); };
    });
}

Action* flip(float seconds, float, float) { return delay(seconds); }

Action* fadeTo(float seconds, int opacity) {
    return new Tween(seconds, [=](Node& node) {
        return [&node, from = static_cast<float>(node.getOpacity()), to = static_cast<float>(opacity)](float part) {
            node.setOpacity(static_cast<int>(std::lround(between(from, to, part))));
        };
    });
}

Action* blink(float seconds, int times) {
    return new Tween(seconds, [=](Node& node) {
        return [&node, times](float part) {
            // Each blink is hidden in its first half and visible in its second: with 2 blinks the
            // node is hidden from 0 to 0.25 and from 0.5 to 0.75. At 1 the remainder is 0 again,
            // which would hide it, hence the separate test.
            node.setVisible(part >= 1 || std::fmod(part * static_cast<float>(times), 1.0f) >= 0.5f);
        };
    });
}

Action* callFunction(std::function<void()> function) { return new Call(std::move(function)); }
Action* sequence(std::vector<Action*> actions) { return new Sequence(std::move(actions)); }
Action* repeatForever(Action* action) { return action ? new Forever(action) : nullptr; }

Action* easeOut(Action* action, float rate) {
    // With a rate of 2, a quarter of the time already gives half of the way.
    return eased(action, [rate](float part) { return std::pow(part, 1 / rate); });
}

Action* easeSineInOut(Action* action) {
    return eased(action, [](float part) { return (1 - std::cos(std::numbers::pi_v<float> * part)) / 2; });
}
