// What a finger can do on a screen, as console commands.
#pragma once
#include <algorithm>
#include <map>
#include <set>

#include "Script/Common/Screen.h"
#include "client/ScreenTree.h"
#include "host/engine/TableView.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"

inline bool standsIn(const Node* node, const Screen& screen) {
    const Node* layout = screen.layout() ? screen.layout()->getCurrentNode() : nullptr;
    while (node && node != screen.layer() && node != layout) node = node->getParent();
    return node != nullptr;
}

// "" when a finger can do nothing with the node.
inline std::string gestureOn(const Seen& seen) {
    const std::string path = '"' + (seen.layout.empty() ? "" : seen.layout + "/") + seen.path + '"';
    auto* button = dynamic_cast<Button*>(seen.control());
    if ((button && button->isEnabled()) || dynamic_cast<TableCell*>(seen.node)) return "tap " + path;
    if (dynamic_cast<UIScrollList*>(seen.control()) || dynamic_cast<ScrollPage*>(seen.control()) ||
        dynamic_cast<TableView*>(seen.node))
        return "swipe " + path + " end";
    return "";
}

// Without a screen, on all that is to be seen. Swipes come last, for they take rows out of view.
inline std::vector<std::string> gesturesOn(const Screen* screen) {
    constexpr size_t kRowsOfAList = 2;  // the others are made by the same code
    std::vector<std::string> all;
    std::map<Node*, std::set<Node*>> rowsOfList;
    for (const Seen& seen : seenNodes()) {
        const std::string gesture = gestureOn(seen);
        if (gesture.empty() || (screen && !standsIn(seen.node, *screen))) continue;
        if (seen.row) {
            auto& rows = rowsOfList[seen.row->getParent()];
            if (rows.size() < kRowsOfAList) rows.insert(seen.row);
            if (!rows.contains(seen.row)) continue;
        }
        all.push_back(gesture);
    }
    std::stable_partition(all.begin(), all.end(), [](auto& gesture) { return gesture.starts_with("tap "); });
    return all;
}
