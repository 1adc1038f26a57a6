/*
 * Builds a tip under a hidden layer of the running scene, fills it line by line, and shows it when
 * addNodeDone is called. createTip comes first, since it closes the previous tip and makes the
 * body that later calls fill. Lines in the body and in the star panel go through addLine, which
 * also records them for lines and colorOf. Optional buttons hang on the same body, so they leave
 * with the layer.
 */
#include "host/services/TipMgr.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kDepth = 1000;      // over every screen
constexpr int kPriority = -1000;  // and before it

template <class Kind>
Kind* addControl(Node* parent, Kind* control, const std::string& name) {
    // The name is what setButton later searches for when it replaces a button.
    control->setName(name);
    if (parent) parent->addChild(control->getCurrentNode());
    return control;
}

void addIcon(Node* parent, Sprite* icon) {
    if (icon) addControl(parent, new Picture, "tipIcon")->setSprite(icon);
}
}  // namespace

TipMgr* TipMgr::Get() {
    static RunState<TipMgr> manager;
    return &manager.get();
}

void TipMgr::createTip(Sprite* icon, Point at, int) {
    close();
    Scene* scene = Display::getRunningScene();
    if (!scene) return;
    layer_ = Layer::create();
    // Hidden while it is being filled; until addNodeDone, isOpen is false and lines returns
    // nothing.
    layer_->setVisible(false);
    layer_->setTouchHandler(kPriority, false, [this](Point) {
        close();
        return false;
    });
    scene->addChild(layer_.get(), kDepth);
    body_ = addControl(layer_.get(), new Container, "tip")->getCurrentNode();
    body_->setPosition(at);
    addIcon(body_.get(), icon);
}

TipLine* TipMgr::addLine(Node* panel, const std::string& text, Color3 color, int size) {
    auto* line = new TipLine;
    line->addLabel(text, size, "", color);
    // Without a panel the caller still gets a line to append parts to, but it is neither attached
    // nor recorded.
    if (!panel) return line;
    panel->addChild(line);
    lines_.emplace_back(line);
    return line;
}

void TipMgr::add(const std::string& text, Color3 color, int size) { addPart(text, color, size); }

void TipMgr::add(Sprite* icon, const std::string& text, Color3 color, int size) {
    addIcon(body_.get(), icon);
    add(text, color, size);
}

TipLine* TipMgr::addPart(const std::string& text, Color3 color, int size) {
    return addLine(body_.get(), text, color, size);
}

void TipMgr::addPart(TipLine* line, const std::string& text, Color3 color, int size, bool) {
    if (line) line->addLabel(text, size, "", color);
}

void TipMgr::createStarTip() { starPanel_ = addControl(body_.get(), new Container, "tipStars")->getCurrentNode(); }

void TipMgr::addToStarLayer(const std::string& text, Color3 color, int size) {
    addLine(starPanel_.get(), text, color, size);
}

void TipMgr::setStarNum(int limit, int stars) {
    // A limit of 5 with 3 stars reads "3 of 5 stars".
    addToStarLayer(std::to_string(stars) + " of " + std::to_string(limit) + " stars", {}, 18);
}

void TipMgr::showEquipAwakeInfo() { logCall("showEquipAwakeInfo"); }

void TipMgr::addNodeDone() {
    if (layer_) layer_->setVisible(true);
}

void TipMgr::setButton(const std::string& name, std::function<void()> run, const std::string& text, bool shown) {
    if (!body_) return;
    // Walks a copy of the children, since removeFromParent changes the list being searched.
    for (Node* child : std::vector(body_->getChildren()))
        if (auto* earlier = dynamic_cast<Button*>(child->getCompanion()); earlier && earlier->name() == name)
            child->removeFromParent();
    // The old button is gone by now, so calling with shown false simply removes it.
    if (!shown) return;
    Button* button = addControl(body_.get(), new Button(text), name);
    // One step ahead of the layer's own handler (-1001 against -1000), so the button gets the
    // touch before the layer closes the tip.
    button->setTouchPriority(kPriority - 1);
    button->getMenuItem()->setTapHandler([this, run = std::move(run)](MenuItem*) {
        close();
        if (run) run();
    });
}

void TipMgr::close() {
    if (layer_) layer_->removeFromParent();
    lines_.clear();
}

std::vector<std::string> TipMgr::lines() const {
    std::vector<std::string> texts;
    if (!isOpen()) return texts;
    for (const Weak<TipLine>& line : lines_) {
        // The runs of a line are joined, so a line in several colours comes back as one string.
        std::string& text = texts.emplace_back();
        for (const HtmlNode::Run& run : line->runs()) text += run.text;
    }
    return texts;
}

Color3 TipMgr::colorOf(const std::string& part) const {
    if (!isOpen()) return {};
    for (const Weak<TipLine>& line : lines_)
        for (const HtmlNode::Run& run : line->runs())
            if (run.text == part) return run.color;
    return {};
}
