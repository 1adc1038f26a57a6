// The nodes of a scene file. As with the controls of a layout, no caller checks a pointer: for a node that isn't there
// an inert one stands in, and the log says so.
#pragma once
#include <string>
#include <type_traits>

#include "host/engine/SceneFile.h"
#include "host/ui/Widgets.h"
#include "runtime/Log.h"

template <class T>
T& sceneNode(Node* found, const std::string& what) {
    if (auto* node = dynamic_cast<T*>(found)) return *node;
    Log::error("the scene file lacks " + what);
    if constexpr (std::is_same_v<T, RIDUD::UILabelTTF>)
        return *T::create("", "", 0);
    else if constexpr (std::is_same_v<T, SceneButton>)
        return *T::create("", "");
    else
        return *Sprite::createNineSlice("", {});
}

template <class T>
T& sceneNode(const SceneOwner& owner, const std::string& name) {
    const auto found = owner.nodes.find(name);
    return sceneNode<T>(found == owner.nodes.end() ? nullptr : found->second, name);
}
