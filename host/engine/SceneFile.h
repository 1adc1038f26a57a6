// Scene files of the UI builder tool, under "ccbi/". The stand-in reads them in the form of its layout files: kinds
// node, sprite, label and button; the entry point of a button names the owner's action.
#pragma once
#include <functional>
#include <map>
#include <string>

#include "host/engine/Node.h"

struct SceneOwner {
    std::map<std::string, Node*> nodes;                         // filled by the reader: named nodes of the file
    std::map<std::string, std::function<void(Node*)>> actions;  // called by the names that the file gives them
};

Node* loadSceneFile(const std::string& name, SceneOwner* owner);  // null when it does not load

// Button of a scene file.
class SceneButton : public Node {
public:
    static SceneButton* create(std::string title);
    void setTitle(std::string normal, std::string disabled);
    void setEnabled(bool enabled) { enabled_ = enabled; }  // a disabled button ignores taps and shows its other title
    void setTouchPriority(int priority) { priority_ = priority; }
    const std::string& title() const { return enabled_ ? normal_ : disabled_; }
    void setTapHandler(std::function<void(Node*)> handler) { handler_ = std::move(handler); }
    void tap();

private:
    std::string normal_, disabled_;
    std::function<void(Node*)> handler_;
    bool enabled_ = true;
    int priority_ = 0;
};
