#include "host/ui/Widgets.h"

#include "host/bridge/RunState.h"

IconButton* IconButton::create(Sprite* normal, Sprite* icon, Sprite* pressed, int touchPriority) {
    auto* button = new IconButton;
    button->setImages(normal, pressed);
    button->setIconSprite(icon);
    button->setTouchPriority(touchPriority);
    if (normal) button->getCurrentNode()->setContentSize(normal->getContentSize());
    return button;
}

void IconButton::setFrameSprite(Sprite* frame) {
    if (frame_) frame_->removeFromParent();
    frame_ = frame;
    getAnimationNode()->addChild(frame, 1);
}

void IconButton::SetButtonName(std::string name) { setName(std::move(name)); }

HtmlNode* HtmlNode::create(float maxWidth) {
    auto* node = new HtmlNode;
    node->maxWidth_ = maxWidth;
    return node;
}

void HtmlNode::addLabel(std::string text, int size, const std::string&, Color3 color) {
    runs_.push_back({std::move(text), size, color, 0, nullptr});
}

int HtmlNode::addHyperLink(std::string text, int size, const std::string&, Color3 color, std::function<void(int)> onTap,
                           int, bool enabled) {
    static RunState<int> lastLink;
    int link = enabled ? ++*lastLink : 0;
    runs_.push_back({std::move(text), size, color, link, std::move(onTap)});
    return link;
}

void HtmlNode::finish() {
    std::string all;
    int size = 1;
    for (const Run& run : runs_) {
        all += run.text;
        size = std::max(size, run.size);
    }
    setContentSize(sizeOfText(all, size, maxWidth_));
}

RIDUD::UILabelTTF* RIDUD::UILabelTTF::create(std::string text, const std::string&, int size, Size box, int, int) {
    auto* label = new UILabelTTF;
    label->box_ = box;
    label->fontSize_ = size;
    label->setString(std::move(text));
    return label;
}

void RIDUD::UILabelTTF::setString(std::string text) {
    text_ = std::move(text);
    Size needed = sizeOfText(text_, fontSize_, box_.width);
    setContentSize({box_.width > 0 ? box_.width : needed.width, box_.height > 0 ? box_.height : needed.height});
}
