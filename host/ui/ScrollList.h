// Lists and pages that a finger moves.
//
// Items follow each other downwards in a vertical list and from right to left in a horizontal one. An item's place
// along the list counts from the middle of the view: the first, of length h in a view of length V, stands at V/2 - h/2,
// the later ones below or to the left; across the list it counts from the left edge. The offset is the distance
// scrolled away from the first item, from 0 to the length of the content less that of the view.
#pragma once
#include <functional>
#include <vector>

#include "host/ui/Control.h"

class MenuItemExpand : public MenuItem {  // goes into UIScrollList::addExpandedButton
public:
    static MenuItemExpand* create(Sprite* normal, Sprite* pressed, Sprite* disabled = nullptr);
};

class UIScrollList : public Control {
public:
    explicit UIScrollList(bool horizontal = false) : horizontal_(horizontal) {}
    void clearChildrens();                        // removes every item; numbering starts at 0 again
    Control* AddBaseItem(Size size, Node* node);  // appends a node as one item
    // A tappable row; its tag is its number from 0 until it is changed.
    Button* AddNewItem(Sprite* normal, Sprite* pressed, std::string text1, const std::string& text2, Color3 color,
                       int touchPriority);
    Button* addExpandedButton(MenuItemExpand* item, int touchPriority,
                              const std::string& clickSuffix = "");  // extra button over a row
    void removeItem(Control* item);                                  // the others close up and keep their tags
    bool checkChildInView(Control* item) const;
    void setCanReceiveScrollCallback(bool armed) { armed_ = armed; }  // arms one end-of-list call
    void setScrollEndHandler(std::function<void()> handler) { scrollEnd_ = std::move(handler); }
    void setStartOffset(Point offset) { setContentOffset(offset); }  // where the built list opens
    void setContentOffset(Point offset);
    Point getContentOffset() const { return offset_; }
    void scrollToStart() { setContentOffset({}); }
    void scrollToEnd();
    Size getViewSize() const { return getCurrentNode()->getContentSize(); }
    Size getContentSize() const;  // all items
    void setContentSize(Size size) { getCurrentNode()->setContentSize(size); }
    void setTouchEnabled(bool enabled) { touchable_ = enabled; }

    void swipeToEnd();  // as a finger does: fires the armed end-of-list call
    const std::vector<Control*>& items() const { return items_; }
    std::string describe() const override;

private:
    Control* append(Control* item, Size size);
    void arrange();
    float along(Size size) const { return horizontal_ ? size.width : size.height; }
    float longest() const;
    std::vector<Control*> items_;
    std::function<void()> scrollEnd_;
    Point offset_;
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
    void setPageChangeHandler(std::function<void(int)> handler) { pageChange_ = std::move(handler); }
    void setTouchEnabled(bool enabled) { touchable_ = enabled; }
    void showIndicator(bool visible) { indicator_ = visible; }
    void setTouchStolenDistance(float distance) { stolenDistance_ = distance; }
    std::string describe() const override;

private:
    std::vector<Weak<Node>> pages_;
    std::function<void(int)> pageChange_;
    float stolenDistance_ = 0;
    int current_ = 0;
    bool touchable_ = true, indicator_ = true;
};
