/*
 * Names controls and finds one among a container's direct children.
 */
#include "host/ui/ControlNames.h"

#include <utility>

void nameControl(Control& control, std::string name) { control.setName(std::move(name)); }

Control* findInContainer(const Container& container, const std::string& name) {
    // Goes from node to companion; the first match wins, and deeper levels aren't searched.
    for (Node* child : container.getCurrentNode()->getChildren())
        if (auto* control = dynamic_cast<Control*>(child->getCompanion()); control && control->name() == name)
            return control;
    return nullptr;
}
