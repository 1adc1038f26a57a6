/*
 * Builds trees of controls from parsed layout lines and keeps a register of layouts by name.
 * UIManager::create reads the file, removes the earlier layout of that name, registers and builds
 * the new one, then runs its script. A layout lives as long as its node: removal goes through the
 * node, and onGone then cleans up the register and the layouts opened from this one.
 */
#include "host/ui/Layout.h"

#include "host/ui/LayoutFile.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/parseNumber.h"

namespace {
constexpr Size kUsualSize{100, 40};
constexpr int kUsualPriority = -128;

int readPriority(const std::string& file, const std::string& word) {
    // An unreadable priority is logged and replaced by the usual one, so the rest of the layout
    // still gets built.
    if (const auto priority = parseNumber<int>(word)) return *priority;
    Log::error(file + ": " + word + " is no priority");
    return kUsualPriority;
}

// Gives null for an unknown kind; build then logs it and skips the line.
Control* makeControl(const LayoutLine& line) {
    if (line.kind == "button") return new Button(line.text);
    if (line.kind == "toggle") return new Toggle(line.text);
    if (line.kind == "icon") return IconButton::create(nullptr, nullptr, nullptr);
    if (line.kind == "picture") return new Picture;
    if (line.kind == "container") return new Container;
    if (line.kind == "edit") return new EditBox;
    if (line.kind == "password") return new EditBox(true);
    if (line.kind == "list") return new UIScrollList;
    if (line.kind == "hlist") return new UIScrollList(true);
    if (line.kind == "page") return new ScrollPage;
    if (line.kind != "label") return nullptr;
    auto* label = new Label;
    label->setString(line.text);
    return label;
}
}  // namespace

Layout::Layout(Node* into, std::string name) : name_(std::move(name)), node_(Node::create()) {
    node_->setCompanion(this);
    node_->setAnchor({0, 0});
    into->addChild(node_);
}

void Layout::build(const std::string& file, const std::vector<LayoutLine>& lines) {
    struct Around {
        int depth;
        Node* node;
        Point corner;
    };
    // Works as a stack. The layout's own entry has depth -1, less than any line's, so it is never
    // popped. After a container at depth 0, a line at depth 2 goes inside it, and the next line at
    // depth 0 closes it.
    std::vector<Around> around{{-1, node_, {}}};  // the containers that the next line may stand in
    int priority = kUsualPriority;
    for (const LayoutLine& line : lines) {
        if (line.kind == "priority") {
            priority = readPriority(file, line.name);
            continue;
        }
        if (line.kind == "script") {
            // Only noted here, since controls further down don't exist yet; create runs it after
            // the build. A later script line replaces an earlier one.
            script_ = line.name;
            continue;
        }
        Control* control = makeControl(line);
        if (!control) {
            Log::error(file + ": no control is a " + line.kind);
            continue;
        }
        control->setName(line.name);
        Node* node = control->getCurrentNode();
        const Size size = line.size == Size{} ? kUsualSize : line.size;
        node->setContentSize(size);
        if (line.hidden) control->setVisible(false);
        if (auto* button = dynamic_cast<Button*>(control)) {
            button->setTouchPriority(priority);
            // The handler keeps the entry point's name and calls it at the tap, so nothing is
            // called during the build.
            if (!line.handler.empty())
                button->getMenuItem()->setTapHandler([handler = line.handler](MenuItem*) { bridge::call(handler); });
        }
        while (around.back().depth >= line.depth) around.pop_back();
        const Point corner = around.back().corner;
        around.back().node->addChild(node);
        // The file gives positions in the layout, but a child's position counts from its
        // container's lower left corner. A container at 10, 500 of the usual 100 by 40 has its
        // corner at -40, 480, so a label at 60, 500 is placed at 100, 20.
        node->setPosition({line.position.x - corner.x, line.position.y - corner.y});
        if (line.kind == "container")
            around.push_back({line.depth, node, {line.position.x - size.width / 2, line.position.y - size.height / 2}});
        // When a name occurs twice, the later control takes the entry; the earlier one stays in
        // the node tree, where findInContainer can reach it.
        controls_[line.name] = control;
    }
}

void Layout::setTouchPriority(int priority) {
    for (auto& [name, control] : controls_)
        if (auto* button = dynamic_cast<Button*>(control.get())) button->setTouchPriority(priority);
}

void Layout::onGone() {
    auto& layouts = RIDUD::UIManager::sharedManager()->layouts_;
    // The name may already belong to another layout, so the entry is erased only if it points to
    // this one.
    if (auto own = layouts.find(name_); own != layouts.end() && own->second == this) layouts.erase(own);
    // These layouts stand beside this one in the tree, not under it, so they don't go with its
    // node and must be removed here.
    for (const auto& layout : inside_)
        if (layout) layout->getCurrentNode()->removeFromParent();
}

namespace RIDUD {

UIManager* UIManager::sharedManager() {
    static RunState<UIManager> manager;
    return &manager.get();
}

Layout* UIManager::create(const std::string& file, Node* into, const std::string& name, bool show) {
    // Read before anything is removed: if the file can't be opened, the earlier layout of that
    // name stays.
    const auto lines = readLayoutFile(file);
    if (!lines) hostLog("can't open the layout " + file);
    if (!lines || !into) return nullptr;
    removeUILayout(name);
    if (into->isGone()) return nullptr;  // it may have gone with the earlier layout
    // Registered before the script runs, so that the script can find the layout by its name.
    auto* layout = layouts_[name] = new Layout(into, name);
    layout->build(file, *lines);
    layout->setVisible(show);
    // The name is copied because the script may remove the very layout that holds it; in that case
    // the caller gets null.
    if (const std::string script = layout->script_; !script.empty()) guarded(file, [&] { bridge::runModule(script); });
    return layout->isGone() ? nullptr : layout;
}

Layout* UIManager::createUILayoutFromFile(const std::string& file, Layer* layer, const std::string& name, bool show) {
    return create(file, layer, name, show);
}

Layout* UIManager::createUILayoutFromParent(const std::string& file, Layout* parent, const std::string& name,
                                            bool show) {
    if (!parent) return nullptr;
    // It stands beside its parent, for it is shown while that is hidden.
    Layout* layout = create(file, parent->getCurrentNode()->getParent(), name, show);
    // This note is what lets the parent's onGone take the layout along.
    if (layout) parent->inside_.emplace_back(layout);
    return layout;
}

Layout* UIManager::getUILayout(const std::string& name) {
    auto layout = layouts_.find(name);
    return layout == layouts_.end() ? nullptr : layout->second;
}

void UIManager::removeUILayout(const std::string& name) {
    if (Layout* layout = getUILayout(name)) layout->getCurrentNode()->removeFromParent();
}

}  // namespace RIDUD

void Layout::EnableModeless(bool modeless) { logCall("EnableModeless", modeless); }
