// Widgets that the logic makes itself.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "host/ui/Control.h"

class IconButton : public Button {  // also found in layouts
public:
    static IconButton* create(Sprite* normal, Sprite* icon, Sprite* pressed,
                              int touchPriority = -131);  // icon and pictures may be null
    void setFrameSprite(Sprite* frame);                   // quality frame around the icon; null clears it
    void SetButtonName(std::string name);                 // name by which the tutorial finds the button
    void SetButtonIndex(int index) { index_ = index; }    // what the host hands to the drop entry points
    int buttonIndex() const { return index_; }
    void creatDragReceiver(int dragKind) { dragKind_ = dragKind; }  // drops of that kind count on it from then on
    void setDragMove(bool draggable) { draggable_ = draggable; }
    void SetDragFlagTime(int milliseconds) { holdTime_ = milliseconds; }
    void resetDragHandlerPosition() {}  // the stand-in finds the button where it is

private:
    Weak<Sprite> frame_;
    int index_ = 0, dragKind_ = 0, holdTime_ = 0;
    bool draggable_ = false;
};

// Rich text of coloured runs.
class HtmlNode : public Node {
public:
    struct Run {
        std::string text;
        int size;
        Color3 color;
        int link;  // 0 without one
        std::function<void(int)> onTap;
    };
    static HtmlNode* create(float maxWidth);  // wraps at that width
    void begin() { runs_.clear(); }
    void addLabel(std::string text, int size, const std::string& font, Color3 color);
    int addHyperLink(std::string text, int size, const std::string& font, Color3 color, std::function<void(int)> onTap,
                     int touchPriority,
                     bool enabled);  // index unique among live links; 0 when no link was made
    void finish();                   // the content size is valid from here on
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
    void setColor(Color3 color) { color_ = color; }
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
