// A list that keeps cells only for the rows in view.
#pragma once
#include <map>
#include <vector>

#include "host/engine/Node.h"

class TableView;

class TableCell : public Node {
public:
    static TableCell* create() { return new TableCell; }
    int getIndex() const { return index_; }  // row it shows now, from 0

private:
    friend class TableView;
    int index_ = 0;
};

struct TableDataSource {
    virtual ~TableDataSource() = default;
    virtual Size cellSizeForTable(TableView* table) = 0;
    virtual int numberOfCellsInTableView(TableView* table) = 0;
    virtual TableCell* tableCellAtIndex(TableView* table, int index) = 0;  // fills a reused cell or a new one
    virtual void tableCellTouched(TableView* table, TableCell* cell) = 0;
};

class TableView : public Node {
public:
    static TableView* create(TableDataSource* source, Size view, bool horizontal);  // starts at the first cell
    TableCell* dequeueCell();             // a cell scrolled out of view, or null
    TableCell* getCell(int index) const;  // null while the row has no cell
    void reloadData();
    void setBounceable(bool bounces);
    void setTouchPriority(int priority);

    // ---- only in the stand-in

    int rowCount() { return source_->numberOfCellsInTableView(this); }
    void scrollTo(int firstRow);  // as a swipe does
    void touch(int row);          // as a tap beside the cell's own buttons does

private:
    void fill();
    TableDataSource* source_ = nullptr;
    bool horizontal_ = false;
    int first_ = 0;
    std::map<int, Weak<TableCell>> cells_;
    std::vector<Weak<TableCell>> spare_;
};
