#include "host/engine/SceneFile.h"

#include "host/engine/Log.h"
#include "host/ui/LayoutFile.h"
#include "host/ui/Widgets.h"

SceneButton* SceneButton::create(std::string title) {
    auto* button = new SceneButton;
    button->setTitle(title, title);
    return button;
}

void SceneButton::setTitle(std::string normal, std::string disabled) {
    normal_ = std::move(normal);
    disabled_ = std::move(disabled);
}

void SceneButton::tap() {
    if (auto handler = handler_; handler && enabled_) guarded("scene button", [&] { handler(this); });
}

Node* loadSceneFile(const std::string& name, SceneOwner* owner) {
    auto lines = readLayoutFile(name);
    if (!lines || !owner) return nullptr;
    Node* root = Node::create();
    for (const LayoutLine& line : *lines) {
        Node* node = nullptr;
        if (line.kind == "label") {
            node = RIDUD::UILabelTTF::create(line.text, "", 20);
        } else if (line.kind == "sprite") {
            node = Sprite::createNineSlice(line.text, line.size);
        } else if (line.kind == "button") {
            auto* button = SceneButton::create(line.text);
            button->setTapHandler([owner, action = line.handler](Node* sender) {
                if (auto found = owner->actions.find(action); found != owner->actions.end()) found->second(sender);
            });
            node = button;
        } else {
            node = Node::create();
        }
        node->setPosition(line.position);
        root->addChild(node);
        owner->nodes[line.name] = node;
    }
    return root;
}
