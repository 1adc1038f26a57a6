// Layouts: controls built from a file, found by name.
//
// The host scales. It gives each control of a layout the UI scale as its own scale, so whatever the logic puts into a
// list item, page, button, picture or container is drawn at that scale. Rows and bars rely on this and don't multiply
// by it again.
#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "host/ui/Control.h"

namespace RIDUD {
class UIManager;
}
struct LayoutLine;

// A layout belongs to the layer or layout that it was built into and goes with it.
class Layout : public Object {
public:
    template <class T = Control>
    T* FindChildObjectByName(const std::string& name) const {  // null when the layout lacks it or it is of another kind
        auto control = controls_.find(name);
        return control == controls_.end() ? nullptr : dynamic_cast<T*>(control->second.get());
    }
    Node* getCurrentNode() const { return node_; }                        // takes own children
    void setVisible(bool visible) { node_->setVisible(visible); }         // a layout inside stays as it is
    void setVisibleInStyle(bool visible) { node_->setVisible(visible); }  // with the layout's opening style
    void setPosition(Point position) { node_->setPosition(position); }
    void setTouchPriority(int priority);
    void EnableModeless(bool modeless);
    const std::string& name() const { return name_; }

protected:
    void onGone() override;

private:
    friend class RIDUD::UIManager;
    Layout(Node* into, std::string name);
    void build(const std::string& file, const std::vector<LayoutLine>& lines);
    std::string name_;
    Node* node_;
    std::unordered_map<std::string, Weak<Control>> controls_;
    std::vector<Weak<Layout>> inside_;
    std::string script_;
};

namespace RIDUD {
class UIManager {
public:
    static UIManager* sharedManager();
    // Builds a file under "UIplist/" into the layer or into another layout. A layout that has the name already goes.
    // Null when the file is missing. The layout's script has run on return.
    Layout* createUILayoutFromFile(const std::string& file, Layer* layer, const std::string& name, bool show);
    Layout* createUILayoutFromParent(const std::string& file, Layout* parent, const std::string& name, bool show);
    Layout* getUILayout(const std::string& name);  // null when there is none
    void removeUILayout(const std::string& name);  // harmless when absent
    float getScaleFactor() const { return scale_; }

    // ---- only in the stand-in

    void setScaleFactor(float scale) { scale_ = scale; }
    int layoutCount() const { return static_cast<int>(layouts_.size()); }

private:
    friend class ::Layout;
    Layout* create(const std::string& file, Node* into, const std::string& name, bool show);
    std::unordered_map<std::string, Layout*> layouts_;
    float scale_ = 1;
};
}  // namespace RIDUD
