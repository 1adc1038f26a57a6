/*
 * Holds the tree of nodes, steps their actions, offers touches to layers and keeps the running
 * scene. Children are stored from back to front, and drawing order, touch order and removal all
 * build on that. Removal goes through onGone, which unhooks a node from its parent and then takes
 * down all that belongs to it. Handlers and actions may change the tree while it is being worked
 * on, so loops that call them run over copies or lists taken out beforehand.
 */
#include "host/engine/Node.h"

#include <algorithm>
#include <utility>

#include "host/engine/Action.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<Weak<Node>>> actingNodes;

// Visits what is to be seen below a node, from the back to the front.
template <class Visit>
void drawn(Node* node, const Visit& visit) {
    // A hidden node hides all below it, so its children aren't visited either.
    if (!node->isVisible()) return;
    visit(node);
    for (Node* child : node->getChildren()) drawn(child, visit);
}

// Children mostly go from the last to the first, so the search begins at the end.
void takeOut(std::vector<Node*>& children, const Node* child) {
    // The base of a reverse iterator lies one place behind its element, hence the next. The child
    // must be in the list.
    children.erase(std::next(std::find(children.rbegin(), children.rend(), child)).base());
}
}  // namespace

Node* Node::create() { return new Node; }

void Node::addChild(Node* child, int z, int tag) {
    if (!child || child->isGone() || isGone()) return;
    for (Node* node = this; node; node = node->parent_)
        if (node == child) return;  // it can't stand in itself
    // Moving to another parent only unhooks the child; its actions and its own children stay.
    if (child->parent_) takeOut(child->parent_->children_, child);
    child->hold();
    child->parent_ = this;
    child->z_ = z;
    if (tag != -1) child->tag_ = tag;
    // The place is behind all children of equal z: among z 0, 0, 5 a new 0 goes to index 2. This
    // keeps the list sorted, which the search needs.
    auto place = std::ranges::upper_bound(children_, z, {}, [](Node* other) { return other->z_; });
    children_.insert(place, child);
}

Node* Node::getChildByTag(int tag) const {
    auto child = std::ranges::find(children_, tag, &Node::getTag);
    return child == children_.end() ? nullptr : *child;
}

void Node::removeChildByTag(int tag) {
    if (Node* child = getChildByTag(tag)) child->removeFromParent();
}

// The loop ends because each child takes itself out of the list in its onGone.
void Node::removeAllChildren() {
    while (!children_.empty()) children_.back()->removeFromParent();
}

// Climbs to the root, applying anchor, scale and position at each node. For a node at x 100, 40
// wide, with anchor 0.5 and scale 2, local x 0 becomes 100 + (0 - 20) * 2 = 60.
Point Node::toScreen(Point local) const {
    for (const Node* node = this; node; node = node->parent_) {
        local.x = node->position_.x + (local.x - node->anchor_.x * node->size_.width) * node->scale_.x;
        local.y = node->position_.y + (local.y - node->anchor_.y * node->size_.height) * node->scale_.y;
    }
    return local;
}

void Node::runAction(Action* action) {
    if (!action || isGone()) return;
    action->hold();
    actions_.push_back(action);
    // The flag keeps a node from being listed twice, which would step its actions twice a frame.
    if (!std::exchange(acting_, true)) actingNodes->push_back(this);
}

void Node::stopAllActions() {
    for (Action* action : std::exchange(actions_, {})) action->destroy();
}

void Node::stepActions(float seconds) {
    // The list is emptied first and nodes that still act are put back. A node that begins to act
    // meanwhile lands in the new list and has its first step next time.
    for (const Weak<Node>& acting : std::exchange(*actingNodes, {})) {
        Node* node = acting.get();
        if (!node) continue;
        // An action may add others, stop them all or remove the node.
        for (Action* action : std::vector(node->actions_)) {
            // An action stopped by an earlier one in this round is still in the copy and must be
            // skipped.
            if (action->isGone() || action->step(*node, seconds) < 0) continue;
            std::erase(node->actions_, action);
            action->destroy();
        }
        node->acting_ = !node->actions_.empty();
        if (node->acting_) actingNodes->push_back(node);
    }
}

void Node::setCompanion(Object* companion) {
    companion->hold();
    companion_ = companion;
}

// The order matters: layer handlers run while the children still stand, and the companion goes
// last.
void Node::onGone() {
    if (parent_) takeOut(std::exchange(parent_, nullptr)->children_, this);
    stopAllActions();
    beforeChildrenGo();
    removeAllChildren();
    if (companion_) companion_->destroy();
}

Layer::Layer() {
    setContentSize(Display::getVisibleSize());
    setAnchor({0, 0});
}

Layer* Layer::create() { return new Layer; }
Layer* Layer::createColor(Color4) { return create(); }

void Layer::addDestructorHandler(std::function<void()> handler) {
    if (!isGone()) destructorHandlers_.push_back(std::move(handler));
}

void Layer::beforeChildrenGo() {
    // Taking the list out first means that no handler can run a second time.
    for (const auto& handler : std::exchange(destructorHandlers_, {})) guarded("layer removed", handler);
}

void Layer::setTouchHandler(int priority, bool swallow, std::function<bool(Point)> onBegan) {
    touch_ = Touch{priority, swallow, std::move(onBegan)};
}

bool Layer::touchIsTaken(Point point, const Node* control, int priority) {
    std::vector<Layer*> earlier;  // those that get the touch before the control
    bool inFront = false;         // of the control
    auto collect = [&](Node* node) {
        // Nodes are visited from back to front, so all that come after the control, its own
        // children included, lie in front of it.
        inFront = inFront || node == control;
        auto* layer = dynamic_cast<Layer*>(node);
        if (!layer || !layer->touch_) return;
        if (layer->touch_->priority < priority || (layer->touch_->priority == priority && inFront))
            earlier.push_back(layer);
    };
    if (Scene* scene = Display::getRunningScene()) drawn(scene, collect);
    // Reversing puts the front layers first, and the stable sort keeps that order among equal
    // priorities.
    std::ranges::reverse(earlier);
    std::ranges::stable_sort(earlier, {}, [](Layer* layer) { return layer->touch_->priority; });
    for (Layer* layer : earlier) {
        // The handler of an earlier layer may have removed this one.
        if (layer->isGone()) continue;
        const Touch touch = *layer->touch_;  // the handler may set another
        bool claimed = true;
        if (touch.onBegan) guarded("touch", [&] { claimed = touch.onBegan(point); });
        // A layer that claims without swallowing lets the touch go on to the next.
        if (claimed && touch.swallow) return true;
    }
    return false;
}

Scene* Scene::create() { return new Scene; }

namespace {
struct Running {
    Weak<Scene> scene;
    ~Running() {
        if (scene) scene->destroy();
    }
};
RunState<Running> running;
}  // namespace

Scene* Display::getRunningScene() { return running->scene.get(); }

void Display::runScene(Scene* scene) {
    // The old scene goes before the new one is entered. A null scene leaves none running.
    if (Scene* before = getRunningScene()) before->destroy();
    if (scene) scene->hold();
    running->scene = scene;
}
