// A row that no layout file describes. Each of its elements stands where the sheet's design has a frame, its place,
// counted from the row's background frame. An element whose place the sheet lacks is left out, and the log says so:
// it stays hidden, but lives as long as the others, so a screen may keep it.
#pragma once
#include <optional>
#include <string>

#include "Script/Common/ItemSlot.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"

enum class Align { left, centre, right };

struct TextStyle {
    int size = 20;
    Color3 color = {};
    Align align = Align::left;  // inside the box of its place
};

struct ButtonLook {
    std::string normal = "", pressed = "";  // frames; no pressed one: the normal one again; neither: no picture
    int touchPriority = -131;
};

// A light handle: copies stand for the same row, and one may be kept after the row has gone.
class Row {
public:
    // Each appends an item of the background's size to the list. The first draws nothing by itself; the others are one
    // button, `self()`, whose tag is the row's number from 0.
    Row(UIScrollList& list, const char* sheet, const std::string& background);
    static Row tappable(UIScrollList& list, const char* sheet, const std::string& background,
                        const std::string& pressed, int touchPriority = -130);
    static Row tappable(UIScrollList& list, const char* sheet, const std::string& background, Sprite* normal,
                        Sprite* pressed, int touchPriority = -130);
    // Outside a list, on a page or a panel: the background's centre is the parent's centre.
    Row(Node& parent, const char* sheet, const std::string& background);

    // A part of the row with a node of its own, which can be hidden or cleared by itself.
    Row cell() const;
    Row cell(const std::string& from, const std::string& to) const;  // moved as far as from one frame to the other

    Row at(int z) const;  // the same row, for elements at that depth; without one they lie in the order of adding

    Sprite* picture(const std::string& frame) const { return picture(frame, frame); }  // null when it is left out
    Sprite* picture(const std::string& place, const std::string& frame) const;
    Sprite* picture(const std::string& place, Sprite* sprite) const { return put(place, sprite) ? sprite : nullptr; }
    RIDUD::UILabelTTF& label(const std::string& place, std::string text, const TextStyle& style = {}) const;
    // Console and tutorial find a button by its name.
    IconButton& button(const std::string& name, const std::string& place, const ButtonLook& look) const;
    IconButton& item(const std::string& name, const std::string& place, ItemPair item, const SlotStyle& style = {},
                     const ButtonLook& look = {}) const;   // its tip minds isInView
    bool put(const std::string& place, Node* node) const;  // any node, which may be null; false when it is left out

    Node* node() const { return node_.get(); }  // null once the row has gone
    Button& self() const;                       // of a tappable row
    void clear() const;                         // takes the elements away, to draw them anew
    void remove() const;                        // takes the whole row out of its list; the others close up

    // A list's buttons take taps also where the list has scrolled them out of sight, so their handlers ask.
    bool isInView() const;
    template <class Handler>
    auto ifInView(Handler handler) const {
        return [row = *this, handler = std::move(handler)]() mutable {
            if (row.isInView()) handler();
        };
    }

private:
    struct Place {
        Point position;
        Size size;
    };
    Row(const char* sheet, const std::string& background);
    std::optional<Place> find(const std::string& frame) const;
    void standAt(const std::optional<Place>& place, Node* node) const;

    const char* sheet_;
    Place background_;
    int z_ = 0;
    Weak<Node> node_;  // its origin is the background's centre
    Weak<UIScrollList> list_;
    Weak<Control> item_;
};
