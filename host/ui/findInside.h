// Controls of one layout may share a name when they lie in different containers.
#pragma once
#include <string>

#include "host/ui/Control.h"

// The container's own control of that name, or null.
inline Control* findInside(const Container& container, const std::string& name) {
    for (const Node* child : container.getCurrentNode()->getChildren())
        if (auto* control = dynamic_cast<Control*>(child->getCompanion()); control && control->name() == name)
            return control;
    return nullptr;
}
