/*
 * Swaps the sprites of controls, describes controls as text and plays taps. A tap on an enabled
 * button runs beforeTap, then the logic's handler on the menu item, then the host's own handler.
 * Sprites hang in the node tree while controls keep only weak references, so a swap has to update
 * both.
 */
#include "host/ui/Control.h"

#include <cmath>

#include "runtime/Log.h"

namespace {
std::string quoted(const std::string& text) {
    std::string line = text;
    // The search goes on behind the inserted backslash, so each line break becomes two visible
    // characters and the description stays on one line.
    for (size_t at = 0; (at = line.find('\n', at)) != std::string::npos; ++at) line.replace(at, 1, "\\n");
    return '"' + line + '"';
}
}  // namespace

void replaceSprite(Weak<Sprite>& old, Sprite* sprite, Node* holder, int z) {
    // Without this, setting the same sprite again would take it off its parent before adding it
    // back.
    if (old.get() == sprite) return;
    if (old) old->removeFromParent();
    old = sprite;
    holder->addChild(sprite, z);
}

std::string Label::describe() const { return "label " + quoted(text_); }

void Picture::setSprite(Sprite* sprite) { replaceSprite(sprite_, sprite, getCurrentNode()); }

void Picture::addExtraPic(Sprite* sprite, Point offset) {
    if (sprite) sprite->setPosition(offset);
    getCurrentNode()->addChild(sprite);
}

// A bar shows its value by its width, or by its height when it stands on its lower edge.
std::string Picture::describe() const {
    // Dividing one scale by the other cancels a UI scale common to both. With the anchor at the
    // middle of the lower edge, scales 0.8 and 0.2 give "25% high"; with another anchor, 0.4 and
    // 0.8 give "50% wide". The tests for 0 keep the divisor valid.
    std::string line = "picture";
    if (sprite_) line += ' ' + sprite_->picture();
    const float width = getCurrentNode()->getScaleX(), height = getCurrentNode()->getScaleY();
    if (getCurrentNode()->getAnchor() == Point{0.5f, 0} && width != 0)
        line += " (" + std::to_string(std::lround(100 * height / width)) + "% high)";
    else if (width != height && height != 0)
        line += " (" + std::to_string(std::lround(100 * width / height)) + "% wide)";
    return line;
}

std::string EditBox::describe() const {
    if (secret_) return text_.empty() ? "password" : "password (typed)";
    return "edit " + quoted(text_);
}

// No finger gives a position here, so the menu's centre, in screen coordinates, becomes the touch
// point. It is set before the handler runs, which may read it.
void MenuItem::tap(const std::string& what) {
    if (Menu* menu = getMenuNode())
        menu->touchPoint_ = menu->toScreen({menu->getContentSize().width / 2, menu->getContentSize().height / 2});
    const auto handler = handler_;  // it may bind another
    guarded("tap " + what, handler, this);
}

Button::Button(std::string text) : Button(MenuItem::create(), std::move(text)) {}

// The control's own node is the menu and the item is its child; getMenuNode relies on that parent.
Button::Button(MenuItem* item, std::string text) : Control(Menu::create()), item_(item), text_(std::move(text)) {
    getCurrentNode()->addChild(item_);
}

void Button::setImages(Sprite* normal, Sprite* pressed) {
    // Depth -1 keeps the button's pictures behind its icon, which is added at 0.
    replaceSprite(normal_, normal, getAnimationNode(), -1);
    replaceSprite(pressed_, pressed, getAnimationNode(), -1);
}

void Button::setDisabledImage(Sprite* disabled) { replaceSprite(disabledImage_, disabled, getAnimationNode(), -1); }
void Button::setIconSprite(Sprite* icon) { replaceSprite(icon_, icon, getAnimationNode()); }

bool Button::isDrawnWith(const Sprite* sprite) const {
    return sprite == normal_.get() || sprite == pressed_.get() || sprite == disabledImage_.get() || sprite == icon();
}

// Only the text is kept; the other arguments have no effect here.
void Button::setTextLabel(std::string text, int, Color3, const std::string&, Point, Point) { text_ = std::move(text); }

Point Button::getWorldPosition() const {
    Size size = getButtonSize();
    return getCurrentNode()->toScreen({size.width / 2, size.height / 2});
}

void Button::tap() {
    if (!enabled_) return;
    // Comes before the handlers, so that a toggle's handler already sees the new selection.
    beforeTap();
    if (!item_->isBound() && !hostHandler_) hostLog("nothing is bound to this button");
    item_->tap(name());
    // Read after the logic's handler has run, so a host handler set during that call is the one
    // used.
    const auto handler = hostHandler_;
    guarded("after tap " + name(), handler);
}

std::string Button::describe() const {
    std::string line = kind();
    if (!text_.empty()) line += ' ' + quoted(text_);
    if (icon_) line += " icon " + icon_->picture();
    if (selected_) line += " (selected)";
    if (!enabled_) line += " (disabled)";
    if (tip_) line += " (tip)";
    if (rotating_) line += " (rotating)";
    return line;
}

void EditBox::closeKeyboard() { logCall("closeKeyboard"); }
