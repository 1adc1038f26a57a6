#include "client/ScreenTree.h"

#include <algorithm>

#include "Script/GameConfig/uiTagDefine.h"
#include "host/services/Dialogs.h"
#include "host/services/ScreenStack.h"
#include "host/ui/Layout.h"
#include "host/ui/Widgets.h"

namespace {
struct Holder {
    std::string name, layout;
    int unnamed = 0;  // controls without a name so far
};

// Goes through all that is visible below a node. `visit` gets the node, its control or null, and the control's name.
template <class Visit>
void walk(Node* node, Holder& holder, int depth, const Visit& visit) {
    for (Node* child : node->getChildren()) {
        if (!child->isVisible()) continue;
        Object* companion = child->getCompanion();
        if (auto* layout = dynamic_cast<Layout*>(companion)) {
            Holder inside{layout->name(), layout->name()};
            visit(child, nullptr, inside, depth);
            walk(child, inside, depth + 1, visit);
        } else if (auto* control = dynamic_cast<Control*>(companion)) {
            std::string name =
                control->name().empty() ? holder.name + "[" + std::to_string(holder.unnamed++) + "]" : control->name();
            Holder inside{name, holder.layout};
            visit(child, control, inside, depth);
            walk(child, inside, depth + 1, visit);
        } else {
            visit(child, nullptr, holder, depth);
            walk(child, holder, depth, visit);
        }
    }
}

std::string textOf(Node* node) {
    if (auto* label = dynamic_cast<RIDUD::UILabelTTF*>(node)) return label->text();
    if (auto* number = dynamic_cast<NumberLabel*>(node)) return number->digits();
    std::string text;
    if (auto* html = dynamic_cast<HtmlNode*>(node))
        for (const HtmlNode::Run& run : html->runs()) text += run.text;
    return text;
}
}  // namespace

std::vector<SeenControl> seenControls() {
    std::vector<SeenControl> all;
    Holder nothing;
    if (Scene* scene = Display::getRunningScene())
        walk(scene, nothing, 0, [&](Node*, Control* control, const Holder& holder, int) {
            if (control) all.push_back({holder.name, holder.layout, control});
        });
    std::ranges::reverse(all);
    return all;
}

std::string describeScreens() {
    std::string lines;
    auto add = [&](int depth, const std::string& text) {
        lines += std::string(static_cast<size_t>(depth) * 2, ' ') + text + "\n";
    };
    Holder nothing;
    if (Scene* scene = Display::getRunningScene())
        walk(scene, nothing, 0, [&](Node* node, Control* control, const Holder& holder, int depth) {
            if (control) return add(depth, holder.name + ": " + control->describe());
            if (std::string text = textOf(node); !text.empty()) return add(depth, '"' + text + '"');
            if (dynamic_cast<Layout*>(node->getCompanion())) {
                std::string_view screen = UITagTable::nameOf(node->getParent()->getTag());
                add(depth, (screen.empty() ? "" : std::string(screen) + ", ") + "layout " + holder.name);
            }
        });
    for (const Dialog& dialog : Dialog::open()) {
        add(0, "dialog \"" + dialog.text + "\"" + (dialog.tip.empty() ? "" : " tip \"" + dialog.tip + "\""));
        for (const Dialog::Choice& choice : dialog.choices) add(1, choice.name + ": button \"" + choice.text + "\"");
    }
    for (const std::string& key : WaitingLayerManager::Get()->keys()) add(0, "busy: " + key);
    return lines;
}
