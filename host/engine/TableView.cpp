/*
 * Shows a window of rows from a data source and moves a fixed set of cells through them. Creation,
 * reloading and scrolling all end in fill(), which moves cells between those in view and the spare
 * ones and asks the source for rows that lack a cell. The source can take a spare cell with
 * dequeueCell() while it answers.
 */
#include "host/engine/TableView.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "runtime/Log.h"

TableView* TableView::create(TableDataSource* source, Size view, bool horizontal) {
    auto* table = new TableView;
    table->source_ = source;
    table->horizontal_ = horizontal;
    table->setContentSize(view);
    table->fill();
    return table;
}

TableCell* TableView::dequeueCell() {
    TableCell* cell = nullptr;
    // The pop also runs after the cell that ends the loop, so a cell handed out leaves the spare
    // list; entries whose cell is gone are dropped on the way.
    for (; !cell && !spare_.empty(); spare_.pop_back()) cell = spare_.back().get();
    return cell;
}

TableCell* TableView::getCell(int index) const {
    auto cell = cells_.find(index);
    return cell == cells_.end() ? nullptr : cell->second.get();
}

void TableView::reloadData() {
    // With no row left in view, fill() asks the source for each visible row again.
    for (auto& [row, cell] : std::exchange(cells_, {})) spare_.push_back(cell);
    fill();
}

void TableView::fill() {
    const Size cell = source_->cellSizeForTable(this);
    const int rows = source_->numberOfCellsInTableView(this);
    const float length = horizontal_ ? cell.width : cell.height;
    const float view = horizontal_ ? getContentSize().width : getContentSize().height;
    // Rounded up so that a partly visible row gets a cell: a view of 250 with rows of 100 shows 3.
    // A length of 0 shows none and avoids the division.
    const int shown = length > 0 ? static_cast<int>(std::ceil(view / length)) : 0;
    // With 10 rows and 3 shown, the first row is at most 7; a list shorter than the view starts at
    // 0.
    first_ = std::clamp(first_, 0, std::max(0, rows - shown));
    const int end = std::min(rows, first_ + shown);
    // Runs before the source is asked, so cells that just left the view can be reused in this same
    // pass.
    std::erase_if(cells_, [&](auto& entry) {
        bool outside = entry.first < first_ || entry.first >= end;
        if (outside) spare_.push_back(entry.second);
        return outside;
    });
    for (int row = first_; row < end; ++row) {
        if (getCell(row)) continue;
        TableCell* filled = source_->tableCellAtIndex(this, row);
        if (!filled) continue;
        filled->index_ = row;
        if (filled->getParent() != this) addChild(filled);
        filled->setVisible(true);
        const float along = length * static_cast<float>(row - first_);
        // A vertical list counts down from the top edge: in a view of 300 with rows of 100, the
        // first row lies at 200 and the second at 100.
        filled->setPosition(horizontal_ ? Point{along, 0} : Point{0, view - along - length});
        cells_[row] = filled;
    }
    // Hides only what the source did not take back above.
    for (const auto& unused : spare_)
        if (unused) unused->setVisible(false);
}

void TableView::scrollTo(int firstRow) {
    first_ = firstRow;
    fill();
}

void TableView::touch(int row) {
    if (TableCell* cell = getCell(row)) guarded("table cell", [&] { source_->tableCellTouched(this, cell); });
}

void TableView::setBounceable(bool bounces) { logCall("setBounceable", bounces); }

void TableView::setTouchPriority(int priority) { logCall("setTouchPriority", priority); }
