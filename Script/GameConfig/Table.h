// A table of static game data, read from a file that a designer edits.
//
// The file lies under "Script/GameConfig/" and ends in ".tsv". Its first line names the columns, each other line is a
// row; cells are separated by tabs, the first cell is the key. An empty cell, or one beyond the end of its line, is no
// value; "" (two quotes) is the empty text. Lines that begin with # and blank lines are passed over. Keys are whole
// numbers or texts, told by the first row.
//
// The file is read and indexed when someone first asks for the table. Cells are views into that one copy: a look-up
// allocates nothing, and a file that changes meanwhile does no harm. A line holds up to 64 KB. Rows with whole numbers
// as keys come in ascending order, others as they stand in the file.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Script/GameConfig/Cells.h"

class Table {
public:
    class Row {
    public:
        Row() = default;                                              // none
        explicit operator bool() const { return table_ != nullptr; }  // whether the table has the row
        int key() const;                                              // 0 for a key that is a text
        std::string_view keyText() const;

        // None when the row has no value there. A column that the table lacks is an error, thrown at once.
        std::optional<std::string_view> find(std::string_view column) const;
        std::string_view text(std::string_view column) const { return find(column).value_or(""); }
        int64_t number(std::string_view column) const;  // of the digits that the cell begins with; 0 without any

    private:
        friend class Table;
        Row(const Table* table, const char* line, const uint16_t* ends) : table_(table), line_(line), ends_(ends) {}
        std::string_view cell(size_t column) const;
        const Table* table_ = nullptr;
        const char* line_ = nullptr;
        const uint16_t* ends_ = nullptr;  // of its cells
    };

    // `name`: the global by which the host reads the table. `module`: the file by which the host runs it; the data file
    // is named after it unless `parts` names several, whose rows together make the table.
    Table(const char* name, const char* module, std::vector<std::string> parts = {});
    Table(const Table&) = delete;
    Table& operator=(const Table&) = delete;
    ~Table();

    Row operator[](int64_t key) const;
    Row operator[](std::string_view key) const;
    bool hasColumn(std::string_view column) const;    // the key is none
    const std::vector<std::string>& columns() const;  // the key's name comes first
    int size() const;
    int rowCount() const;  // rows 1, 2, 3 ... up to the first gap; a row 0 does not count
    const char* name() const { return name_; }

    class Iterator {
    public:
        Row operator*() const { return table_->rowAt(place_); }
        Iterator& operator++() { return ++place_, *this; }
        bool operator==(const Iterator& other) const { return place_ == other.place_; }

    private:
        friend class Table;
        Iterator(const Table* table, size_t place) : table_(table), place_(place) {}
        const Table* table_;
        size_t place_;
    };
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, static_cast<size_t>(size())}; }

    void forget();                                  // the next look-up reads the files again
    static const std::vector<const Table*>& all();  // every table there is, for checks over all data
    size_t memory() const;                          // bytes of the index and of the copied files

private:
    struct Data;
    const Data& data() const;
    Row rowAt(size_t place) const;
    size_t columnAt(std::string_view column) const;

    const char* name_;
    std::vector<std::string> files_;
    mutable std::unique_ptr<Data> data_;
};
