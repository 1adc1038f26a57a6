#include "host/ui/ScrollList.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "host/engine/Log.h"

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

void UIScrollList::clearChildrens() {
    for (Control* item : std::exchange(items_, {})) item->getCurrentNode()->removeFromParent();
    added_ = 0;
    offset_ = {};
}

Control* UIScrollList::append(Control* item, Size size) {
    item->getCurrentNode()->setContentSize(size);
    getCurrentNode()->addChild(item->getCurrentNode());
    items_.push_back(item);
    ++added_;
    arrange();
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
    row->getMenuItem()->setTag(added_);
    append(row, normal ? normal->getContentSize() : Size{getViewSize().width, 40});
    return row;
}

Button* UIScrollList::addExpandedButton(MenuItemExpand* item, int touchPriority, const std::string&) {
    auto* button = new ExpandedButton(item);
    button->setTouchPriority(touchPriority);
    getCurrentNode()->addChild(button->getCurrentNode(), 1);
    return button;
}

void UIScrollList::removeItem(Control* item) {
    if (std::erase(items_, item) == 0) return;
    item->getCurrentNode()->removeFromParent();
    arrange();
}

float UIScrollList::longest() const {
    float length = 0;
    for (Control* item : items_) length += along(item->getCurrentNode()->getContentSize());
    return length;
}

void UIScrollList::arrange() {
    float passed = -(horizontal_ ? offset_.x : offset_.y);
    for (Control* item : items_) {
        Node* node = item->getCurrentNode();
        float length = along(node->getContentSize());
        float place = along(getViewSize()) / 2 - passed - length / 2;
        node->setPosition(horizontal_ ? Point{place, node->getPosition().y} : Point{node->getPosition().x, place});
        passed += length;
    }
}

bool UIScrollList::checkChildInView(Control* item) const {
    if (std::ranges::find(items_, item) == items_.end()) return false;
    Node* node = item->getCurrentNode();
    float place = horizontal_ ? node->getPosition().x : node->getPosition().y;
    return std::abs(place) < (along(getViewSize()) + along(node->getContentSize())) / 2;
}

void UIScrollList::setContentOffset(Point offset) {
    offset_ = offset;
    arrange();
}

void UIScrollList::scrollToEnd() {
    float end = std::max(0.0f, longest() - along(getViewSize()));
    setContentOffset(horizontal_ ? Point{end, 0} : Point{0, end});
}

Size UIScrollList::getContentSize() const {
    return horizontal_ ? Size{longest(), getViewSize().height} : Size{getViewSize().width, longest()};
}

void UIScrollList::swipeToEnd() {
    if (!touchable_) return;
    scrollToEnd();
    if (!std::exchange(armed_, false)) return;
    if (auto handler = scrollEnd_) guarded("end of " + name(), handler);
}

std::string UIScrollList::describe() const { return "list of " + std::to_string(items_.size()); }

void ScrollPage::addPage(Node* page) {
    if (!page) return;
    getCurrentNode()->addChild(page);
    page->setVisible(pages_.size() == static_cast<size_t>(current_));
    pages_.emplace_back(page);
}

void ScrollPage::removeAllPages() {
    for (auto& page : std::exchange(pages_, {}))
        if (page) page->removeFromParent();
    current_ = 0;
}

void ScrollPage::moveToPage(int page, bool) {
    if (page < 0 || page >= getPageCount()) return;
    current_ = page;
    for (int number = 0; number < getPageCount(); ++number)
        if (Node* shown = pages_[static_cast<size_t>(number)].get()) shown->setVisible(number == page);
    if (auto handler = pageChange_) guarded("page of " + name(), [&] { handler(page); });
}

std::string ScrollPage::describe() const {
    return "page " + std::to_string(pages_.empty() ? 0 : current_ + 1) + " of " + std::to_string(pages_.size());
}
