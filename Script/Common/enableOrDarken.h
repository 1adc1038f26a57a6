// For a button that has no picture of its own for being disabled: the host draws it dark instead.
#pragma once
#include "host/ui/Control.h"

inline void enableOrDarken(Button& button, bool enabled) {
    constexpr int kDark = 1, kNormal = 2;
    button.setEnabled(enabled);
    button.getMenuItem()->setMenuItemDispalyState(enabled ? kNormal : kDark);
}
