// The scene graph.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "host/engine/Basics.h"
#include "runtime/Object.h"

class Action;

// A node belongs to its parent and goes with it. One that no one has added to a parent when the frame ends goes too.
class Node : public Object {
public:
    static Node* create();

    // Higher z in front; equal z: later in front. Nothing happens with a null child or when either node is gone.
    void addChild(Node* child, int z = 0, int tag = -1);
    Node* getChildByTag(int tag) const;  // direct child or null
    void removeChildByTag(int tag);      // harmless when no child has the tag
    void removeAllChildren();
    void removeFromParent() { destroy(); }  // destroys the node, its children and their actions at once
    Node* getParent() const { return parent_; }

    int getTag() const { return tag_; }
    void setTag(int tag) { tag_ = tag; }
    Point getPosition() const { return position_; }  // of the anchor, in the parent
    void setPosition(Point position) { position_ = position; }
    Point getAnchor() const { return anchor_; }
    void setAnchor(Point anchor) { anchor_ = anchor; }
    Size getContentSize() const { return size_; }  // unscaled
    void setContentSize(Size size) { size_ = size; }
    float getScaleX() const { return scale_.x; }
    float getScaleY() const { return scale_.y; }
    void setScale(float x, float y) { scale_ = {x, y}; }
    bool isVisible() const { return visible_; }  // own flag; a hidden parent hides the node too
    void setVisible(bool visible) { visible_ = visible; }
    Point toScreen(Point local) const;  // turns are left out: nothing that is tapped is turned

    void runAction(Action* action);  // several actions of one node run side by side
    void stopAllActions();           // their end callbacks don't come

    // ---- only in the stand-in

    const std::vector<Node*>& getChildren() const { return children_; }  // in drawing order
    float getRotation() const { return rotation_; }
    void setRotation(float degrees) { rotation_ = degrees; }
    int getOpacity() const { return opacity_; }
    void setOpacity(int opacity) { opacity_ = opacity; }
    static void stepActions(float seconds);  // of all nodes; a part of Scheduler::advance

    // What exists for this node and goes with it: the control or the layout that the node stands for.
    void setCompanion(Object* companion);
    Object* getCompanion() const { return companion_; }

protected:
    Node() = default;
    void onGone() override;
    virtual void beforeChildrenGo() {}

private:
    Node* parent_ = nullptr;
    std::vector<Node*> children_;
    std::vector<Action*> actions_;
    Object* companion_ = nullptr;
    Point position_, anchor_{0.5f, 0.5f}, scale_{1, 1};
    Size size_;
    float rotation_ = 0;
    int tag_ = -1, z_ = 0, opacity_ = 255;
    bool visible_ = true;
    bool acting_ = false;  // listed among the nodes whose actions are stepped
};

// As large as the screen.
class Layer : public Node {
public:
    static Layer* create();
    static Layer* createColor(Color4 color);
    // Runs once when the layer goes, by whatever road; several run in the order in which they were added.
    void addDestructorHandler(std::function<void()> handler);
    // Lower priority numbers first. A swallowing handler that claims the touch keeps it from all behind it; a null
    // handler claims every touch.
    void setTouchHandler(int priority, bool swallow, std::function<bool(Point)> onBegan);

    // ---- only in the stand-in

    // Offers a touch on a control of that priority to the layers that come before it: those with a lower number, and
    // among equal numbers those in front of it. True when one kept the touch.
    static bool touchIsTaken(Point point, const Node* control, int priority);

protected:
    Layer();
    void beforeChildrenGo() override;

private:
    struct Touch {
        int priority;
        bool swallow;
        std::function<bool(Point)> onBegan;
    };
    std::vector<std::function<void()>> destructorHandlers_;
    std::optional<Touch> touch_;
};

class Scene : public Node {
public:
    static Scene* create();
};

class Sprite : public Node {
public:
    static Sprite* createFromFile(const std::string& path);              // null when the file is missing
    static Sprite* createFromFrameName(const std::string& frame);        // null when no sheet has the frame
    static Sprite* createNineSlice(const std::string& path, Size size);  // stretched picture
    void setFrame(const std::string& frame);                             // an unknown frame changes nothing

    // ---- only in the stand-in

    static Sprite* create(std::string picture, Size size);
    const std::string& picture() const { return picture_; }  // file or frame shown

private:
    std::string picture_;
};

Sprite* graylightWithCCSprite(Sprite* sprite);  // grey copy; the original stays as it is

// A number drawn with a glyph picture.
class NumberLabel : public Node {
public:
    static NumberLabel* create(std::string digits, const std::string& glyphFile, int glyphWidth, int glyphHeight,
                               int firstChar);

    // ---- only in the stand-in

    const std::string& digits() const { return digits_; }

private:
    std::string digits_;
};

class Display {
public:
    static Scene* getRunningScene();  // null between scenes
    static Size getVisibleSize() { return {960, 640}; }
    static Point getVisibleOrigin() { return {0, 0}; }  // lower left of the visible area

    // ---- only in the stand-in

    static void runScene(Scene* scene);  // ends the one before
};
