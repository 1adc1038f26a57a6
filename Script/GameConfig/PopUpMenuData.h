// The group buttons of the HUD, each with the features that stand behind it.
#pragma once
#include <vector>

struct SubMenuItem {
    const char* iconTexture;
    int tag;  // of the screen that the icon opens
    bool (*showOrNot)() = [] { return true; };
    bool (*showTipOrNot)() = [] { return false; };  // whether something waits for the player there
};

struct MenuGroup {
    const char* button;       // of the HUD
    const char* iconTexture;  // that the button wears while it holds several features
    enum Place { above, below, right, left, leftGrowingUp } menu;  // where the icons open, seen from the button
    bool hasBadge = true;
    std::vector<SubMenuItem> items;
};

extern const std::vector<MenuGroup> menuGroups;
