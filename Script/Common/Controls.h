// The controls of one layout, by name.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"

// "rewardBtn" and 3 make "rewardBtn3": controls, frames and texts come in such series.
inline std::string numbered(std::string_view name, int64_t number) {
    return std::string(name) + std::to_string(number);
}

// No caller checks a pointer: for a control that isn't there an inert one stands in. When the layout lacks it, the log
// says so; when there is no layout, nothing is amiss.
class Controls {
public:
    explicit Controls(Layout* layout = nullptr) : layout_(layout) {}
    static Controls of(const std::string& layoutName);  // of a layout that the host or another screen has built

    Layout* layout() const { return layout_.get(); }  // null once the layout has gone
    bool has(const std::string& name) const { return layout_ && layout_->FindChildObjectByName(name); }
    void setLayoutVisible(bool visible) const;

    template <class T>
    T& control(const std::string& name) const;
    Button& button(const std::string& name) const { return control<Button>(name); }  // toggles too
    IconButton& iconButton(const std::string& name) const { return control<IconButton>(name); }
    Label& label(const std::string& name) const { return control<Label>(name); }
    Picture& picture(const std::string& name) const { return control<Picture>(name); }
    EditBox& editBox(const std::string& name) const { return control<EditBox>(name); }
    Container& container(const std::string& name) const { return control<Container>(name); }
    UIScrollList& list(const std::string& name) const { return control<UIScrollList>(name); }
    ScrollPage& page(const std::string& name) const { return control<ScrollPage>(name); }

    // Of controls of any kind.
    Node& nodeOf(const std::string& name) const { return *anyControl(name).getCurrentNode(); }
    void setVisible(const std::string& name, bool visible) const { anyControl(name).setVisible(visible); }
    void setVisible(std::initializer_list<std::string> names, bool visible) const;

protected:
    void setLayout(Layout* layout) { layout_ = layout; }

private:
    Control& anyControl(const std::string& name) const;
    void standIn(Control& inert, const std::string& name) const;

    Weak<Layout> layout_;
};

template <class T>
T& Controls::control(const std::string& name) const {
    if (T* found = layout_ ? layout_->FindChildObjectByName<T>(name) : nullptr) return *found;
    T* inert = new T;
    standIn(*inert, name);
    return *inert;
}

// The fixed texts of a layout.
struct Caption {
    const char *label, *key;
};
void showCaptions(const Controls& controls, std::initializer_list<Caption> captions);

// What the hero can spend, in the two labels that many layouts have for it.
void showCoinsAndDiamonds(const Controls& layout, const std::string& coinLabel, const std::string& diamondLabel);

void enableOrDarken(Button& button, bool enabled);  // for one without a picture for being disabled
void setMark(Button& button, bool shown);           // the badge that tells the player that something waits

Controls hud();  // the layout "MainMenu"
void markHudButton(const std::string& name, bool shown);
