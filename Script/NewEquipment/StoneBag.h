// The pages of the stone bag, and which of its places are selected. A selection belongs to the place, not to the stone.
#pragma once
#include <functional>
#include <set>
#include <vector>

#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"

// Places go by their item positions.
class StoneBag {
public:
    void build(ScrollPage& pages, const std::function<void(Button& place, int position)>& bind);
    void refresh(bool draggable) const;

    void select(int position, bool selected);  // a position outside the bag is ignored
    void toggle(int position) { select(position, !selectBtns_.contains(position)); }
    void clearSelection();
    std::vector<int> selection() const { return {selectBtns_.begin(), selectBtns_.end()}; }

private:
    struct Place {
        Weak<IconButton> button;
        Weak<Node> effect;
    };
    std::vector<Place> places_;
    std::set<int> selectBtns_;
};
