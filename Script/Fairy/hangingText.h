// Text for rows that are as high as their text needs.
#pragma once
#include <string>
#include <utility>

#include "Script/CommonDefine.h"
#include "host/ui/Widgets.h"

struct HangingTextStyle {
    int size;
    Color3 color;
    float wrapAt = 0;  // 0: it takes the width that it needs
};

// Hangs the text from its upper left corner, and tells how much room it takes.
inline Size addHangingText(Node& parent, Point corner, std::string text, const HangingTextStyle& style) {
    auto* label = RIDUD::UILabelTTF::create(std::move(text), KJLinXin, style.size, {style.wrapAt, 0}, 0, 0);
    label->setColor(style.color);
    label->setAnchor({0, 1});
    label->setPosition(corner);
    parent.addChild(label);
    return label->getContentSize();
}
