// Draws the eye to a number that has just changed.
#pragma once
#include "host/engine/Action.h"
#include "host/engine/Node.h"

// Twice to double its size and back. `scale` is the one that the node has at rest.
inline void pulse(Node& node, float scale = 1) {
    const auto step = [](float to) { return scaleTo(0.1f, to, to); };
    node.runAction(sequence({step(2 * scale), step(scale), step(2 * scale), step(scale)}));
}
