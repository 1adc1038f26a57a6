// A count or a grade in the lower right corner of an icon that is no button.
#pragma once
#include <string>
#include <utility>

#include "Script/CommonDefine.h"
#include "host/ui/Widgets.h"

// The icon may be null; then the text goes when the frame ends.
inline RIDUD::UILabelTTF& addCornerText(Node* icon, std::string text, int fontSize) {
    auto* label = RIDUD::UILabelTTF::create(std::move(text), KJLinXin, fontSize);
    if (!icon) return *label;
    label->setAnchor({1, 0});
    label->setPosition({icon->getContentSize().width, 0});
    icon->addChild(label);
    return *label;
}
