// Widgets that the logic makes itself.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/ui/Control.h"

class IconButton : public Button {  // also found in layouts
public:
    // The icon and the pictures may be null.
    static IconButton* create(Sprite* normal, Sprite* icon, Sprite* pressed, int touchPriority = -131);
    void SetNormalIcon(Sprite* icon) { setIconSprite(icon); }
    void setFrameSprite(Sprite* frame);                                 // quality frame around the icon; null clears it
    void SetButtonName(std::string name) { setName(std::move(name)); }  // by which the tutorial finds the button
    void SetButtonIndex(int index) { index_ = index; }                  // what the host hands to the drop entry points
    void setButtonIndex(int index) { SetButtonIndex(index); }
    void creatDragReceiver(int dragKind) { dragKind_ = dragKind; }  // drops of that kind count on it from then on
    void setDragMove(bool draggable) { draggable_ = draggable; }    // lets the icon be dragged
    void SetDragFlagTime(int) {}                                    // silent: a bag has hundreds of icons
    void resetDragHandlerPosition();

    // ---- only in the stand-in

    // As a finger does: calls the entry point of the drag kind of the target. False when nothing is dragged or the
    // target takes no drops.
    bool dropOn(const IconButton& target) const;

private:
    Weak<Sprite> frame_;
    int index_ = 0, dragKind_ = 0;
    bool draggable_ = false;
};

// Rich text of coloured runs.
class HtmlNode : public Node {
public:
    static HtmlNode* create(float maxWidth);  // wraps at that width
    void begin();                             // starts anew
    void addLabel(std::string text, int size, const std::string& font, Color3 color);
    // The index is unique among live links; 0 when no link was made.
    int addHyperLink(std::string text, int size, const std::string& font, Color3 color,
                     std::function<void(int linkIndex)> onTap, int touchPriority, bool enabled);
    void finish();  // the content size is valid from here on

    // ---- only in the stand-in

    struct Run {
        std::string text;
        int size;
        Color3 color;
    };
    const std::vector<Run>& runs() const { return runs_; }

private:
    std::vector<Run> runs_;
    float maxWidth_ = 0;
};

namespace RIDUD {
class UILabelTTF : public Node {
public:
    // A box 0 wide: no wrapping; 0 high: as high as needed. Alignment 0 left or top, 1 centre, 2 right or bottom.
    static UILabelTTF* create(std::string text, const std::string& font, int size, Size box = {0, 0}, int hAlign = 0,
                              int vAlign = 1);
    void setString(std::string text);
    void setColor(Color3 color) { color_ = color; }  // of all its characters

    // ---- only in the stand-in

    const std::string& text() const { return text_; }
    Color3 color() const { return color_; }

private:
    std::string text_;
    Color3 color_;
    Size box_;
    int fontSize_ = 0;
};
}  // namespace RIDUD

class GameFontManager {
public:
    static int smallFontSize() { return 16; }  // of the counts on icons
};
