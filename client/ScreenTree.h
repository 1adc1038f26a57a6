// What a player sees: the controls of the running scene, each with the name by which it is tapped.
#pragma once
#include <string>
#include <vector>

#include "host/ui/Control.h"

struct SeenControl {
    std::string name;    // its own, or its holder's with a number: friendList[2]
    std::string layout;  // the layout that it stands in
    Control* control;
};

std::vector<SeenControl> seenControls();  // the ones in front first
std::string describeScreens();            // as a tree of lines
