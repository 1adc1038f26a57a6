// Lists and pages that a finger moves.
//
// Items follow each other downwards in a vertical list and from right to left in a horizontal one. An item's place
// along the list counts from the middle of the view: the first, of length h in a view of length V, stands at V/2 - h/2,
// the later ones below or to the left; across the list it counts from the left edge. The offset is the distance
// scrolled away from the first item, from 0 to the length of the content less that of the view.
#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "host/ui/Control.h"

class MenuItemExpand : public MenuItem {  // goes into UIScrollList::addExpandedButton
public:
    static MenuItemExpand* create(Sprite* normal, Sprite* pressed, Sprite* disabled = nullptr);
};

class UIScrollList : public Control {
public:
    explicit UIScrollList(bool horizontal = false);
    void clearChildrens();                        // removes every item; numbering starts at 0 again
    Control* AddBaseItem(Size size, Node* node);  // appends a node as one item
    // A tappable row; its tag is its number from 0 until it is changed.
    Button* AddNewItem(Sprite* normal, Sprite* pressed, std::string text1, const std::string& text2, Color3 color,
                       int touchPriority);
    // Extra button over a row; the caller places it.
    Button* addExpandedButton(MenuItemExpand* item, int touchPriority, const std::string& clickSuffix = "");
    void removeItem(Control* item);                                   // the others close up and keep their tags
    bool checkChildInView(Control* item) const;                       // whether the item lies in the visible area
    void setCanReceiveScrollCallback(bool armed) { armed_ = armed; }  // arms one end-of-list call
    void setScrollEndHandler(std::function<void()> handler) { scrollEnd_ = std::move(handler); }
    void setStartOffset(Point offset) { setContentOffset(offset); }  // where the built list opens
    void setContentOffset(Point offset);
    Point getContentOffset() const;
    void scrollToStart() { setContentOffset({}); }
    void scrollToEnd();
    Size getViewSize() const { return getCurrentNode()->getContentSize(); }
    Size getContentSize() const;     // all items
    void setContentSize(Size size);  // holds until an item comes or goes
    void setTouchEnabled(bool enabled) { touchable_ = enabled; }

    // ---- only in the stand-in

    void swipeToEnd();      // as a finger does: fires the armed end-of-list call
    void swipeTo(int row);  // as a finger does: until that row comes first, or the list ends
    std::vector<Control*> items() const;
    std::string describe() const override;

private:
    Control* append(Control* item, Size size);
    void lineUp(Control& item);  // behind those that stand already
    void arrange();              // the items, one behind the other
    void place();                // the content, as far as it is scrolled
    float along(Size size) const { return horizontal_ ? size.width : size.height; }
    float along(Point point) const { return horizontal_ ? point.x : point.y; }
    Node* content_ = Node::create();  // holds the items; begins in the middle of the view
    std::vector<Weak<Control>> items_;
    std::optional<Size> givenSize_;
    std::function<void()> scrollEnd_;
    size_t nodes_ = 0;    // in the content when it was last laid out
    float length_ = 0;    // of all items
    float scrolled_ = 0;  // as asked for; the content may still be shorter
    int added_ = 0;
    bool horizontal_, armed_ = false, touchable_ = true;
};

class ScrollPage : public Control {  // pages count from 0
public:
    void addPage(Node* page);
    void removeAllPages();  // shows page 0 again
    int getPageCount() const { return static_cast<int>(pages_.size()); }
    int getCurrentPage() const { return current_; }
    void moveToPage(int page, bool animated = false);  // runs the page-change handler too
    void setPageChangeHandler(std::function<void(int page)> handler) { pageChange_ = std::move(handler); }
    void setTouchEnabled(bool enabled) { touchable_ = enabled; }
    void showIndicator(bool shown);
    void setTouchStolenDistance(float distance);

    // ---- only in the stand-in

    void swipe(int pages);  // as a finger does: so many pages on, or back
    std::string describe() const override;

private:
    std::vector<Weak<Node>> pages_;
    std::function<void(int)> pageChange_;
    int current_ = 0;
    bool touchable_ = true;
};
