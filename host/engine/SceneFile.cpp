/*
 * Builds a tree of nodes from the lines of a layout file. One pass makes a node for each line,
 * hangs it under a common root and enters it in the owner's map, which callers then search by
 * name. A button looks up its action in the owner only when it is tapped, so actions may be added
 * after loading, but the owner must still exist at that moment.
 */
#include "host/engine/SceneFile.h"

#include <cstdlib>

#include "host/ui/LayoutFile.h"
#include "host/ui/Widgets.h"

SceneButton* SceneButton::create(const std::string& name, const std::string& title) {
    auto* button = new SceneButton;
    button->button_->setName(name);
    button->addChild(button->button_->getCurrentNode());
    button->setTitle(title, title);
    return button;
}

void SceneButton::setTitle(const std::string& normal, const std::string& disabled) {
    normal_ = normal;
    disabled_ = disabled;
    showTitle();
}

void SceneButton::setEnabled(bool enabled) {
    button_->setEnabled(enabled);
    showTitle();
}

// Both setters end here, since the title depends on the state as well as on the texts.
void SceneButton::showTitle() { button_->setTextLabel(button_->isEnabled() ? normal_ : disabled_, 20, {}, "", {}, {}); }

Node* loadSceneFile(const std::string& file, SceneOwner* owner) {
    auto lines = readLayoutFile(file);
    if (!lines || !owner) return nullptr;
    Node* root = Node::create();
    for (const LayoutLine& line : *lines) {
        const size_t colon = line.name.find(':');
        const std::string name = line.name.substr(0, colon);
        // "getBtn:2" gives tag 2, a name without a colon -1, and a colon with no digits after it
        // 0.
        const int tag = colon == std::string::npos ? -1 : std::atoi(line.name.c_str() + colon + 1);
        Node* node = nullptr;
        if (line.kind == "label") {
            node = RIDUD::UILabelTTF::create(line.text, "", 20);
        } else if (line.kind == "sprite") {
            node = Sprite::createNineSlice(line.text, line.size);
        } else if (line.kind == "button") {
            auto* button = SceneButton::create(name, line.text);
            // The handler holds its own copy of the action's name, because the lines are gone once
            // loading ends.
            button->button()->getMenuItem()->setTapHandler([owner, button, action = line.handler](MenuItem*) {
                auto found = owner->actions.find(action);
                if (found == owner->actions.end()) return;
                auto run = found->second;  // a copy: it may end its owner
                if (run) run(button);
            });
            node = button;
        } else {
            node = Node::create();
            node->setContentSize(line.size);
        }
        node->setPosition(line.position);
        root->addChild(node, 0, tag);
        // If a name occurs twice, both nodes stay in the tree but the map keeps the later one.
        owner->nodes[name] = node;
    }
    return root;
}
