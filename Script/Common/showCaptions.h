// The fixed texts of a layout.
#pragma once
#include <initializer_list>

#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"

struct Caption {
    const char *label, *key;
};

// Goes through localized(), so a key that the table lacks empties its label and is logged.
inline void showCaptions(const Controls& controls, std::initializer_list<Caption> captions) {
    for (const Caption& caption : captions) controls.label(caption.label).setString(localized(caption.key));
}
