// The names of controls, where a layout's own look-up doesn't reach.
#pragma once
#include <string>

#include "host/ui/Control.h"

void nameControl(Control& control, std::string name);  // one that the logic has made; the tutorial finds it by that

// Containers of one layout may hold controls of the same names; the layout itself finds only one of each.
Control* findInContainer(const Container& container, const std::string& name);  // null when it lacks the name
