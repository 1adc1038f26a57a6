/*
 * Builds rows by looking up frames in a sprite sheet and placing nodes where those frames stand.
 * Pictures, labels and buttons all pass through `find`, which gives the place, and `standAt`,
 * which adds the node or hides it. A Row holds its node, list and item weakly, so copies share
 * them and the methods that change the row test them first.
 */
#include "Script/Common/Row.h"

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "host/engine/AspriteManager.h"
#include "runtime/Log.h"

namespace {
Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
}  // namespace

// `find` reads sheet_, so sheet_ must stay declared before background_. The new node is held only
// weakly, so the public constructors hand it to a list or a parent at once.
Row::Row(const char* sheet, const std::string& background)
    : sheet_(sheet), background_(find(background).value_or(Place{})), node_(Node::create()) {}

Row::Row(UIScrollList& list, const char* sheet, const std::string& background) : Row(sheet, background) {
    list_ = &list;
    item_ = list.AddBaseItem(background_.size, node());
}

Row::Row(Node& parent, const char* sheet, const std::string& background) : Row(sheet, background) {
    node_->setPosition(centreOf(parent));
    parent.addChild(node());
}

Row Row::tappable(UIScrollList& list, const char* sheet, const std::string& background, const std::string& pressed,
                  int touchPriority) {
    return tappable(list, sheet, background, frameOf(sheet, background), frameOf(sheet, pressed), touchPriority);
}

Row Row::tappable(UIScrollList& list, const char* sheet, const std::string& background, Sprite* normal, Sprite* pressed,
                  int touchPriority) {
    Button* button = list.AddNewItem(normal, pressed, "", "", kWhite, touchPriority);
    // Built as on a panel, with the button's node for a parent. Setting list_ and item_ afterwards
    // makes it a row of the list, which `self`, `remove` and `isInView` rely on.
    Row row(*button->getCurrentNode(), sheet, background);
    row.list_ = &list;
    row.item_ = button;
    return row;
}

// Only elements added through the returned handle get the depth; this handle keeps its own.
Row Row::at(int z) const {
    Row same = *this;
    same.z_ = z;
    return same;
}

// The part keeps the list and item of the whole row, so `remove` and `isInView` on it still
// concern the whole row. Its node lies at this handle's depth, while depths inside it start at 0
// again.
Row Row::cell() const {
    Row part = *this;
    part.node_ = Node::create();
    part.z_ = 0;
    if (node_) node_->addChild(part.node(), z_);
    return part;
}

Row Row::cell(const std::string& from, const std::string& to) const {
    Row part = cell();
    // Frames at x = 100 and x = 340 move the part 240 to the right. If either is missing, the part
    // stays at the row's own origin.
    if (const auto start = find(from), end = find(to); start && end)
        part.node_->setPosition(end->position - start->position);
    return part;
}

std::optional<Row::Place> Row::find(const std::string& frame) const {
    const SheetFrame found = AspriteManager::getInstance()->getOneFrameAndPosition(sheet_, frame);
    if (found.sprite) return Place{found.position, found.size};
    Log::error(std::string(sheet_) + " has no frame " + frame);
    return std::nullopt;
}

void Row::standAt(const std::optional<Place>& place, Node* node) const {
    if (!node_) return;
    if (!place) return keepOutOfSight(*node_.get(), node);
    // Sheet positions become offsets from the background's: with the background at (300, 200), a
    // frame at (350, 180) puts the node at (50, -20).
    node->setPosition(place->position - background_.position);
    node_->addChild(node, z_);
}

bool Row::put(const std::string& place, Node* node) const {
    if (!node) return false;
    const auto box = find(place);
    // Called without a box too, so that the node is hidden with the row while the caller gets
    // false.
    standAt(box, node);
    return box && node_;
}

Sprite* Row::picture(const std::string& place, const std::string& frame) const {
    return picture(place, frameOf(sheet_, frame));
}

RIDUD::UILabelTTF& Row::label(const std::string& place, std::string text, const TextStyle& style) const {
    const auto box = find(place);
    auto* label = RIDUD::UILabelTTF::create(std::move(text), KJLinXin, style.size, box ? box->size : Size{},
                                            static_cast<int>(style.align));
    label->setColor(style.color);
    standAt(box, label);
    return *label;
}

IconButton& Row::button(const std::string& name, const std::string& place, const ButtonLook& look) const {
    auto sprite = [this](const std::string& frame) { return frame.empty() ? nullptr : frameOf(sheet_, frame); };
    auto* button = IconButton::create(sprite(look.normal), nullptr,
                                      sprite(look.pressed.empty() ? look.normal : look.pressed), look.touchPriority);
    button->SetButtonName(name);
    const auto box = find(place);
    // With no normal picture to give it a size, the button takes the size of its place.
    if (box && look.normal.empty()) button->getCurrentNode()->setContentSize(box->size);
    standAt(box, button->getCurrentNode());
    return *button;
}

IconButton& Row::item(const std::string& name, const std::string& place, ItemPair item, const SlotStyle& style,
                      const ButtonLook& look) const {
    IconButton& slot = button(name, place, look);
    showItem(slot, item, style);
    // The handler captures a copy of the row, not `this`, because the handle it was called on may
    // be gone by the time of a tap.
    if (style.tip != kNoTip)
        slot.getMenuItem()->setTapHandler([row = *this, &slot, id = item.id, showTip = style.tip](MenuItem*) {
            if (row.isInView()) showTip(slot, id);
        });
    return slot;
}

Button& Row::self() const {
    // The cast gives null both for an item that has gone and for one that is no button, so either
    // case ends at the inert button.
    auto* button = dynamic_cast<Button*>(item_.get());
    return button ? *button : *new Button;  // an inert one, which goes when the frame ends
}

void Row::clear() const {
    if (node_) node_->removeAllChildren();
}

void Row::remove() const {
    if (list_) list_->removeItem(item_.get());
}

// Without a list, the row counts as in view for as long as its node lives.
bool Row::isInView() const { return node_ && (!list_ || list_->checkChildInView(item_.get())); }
