// Controls: what layouts are made of.
#pragma once
#include <functional>
#include <string>

#include "host/engine/Node.h"

// A control stands for a node of its own and goes with it. Each kind can also be made without a layout.
class Control : public Object {
public:
    void setVisible(bool visible) { node_->setVisible(visible); }
    bool isVisible() const { return node_->isVisible(); }  // own flag, as set last
    Node* getCurrentNode() const { return node_; }         // position, size, scale, anchor, own children

    // ---- only in the stand-in

    const std::string& name() const { return name_; }  // by which it is found
    void setName(std::string name) { name_ = std::move(name); }
    virtual std::string describe() const = 0;  // what a player sees

protected:
    explicit Control(Node* node = Node::create()) : node_(node) { node_->setCompanion(this); }

private:
    Node* node_;
    std::string name_;
};

// Shows and hides a group of controls.
class Container : public Control {
public:
    std::string describe() const override { return "container"; }
};

class Label : public Control {
public:
    void setString(std::string text) { text_ = std::move(text); }
    void setColor(Color3 color) { color_ = color; }  // of all its characters

    // ---- only in the stand-in

    const std::string& text() const { return text_; }
    Color3 color() const { return color_; }
    std::string describe() const override;

private:
    std::string text_;
    Color3 color_;
};

class Picture : public Control {
public:
    void setSprite(Sprite* sprite);                  // null clears the picture
    void addExtraPic(Sprite* sprite, Point offset);  // laid over the picture

    // ---- only in the stand-in

    Sprite* sprite() const { return sprite_.get(); }
    std::string describe() const override;

private:
    Weak<Sprite> sprite_;
};

class EditBox : public Control {
public:
    explicit EditBox(bool secret = false) : secret_(secret) {}
    std::string getString() const { return text_; }  // exactly as typed
    void setString(std::string text) { text_ = std::move(text); }
    void closeKeyboard();

    // ---- only in the stand-in

    std::string describe() const override;  // never tells a password

private:
    std::string text_;
    bool secret_;
};

class Menu : public Node {
public:
    Point getTouchPoint() const { return touchPoint_; }  // screen point of the last tap, where item tips open

    // ---- only in the stand-in

    static Menu* create() { return new Menu; }

private:
    friend class MenuItem;
    Point touchPoint_;
};

class MenuItem : public Node {
public:
    // Replaces the earlier handler; null unbinds.
    void setTapHandler(std::function<void(MenuItem* sender)> handler) { handler_ = std::move(handler); }
    Menu* getMenuNode() const { return dynamic_cast<Menu*>(getParent()); }
    void setMenuItemDispalyState(int state) { state_ = state; }  // look only: 1 dark, 2 normal, 3 the disabled picture

    // ---- only in the stand-in

    static MenuItem* create() { return new MenuItem; }
    int displayState() const { return state_; }
    bool isBound() const { return handler_ != nullptr; }
    void tap(const std::string& what);  // as a finger does; `what` names the control in the log

protected:
    MenuItem() = default;

private:
    std::function<void(MenuItem*)> handler_;
    int state_ = 2;
};

class Button : public Control {
public:
    explicit Button(std::string text = "");
    MenuItem* getMenuItem() const { return item_; }  // carries the tag and the tap handler
    Menu* getMenuNode() const { return item_->getMenuNode(); }
    Node* getAnimationNode() const { return item_; }           // what flips, moves and beats; takes effects
    void setEnabled(bool enabled) { enabled_ = enabled; }      // a disabled button ignores taps
    void setSelected(bool selected) { selected_ = selected; }  // look only
    void setImages(Sprite* normal, Sprite* pressed);
    void setDisabledImage(Sprite* disabled);  // shown in display state 3
    void setIconSprite(Sprite* icon);         // null clears the icon
    // Count or caption, its place counted from the centre; "" clears.
    void setTextLabel(std::string text, int size, Color3 color, const std::string& font, Point offset, Point anchor);
    void showTipIcon(Point = {1, 1}) { tip_ = true; }  // a badge; the point in half sizes from the centre
    void hideTipIcon() { tip_ = false; }
    void ShowRotateEffect() { rotating_ = true; }
    void HideRotateEffect() { rotating_ = false; }
    Size getButtonSize() const { return getCurrentNode()->getContentSize(); }  // unscaled
    Point getWorldPosition() const;                                            // screen point of the centre

    // ---- only in the stand-in

    bool isEnabled() const { return enabled_; }
    bool isSelected() const { return selected_; }
    Sprite* icon() const { return icon_.get(); }
    bool isDrawnWith(const Sprite* sprite) const;  // its icon, or the picture of one of its states
    const std::string& text() const { return text_; }
    int touchPriority() const { return priority_; }
    void setTouchPriority(int priority) { priority_ = priority; }
    void setHostHandler(std::function<void()> handler) { hostHandler_ = std::move(handler); }  // runs after the logic's
    void tap();  // as a finger does; a disabled one ignores it
    std::string describe() const override;

protected:
    Button(MenuItem* item, std::string text);
    virtual const char* kind() const { return "button"; }
    virtual void beforeTap() {}

private:
    MenuItem* item_;
    Weak<Sprite> normal_, pressed_, disabledImage_, icon_;
    std::string text_;
    std::function<void()> hostHandler_;
    int priority_ = -128;
    bool enabled_ = true, selected_ = false, tip_ = false, rotating_ = false;
};

// A tap flips its look, then runs the handler.
class Toggle : public Button {
public:
    using Button::Button;

protected:
    const char* kind() const override { return "toggle"; }
    void beforeTap() override { setSelected(!isSelected()); }
};

// ---- only in the stand-in

// Puts a sprite in the place of another; null leaves the place empty.
void replaceSprite(Weak<Sprite>& old, Sprite* sprite, Node* holder, int z = 0);
