// For a screen through which no touch may reach what lies behind it.
#pragma once
#include "host/engine/Node.h"

// At the priority of a layout's buttons, so that the order of drawing decides: a lower number would also shut out the
// layer's own buttons, and those of every screen that it opens.
inline void keepTouches(Layer& layer) {
    constexpr int kLayoutPriority = -128;
    layer.setTouchHandler(kLayoutPriority, true, nullptr);
}
