// The strip of the feature preview: a cell for each row of Function_Preview, one of them highlighted.
#pragma once
#include <functional>

#include "host/engine/TableView.h"

class FeatureStrip : private TableDataSource {
public:
    FeatureStrip(Node& holder, int heroLevel, std::function<void()> onSelected);

    int curCell() const { return curCell_; }  // the key of the selected feature

private:
    Size cellSizeForTable(TableView*) override { return {120, 130}; }
    int numberOfCellsInTableView(TableView*) override;
    TableCell* tableCellAtIndex(TableView* table, int index) override;
    void tableCellTouched(TableView* table, TableCell* cell) override;

    int heroLevel_;
    std::function<void()> onSelected_;
    int curCell_ = 1;
};
