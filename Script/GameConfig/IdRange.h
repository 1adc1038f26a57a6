// From a table's first key to its last. The host tells by such ranges which feature a count of its own belongs to.
#pragma once
#include "Script/GameConfig/Table.h"

class IdRange {
public:
    explicit IdRange(const Table& table) {
        if (table.size() > 0) first_ = (*table.begin()).key();
        for (const Table::Row row : table) last_ = row.key();
    }
    bool contains(int id) const { return first_ <= id && id <= last_; }  // also an id between two rows

private:
    int first_ = 0, last_ = 0;
};
