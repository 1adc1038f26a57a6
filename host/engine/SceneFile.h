// Scene files of the UI builder tool, under "ccbi/". The stand-in reads them in the form of its layout files: kinds
// node, sprite, label and button; the entry point of a button names the owner's action. A name may be
// followed by the tag of its node: "getBtn:2".
#pragma once
#include <functional>
#include <map>
#include <string>

#include "host/ui/Control.h"

struct SceneOwner {
    std::map<std::string, Node*> nodes;                                // filled by the reader: named nodes of the file
    std::map<std::string, std::function<void(Node* sender)>> actions;  // called by the names that the file gives them
};

Node* loadSceneFile(const std::string& name, SceneOwner* owner);  // null when it does not load

// Button of a scene file.
class SceneButton : public Node {
public:
    static SceneButton* create(const std::string& name, const std::string& title);
    void setTitle(const std::string& normal, const std::string& disabled);  // of the two states
    void setEnabled(bool enabled);  // a disabled button ignores taps and shows its other title
    void setTouchPriority(int priority) { button_->setTouchPriority(priority); }

    // ---- only in the stand-in

    Button* button() const { return button_; }  // what a finger finds

private:
    SceneButton() = default;
    void showTitle();
    std::string normal_, disabled_;
    Button* button_ = new Button;
};
