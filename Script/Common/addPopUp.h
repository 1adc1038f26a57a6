// A pop-up that lies above a screen's own layout, ends with the screen, and is only shown and hidden.
#pragma once
#include "Script/Common/Screen.h"

// It starts hidden. `file` and `name` are as in ScreenStyle.
inline Controls addPopUp(const Screen& screen, const std::string& file, const std::string& name) {
    constexpr int kAboveTheScreen = 100;
    Layer* layer = Layer::create();
    screen.layer()->addChild(layer, kAboveTheScreen);
    return Controls(
        RIDUD::UIManager::sharedManager()->createUILayoutFromFile("UIplist/" + file + ".plist", layer, name, false));
}
