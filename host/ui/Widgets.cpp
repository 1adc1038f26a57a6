/*
 * Builds icon buttons, rich text and labels, and estimates text sizes by arithmetic instead of a
 * real font. A drop is decided by the target: its drag kind picks either the item manager or a
 * named entry point of the bridge, and the place of the dragged icon picks which of two names is
 * called. Rich text is gathered run by run between begin and finish, and gets its size at the end.
 * A label measures itself again whenever its text is set.
 */
#include "host/ui/Widgets.h"

#include <algorithm>
#include <cmath>

#include "host/services/Constants.h"
#include "host/services/ItemManager.h"
#include "host/ui/ScrollList.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// Room that a text takes; the stand-in measures with a letter half as wide as it is high. `width` 0: no wrapping.
Size sizeOfText(const std::string& text, int fontSize, float width) {
    // At size 20 a letter is 10 wide, so 25 letters are 250 long. Wrapped at 100 they take
    // ceil(2.5) = 3 lines, which gives a size of 100 by 3 * 20 * 1.2 = 72.
    const auto letterWidth = static_cast<float>(fontSize) / 2;
    float widest = 0, lines = 0;
    for (size_t begin = 0, end; begin < text.size(); begin = end + 1, ++lines) {
        // Without a further line break find returns npos, which min cuts to the end of the text.
        end = std::min(text.find('\n', begin), text.size());
        const float length = static_cast<float>(end - begin) * letterWidth;
        if (width > 0 && length > width) lines += std::ceil(length / width) - 1;
        widest = std::max(widest, width > 0 ? std::min(length, width) : length);
    }
    // An empty text is still one line high.
    return {widest, std::max(1.0f, lines) * static_cast<float>(fontSize) * 1.2f};
}

// The entry points that a drop calls, by the drag kind of the button that takes it.
struct Drop {
    int kind;
    const char* fromList;  // the icon was dragged out of a list or a page
    const char* fromSlot;  // from a place of the same sort
};
// The last two kinds use one entry point for both origins, so for them it makes no difference
// where the icon came from.
constexpr Drop kDrops[] = {{ESkillEquipItem, "ListItemDragToSLotItem", "SlotItemToSelf"},
                           {ESkillUpgradeItem, "ListItemDragToUpgradeSLotItem", "UpgradeSlotItemToSelf"},
                           {EPVPTopCampButton, "ExchangePVPTopCamp", "ExchangePVPTopCamp"},
                           {EPVPTopPrepareButton, "ExchangePVPTopPrepare", "ExchangePVPTopPrepare"}};

// Starts at the node itself and climbs to the root, so a list counts at whatever depth the control
// lies inside it.
bool standsInList(const Node* node) {
    for (; node; node = node->getParent())
        if (dynamic_cast<UIScrollList*>(node->getCompanion()) || dynamic_cast<ScrollPage*>(node->getCompanion()))
            return true;
    return false;
}
}  // namespace

IconButton* IconButton::create(Sprite* normal, Sprite* icon, Sprite* pressed, int touchPriority) {
    auto* button = new IconButton;
    button->setImages(normal, pressed);
    button->setIconSprite(icon);
    button->setTouchPriority(touchPriority);
    // The size comes from the normal picture alone; without one the node keeps the size it had.
    if (normal) button->getCurrentNode()->setContentSize(normal->getContentSize());
    return button;
}

void IconButton::setFrameSprite(Sprite* frame) { replaceSprite(frame_, frame, getAnimationNode(), 1); }

bool IconButton::dropOn(const IconButton& target) const {
    if (!draggable_ || target.isGone()) return false;
    // Stones bypass the table, and the item manager's answer becomes the result.
    if (target.dragKind_ == DRAG_STONE_BAG || target.dragKind_ == DRAG_STONE_SLOT)
        return ItemManager::Get()->moveStone(index_, target.index_);
    for (const Drop& drop : kDrops) {
        if (drop.kind != target.dragKind_) continue;
        const bool isSkill = drop.kind == ESkillEquipItem || drop.kind == ESkillUpgradeItem;
        if (isSkill && standsInList(target.getCurrentNode())) return false;  // only slots take skills
        const char* entry = standsInList(getCurrentNode()) ? drop.fromList : drop.fromSlot;
        logCall("drop", entry, index_, target.index_);
        // A failing entry point is logged and the result is still true: it tells that the target
        // took the drop, not that the logic carried it out.
        guarded("drop", [&] { bridge::call(entry, index_, target.index_); });
        return true;
    }
    return false;
}

HtmlNode* HtmlNode::create(float maxWidth) {
    auto* node = new HtmlNode;
    node->maxWidth_ = maxWidth;
    return node;
}

void HtmlNode::begin() {
    runs_.clear();
    removeAllChildren();
}

void HtmlNode::addLabel(std::string text, int size, const std::string&, Color3 color) {
    runs_.push_back({std::move(text), size, color});
}

int HtmlNode::addHyperLink(std::string text, int size, const std::string& font, Color3 color,
                           std::function<void(int)> onTap, int touchPriority, bool enabled) {
    // Shared by all nodes and not reset by begin, so a link made after a restart does not repeat
    // an earlier index.
    static RunState<int> lastLink;
    // Comes before the check and before text is moved away: a disabled link still shows its text
    // and counts in the size, but gets no button.
    addLabel(text, size, font, color);
    if (!enabled) return 0;
    const int link = ++*lastLink;
    auto* button = new Button(std::move(text));
    button->setTouchPriority(touchPriority);
    button->getMenuItem()->setTapHandler([link, onTap = std::move(onTap)](MenuItem*) {
        if (onTap) onTap(link);
    });
    addChild(button->getCurrentNode());
    return link;
}

// Joins the runs without separators and measures them all at the largest size: runs of 16 and 24
// are both taken as 24. Starting at 1 keeps the height above 0 when there are no runs.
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
    // Box and font size must be set before setString, which measures with them.
    label->box_ = box;
    label->fontSize_ = size;
    label->setString(std::move(text));
    return label;
}

void RIDUD::UILabelTTF::setString(std::string text) {
    text_ = std::move(text);
    Size needed = sizeOfText(text_, fontSize_, box_.width);
    // Each side is decided alone: a box of 100 by 0 stays 100 wide and takes its height from the
    // wrapped text.
    setContentSize({box_.width > 0 ? box_.width : needed.width, box_.height > 0 ? box_.height : needed.height});
}

void IconButton::resetDragHandlerPosition() { logCall("resetDragHandlerPosition"); }
