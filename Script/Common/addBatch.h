// For long lists, which get their rows a batch at a time as the player scrolls.
#pragma once
#include <deque>

#include "host/ui/ScrollList.h"

// Shows up to `size` of the waiting entries. After a full batch the list will make its end-of-list call, and the answer
// is true.
template <class Entry, class Show>
bool addBatch(UIScrollList& list, std::deque<Entry>& waiting, int size, Show show) {
    for (int added = 0; added < size; ++added) {
        if (waiting.empty()) return false;
        show(waiting.front());
        waiting.pop_front();
    }
    list.setCanReceiveScrollCallback(true);
    return true;
}
