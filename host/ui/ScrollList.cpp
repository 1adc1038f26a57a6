/*
 * Lays items out along one axis by adding up their lengths, and scrolls by moving the one content
 * node that carries them. Appending places just the new item behind the others, while removing or
 * clearing starts the layout again from length 0. The offset is stored as asked for and clamped
 * when it is read, so it follows the content as that grows or shrinks. Pages need no layout: one
 * is made visible and the others are hidden. Items and pages are kept as weak pointers, so those
 * that went by other ways are skipped.
 */
#include "host/ui/ScrollList.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "runtime/Log.h"

namespace {
class BaseItem : public Control {
public:
    std::string describe() const override { return "item"; }
};

class ExpandedButton : public Button {
public:
    explicit ExpandedButton(MenuItem* item) : Button(item, "") {}
};
}  // namespace

MenuItemExpand* MenuItemExpand::create(Sprite* normal, Sprite* pressed, Sprite* disabled) {
    auto* item = new MenuItemExpand;
    for (Sprite* sprite : {normal, pressed, disabled}) item->addChild(sprite);
    return item;
}

UIScrollList::UIScrollList(bool horizontal) : horizontal_(horizontal) { getCurrentNode()->addChild(content_); }

void UIScrollList::clearChildrens() {
    content_->removeAllChildren();
    items_.clear();
    added_ = 0;
    scrolled_ = 0;
    arrange();
}

std::vector<Control*> UIScrollList::items() const {
    std::vector<Control*> living;
    // An item destroyed elsewhere leaves a null entry in items_; skipping it here also keeps it
    // out of the layout.
    for (const auto& item : items_)
        if (item) living.push_back(item.get());
    return living;
}

Control* UIScrollList::append(Control* item, Size size) {
    // length_ still counts the lost row, so without a fresh layout the new item would leave a gap
    // before it.
    if (content_->getChildren().size() < nodes_) arrange();  // a row went without removeItem
    item->getCurrentNode()->setContentSize(size);
    content_->addChild(item->getCurrentNode());
    items_.emplace_back(item);
    ++added_;
    givenSize_.reset();
    lineUp(*item);
    nodes_ = content_->getChildren().size();
    place();
    return item;
}

Control* UIScrollList::AddBaseItem(Size size, Node* node) {
    auto* item = new BaseItem;
    item->getCurrentNode()->addChild(node);
    return append(item, size);
}

Button* UIScrollList::AddNewItem(Sprite* normal, Sprite* pressed, std::string text1, const std::string& text2, Color3,
                                 int touchPriority) {
    if (!text2.empty()) text1 += (text1.empty() ? "" : " ") + text2;
    auto* row = new Button(std::move(text1));
    row->setImages(normal, pressed);
    row->setTouchPriority(touchPriority);
    // Taken before append counts the row. Removal does not lower added_: after rows 0, 1 and 2,
    // with row 1 removed, the next tag is 3.
    row->getMenuItem()->setTag(added_);
    append(row, normal ? normal->getContentSize() : Size{getViewSize().width, 40});
    return row;
}

Button* UIScrollList::addExpandedButton(MenuItemExpand* item, int touchPriority, const std::string&) {
    auto* button = new ExpandedButton(item);
    button->setTouchPriority(touchPriority);
    // Joins the content but not items_: it scrolls with the rows and clearing removes it, yet it
    // takes up no length.
    content_->addChild(button->getCurrentNode(), 1);
    return button;
}

void UIScrollList::removeItem(Control* item) {
    // Null must stop here, since it would match the entries whose items are gone and then be
    // dereferenced. An item of another list matches nothing and stays where it is.
    if (!item || std::erase_if(items_, [&](auto& own) { return own.get() == item; }) == 0) return;
    item->getCurrentNode()->removeFromParent();
    arrange();
}

// Uses length_ as the sum of the items before this one, so the order of calls is the order in the
// list. In a view of 400, rows of 100 get 200 - 0 - 50 = 150, then 200 - 100 - 50 = 50.
void UIScrollList::lineUp(Control& item) {
    Node* node = item.getCurrentNode();
    const float length = along(node->getContentSize());
    const float middle = along(getViewSize()) / 2 - length_ - length / 2;
    node->setPosition(horizontal_ ? Point{middle, node->getPosition().y} : Point{node->getPosition().x, middle});
    length_ += length;
}

void UIScrollList::arrange() {
    givenSize_.reset();
    length_ = 0;
    nodes_ = content_->getChildren().size();
    for (Control* item : items()) lineUp(*item);
    place();
}

void UIScrollList::place() {
    const Point offset = getContentOffset();
    // A growing offset moves the content up or to the right, which brings in the later items that
    // lie below or to the left.
    content_->setPosition(horizontal_ ? Point{getViewSize().width / 2 + offset.x, 0}
                                      : Point{0, getViewSize().height / 2 + offset.y});
}

// Compares the distance between the two middles with half the sum of both lengths. In a view of
// 400 an item of 100 at -250 is out, since 250 < 250 fails: touching the edge is not enough.
bool UIScrollList::checkChildInView(Control* item) const {
    if (!item || item->getCurrentNode()->getParent() != content_) return false;
    const Node* node = item->getCurrentNode();
    const float fromMiddle = along(node->getPosition()) + along(getContentOffset());
    return std::abs(fromMiddle) < (along(getViewSize()) + along(node->getContentSize())) / 2;
}

void UIScrollList::setContentOffset(Point offset) {
    // Kept unclamped: 300 set on an empty list reads as 0 at first, and in full once the content
    // is 300 longer than the view.
    scrolled_ = along(offset);
    place();
}

Point UIScrollList::getContentOffset() const {
    const float furthest = std::max(0.0f, along(getContentSize()) - along(getViewSize()));
    const float offset = std::clamp(scrolled_, 0.0f, furthest);
    return horizontal_ ? Point{offset, 0} : Point{0, offset};
}

void UIScrollList::scrollToEnd() {
    const Size size = getContentSize();
    // Asks for more than can be scrolled and leaves the cut to getContentOffset: content of 600 in
    // a view of 400 ends at 200.
    setContentOffset({size.width, size.height});
}

Size UIScrollList::getContentSize() const {
    if (givenSize_) return *givenSize_;
    return horizontal_ ? Size{length_, getViewSize().height} : Size{getViewSize().width, length_};
}

void UIScrollList::setContentSize(Size size) {
    givenSize_ = size;
    place();
}

void UIScrollList::swipeToEnd() {
    if (!touchable_) return;
    scrollToEnd();
    // A copy, because the handler may set another one and would otherwise destroy the function
    // that is running.
    const auto handler = scrollEnd_;
    // Disarmed before the call, so that the handler itself can arm the next one.
    if (std::exchange(armed_, false)) guarded("end of " + name(), handler);
}

void UIScrollList::swipeTo(int row) {
    if (!touchable_) return;
    float before = 0;
    for (Control* item : items())
        if (row-- > 0) before += along(item->getCurrentNode()->getContentSize());
    // With six rows of 100 in a view of 400, row 1 gives offset 100, but row 2 gives 200 >= 600 -
    // 400 and counts as the end. Row 0 does not, even when the list is shorter than the view.
    if (before > 0 && before >= along(getContentSize()) - along(getViewSize())) return swipeToEnd();
    setContentOffset({before, before});
}

std::string UIScrollList::describe() const { return "list of " + std::to_string(items().size()); }

void ScrollPage::addPage(Node* page) {
    if (!page) return;
    getCurrentNode()->addChild(page);
    page->setVisible(pages_.size() == static_cast<size_t>(current_));
    pages_.emplace_back(page);
}

void ScrollPage::removeAllPages() {
    // pages_ is already empty while the nodes leave their parent.
    for (auto& page : std::exchange(pages_, {}))
        if (page) page->removeFromParent();
    current_ = 0;
}

void ScrollPage::moveToPage(int page, bool) {
    // A page out of range changes nothing and runs no handler; moving to the current page does run
    // it.
    if (page < 0 || page >= getPageCount()) return;
    current_ = page;
    for (int number = 0; number < getPageCount(); ++number)
        if (Node* shown = pages_[static_cast<size_t>(number)].get()) shown->setVisible(number == page);
    const auto handler = pageChange_;
    guarded("page of " + name(), handler, page);
}

void ScrollPage::swipe(int pages) {
    if (touchable_) moveToPage(current_ + pages);
}

std::string ScrollPage::describe() const {
    return "page " + std::to_string(pages_.empty() ? 0 : current_ + 1) + " of " + std::to_string(pages_.size());
}

void ScrollPage::showIndicator(bool shown) { logCall("showIndicator", shown); }

void ScrollPage::setTouchStolenDistance(float distance) { logCall("setTouchStolenDistance", distance); }
