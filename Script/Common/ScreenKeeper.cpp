/*
 * Keeps two tables: one of screen classes with a way to make them, filled through enter(), and one
 * of open screens, keyed by the address of their style. start() and startOnLayout() put a new
 * screen into the second table before they open or attach it, and forget() takes it out. One style
 * therefore stands for at most one open screen, and a style must stay at its address.
 */
#include "Script/Common/ScreenKeeper.h"

#include <algorithm>

#include "Script/Common/Screen.h"
#include "host/services/MainMenuLayer.h"
#include "runtime/className.h"

namespace {
struct Entry {
    const std::type_info* type;
    const ScreenStyle* style;
    std::function<std::shared_ptr<Screen>()> make;
};
// A local static, because enter() runs while globals are still being initialised, when a global
// vector might not exist yet.
std::vector<Entry>& entries() {
    static std::vector<Entry> all;
    return all;
}

RunState<std::map<const ScreenStyle*, std::shared_ptr<Screen>>> openScreens;
}  // namespace

bool ScreenKeeper::enter(const std::type_info& type, const ScreenStyle& style, Make make) {
    entries().push_back({&type, &style, std::move(make)});
    return true;
}

std::vector<std::string> ScreenKeeper::names() {
    std::vector<std::string> all;
    for (const Entry& entry : entries()) all.push_back(className(*entry.type));
    std::sort(all.begin(), all.end());
    return all;
}

std::shared_ptr<Screen> ScreenKeeper::find(std::string_view name) {
    for (const auto& [style, screen] : *openScreens)
        if (const Screen& open = *screen; className(typeid(open)) == name) return screen;
    return nullptr;
}

std::shared_ptr<Screen> ScreenKeeper::openByTag(int tag) {
    // Screens that share a tag, such as the default 0, yield the one entered first. A class
    // without a default constructor has an empty maker and is passed over.
    for (const Entry& entry : entries())
        if (entry.style->tag == tag && entry.make) return start(*entry.style, nullptr, entry.make);
    return nullptr;
}

std::shared_ptr<Screen> ScreenKeeper::find(const ScreenStyle& style) {
    auto screen = openScreens->find(&style);
    return screen == openScreens->end() ? nullptr : screen->second;
}

std::shared_ptr<Screen> ScreenKeeper::start(const ScreenStyle& style, Layer* parent, const Make& make) {
    if (auto open = find(style)) {
        // Without a parent the caller takes the open screen wherever it lies.
        if (!parent || open->layer() == parent) return open;
        open->destroy();  // it moves to the layer that is given now
    }
    if (!parent && !MainMenuLayer::getMainMenuLayer()) return nullptr;
    auto screen = make();
    (*openScreens)[&style] = screen;
    // `screen` also holds the object here, so it outlives the loss of its table entry during
    // open(). No layer afterwards means that opening failed.
    screen->open(style, parent);
    return screen->layer() ? screen : nullptr;
}

std::shared_ptr<Screen> ScreenKeeper::startOnLayout(const ScreenStyle& style, const Make& make) {
    if (auto before = find(style)) before->destroy();
    Layout* layout = Controls::of(style.layout).layout();
    if (!layout) return nullptr;
    auto screen = make();
    (*openScreens)[&style] = screen;
    screen->attach(style, layout);
    return screen->layer() ? screen : nullptr;
}

void ScreenKeeper::forget(const Screen& screen) {
    // A screen that has been replaced under the same style must not remove its successor.
    if (find(screen.style()).get() == &screen) openScreens->erase(&screen.style());
}
