// The screens of the login scene. They work before any player data exist: each stands in a layer of its own under the
// scene's select-zone node and goes with the scene.
#pragma once
#include "Script/Common/Screen.h"

// These show the screen, creating it first. False outside the login scene.
bool enterLoginLayer();
bool enterRigisterLayer();

Node* selectZone();                                          // null outside the login scene
Layer* addCoverLayer(Node* zone, const ScreenStyle& style);  // with the front cover's picture over the whole screen

template <class T>
bool enterLoginScreen() {
    Node* zone = selectZone();
    if (!zone) return false;
    if (auto open = findScreen<T>()) {
        open->layer()->setVisible(true);
        return true;
    }
    Layer* layer = addCoverLayer(zone, T::style);
    if (openScreenIn<T>(layer)) return true;
    layer->removeFromParent();
    return false;
}
