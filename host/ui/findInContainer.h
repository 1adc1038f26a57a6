// Containers of one layout may hold controls of the same names; the layout itself finds only one of each.
#pragma once
#include <string>

#include "host/ui/Control.h"

inline Control* findInContainer(const Container& container, const std::string& name) {  // null when it lacks the name
    for (Node* child : container.getCurrentNode()->getChildren())
        if (auto* control = dynamic_cast<Control*>(child->getCompanion()); control && control->name() == name)
            return control;
    return nullptr;
}
