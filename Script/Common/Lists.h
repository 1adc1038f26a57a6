// Ways to fill lists and pages.
#pragma once
#include <deque>
#include <optional>
#include <string>
#include <utility>

#include "Script/Common/Row.h"

// Hands out the cells of a list that has two to a row, left and right in turn.
class TwoToARow {
public:
    // A right cell is drawn by the same frames as a left one, moved as far as from the frame `left` to `right`.
    TwoToARow(UIScrollList& list, const char* sheet, std::string background, std::string left, std::string right)
        : list_(list),
          sheet_(sheet),
          background_(std::move(background)),
          left_(std::move(left)),
          right_(std::move(right)) {}

    Row next() {
        if (const auto row = std::exchange(halfFull_, std::nullopt)) return row->cell(left_, right_);
        return halfFull_.emplace(list_, sheet_, background_).cell();
    }

private:
    UIScrollList& list_;
    const char* sheet_;
    std::string background_, left_, right_;
    std::optional<Row> halfFull_;
};

// Keeps one tappable row of a list looking selected. The row may go meanwhile.
class RowHighlight {
public:
    void moveTo(const Row& row) {
        clear();
        selected_ = &row.self();
        selected_->setSelected(true);
    }
    void clear() {
        if (const auto before = std::exchange(selected_, nullptr)) before->setSelected(false);
    }

private:
    Weak<Button> selected_;
};

// For a long list, which gets its rows a batch at a time as the player scrolls: shows up to `size` of the waiting
// entries. After a full batch the list will make its end-of-list call, and the answer is true.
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

inline Node& addEmptyPage(ScrollPage& pages) {
    Node* page = Node::create();
    pages.addPage(page);
    return *page;
}
