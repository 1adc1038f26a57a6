// Controls: what layouts are made of.
#pragma once
#include <functional>
#include <string>

#include "host/engine/Node.h"

// A control stands for a node of its own and goes with it.
class Control : public Object {
public:
    void setVisible(bool visible) { node_->setVisible(visible); }
    bool isVisible() const { return node_->isVisible(); }  // own flag, as set last
    Node* getCurrentNode() const { return node_; }         // position, size, scale, anchor, own children

    // For whoever drives the stand-in: by which name it is found, and what a player would see.
    const std::string& name() const { return name_; }
    void setName(std::string name) { name_ = std::move(name); }
    virtual std::string describe() const = 0;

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
    const std::string& text() const { return text_; }
    Color3 color() const { return color_; }
    std::string describe() const override;

private:
    std::string text_;
    Color3 color_;
};

class Picture : public Control {
public:
    void setSprite(Sprite* sprite);  // null clears the picture
    void addExtraPic(Sprite* sprite, Point offset);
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
    void closeKeyboard() {}
    std::string describe() const override;  // never tells a password

private:
    std::string text_;
    bool secret_;
};

class Menu : public Node {
public:
    static Menu* create() { return new Menu; }
    Point getTouchPoint() const { return touchPoint_; }  // screen point of the last tap, where item tips open

private:
    friend class MenuItem;
    Point touchPoint_;
};

class MenuItem : public Node {
public:
    static MenuItem* create() { return new MenuItem; }
    void setTapHandler(std::function<void(MenuItem*)> handler) {
        handler_ = std::move(handler);
    }  // replaces the earlier one; null unbinds
    Menu* getMenuNode() const { return dynamic_cast<Menu*>(getParent()); }
    void setMenuItemDispalyState(int state) { state_ = state; }  // look only: 1 dark, 2 normal, 3 the disabled picture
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
    Node* getAnimationNode() const { return item_; }       // what flips, moves and beats; takes effects
    void setEnabled(bool enabled) { enabled_ = enabled; }  // a disabled button ignores taps
    bool isEnabled() const { return enabled_; }
    void setSelected(bool selected) { selected_ = selected; }  // look only
    bool isSelected() const { return selected_; }
    void setImages(Sprite* normal, Sprite* pressed);
    void setDisabledImage(Sprite* disabled);  // shown in display state 3
    void setIconSprite(Sprite* icon);         // null clears the icon
    Sprite* icon() const { return icon_.get(); }
    void setTextLabel(std::string text, int size, Color3 color, const std::string& font, Point offset, Point anchor);
    const std::string& text() const { return text_; }
    void showTipIcon(Point at = {1, 1}) { tipAt_ = at, tip_ = true; }
    void hideTipIcon() { tip_ = false; }
    bool hasTipIcon() const { return tip_; }
    void ShowRotateEffect() { rotates_ = true; }
    void HideRotateEffect() { rotates_ = false; }
    Size getButtonSize() const { return getCurrentNode()->getContentSize(); }  // unscaled
    Point getWorldPosition() const;                                            // screen point of the centre

    int touchPriority() const { return priority_; }
    void setTouchPriority(int priority) { priority_ = priority; }
    void tap();  // as a finger does; a disabled one ignores it
    std::string describe() const override;

protected:
    Button(MenuItem* item, std::string text);
    virtual const char* kind() const { return "button"; }
    virtual void beforeTap() {}

private:
    MenuItem* item_;
    Weak<Sprite> icon_;
    std::string text_;
    Point tipAt_;
    int priority_ = -128;
    bool enabled_ = true, selected_ = false, tip_ = false, rotates_ = false;
};

// A tap flips its look, then runs the handler.
class Toggle : public Button {
public:
    using Button::Button;

protected:
    const char* kind() const override { return "toggle"; }
    void beforeTap() override { setSelected(!isSelected()); }
};

// Room that a text takes; the stand-in measures with a letter half as wide as it is high. `width` 0: no wrapping.
Size sizeOfText(const std::string& text, int fontSize, float width = 0);
