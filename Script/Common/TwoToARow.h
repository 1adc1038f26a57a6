// Hands out the cells of a list that has two to a row, left and right in turn.
#pragma once
#include <optional>
#include <string>
#include <utility>

#include "Script/Common/Row.h"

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
