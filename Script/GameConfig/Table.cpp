/*
 * Reads tables from tab-separated files and finds their rows by whole number or by text. A Table
 * makes itself known to the host when it is constructed, but its files are opened only when data()
 * is first called. Data then collects the lines, cuts them into cells and builds the look-up that
 * suits the keys. Rows and their texts are views into the file bytes that Data owns, so they end
 * with it. Running a table's module drops Data whose files have changed, and the next access reads
 * them again.
 */
#include "Script/GameConfig/Table.h"

#include <algorithm>
#include <bit>
#include <functional>
#include <ranges>
#include <stdexcept>

#include "host/services/GameResourceManager.h"
#include "runtime/FileCache.h"
#include "runtime/Files.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/parseNumber.h"

namespace {
// A local static exists as soon as the first table asks for it, so tables in different source
// files may be constructed in any order.
std::vector<const Table*>& tables() {
    static std::vector<const Table*> everyTable;
    return everyTable;
}

// Cut to 32 bits, so different keys may share a hash and slotOf() has to compare the text as well.
uint32_t hashOf(std::string_view text) { return static_cast<uint32_t>(std::hash<std::string_view>{}(text)); }

// Keeps the order of the files, which decides whose header counts and which of two rows with the
// same key is found.
std::vector<std::string> fullPathsOf(const std::vector<std::string>& files) {
    std::vector<std::string> paths;
    for (const std::string& file : files)
        paths.push_back(
            GameResourceManager::sharedManager()->storedFullPathFromRelativePath("Script/GameConfig/" + file + ".tsv"));
    return paths;
}

// The tables as the host reads them.
struct RowView : Indexed {
    RowView(const Table& table, Table::Row row) : table(table), row(row) {}
    Value at(const Value& key) const override {
        auto column = key.as<std::string>();
        return column && table.hasColumn(*column) ? Value(row.find(*column)) : Value();
    }
    // The key column isn't counted, as at() doesn't give it out either.
    int size() const override { return static_cast<int>(table.columns().size()) - 1; }
    const Table& table;
    const Table::Row row;
};
struct TableView : Indexed {
    explicit TableView(const Table& table) : table(table) {}
    Value at(const Value& key) const override {
        auto text = key.as<std::string>();
        Table::Row row = text ? table[*text] : Table::Row();
        return row ? Value(std::make_shared<const RowView>(table, row)) : Value();
    }
    // The length of a list counts from 1; a row 0 lies outside it.
    int size() const override { return table[1] ? table.rowCount() : table.size(); }
    const Table& table;
};
}  // namespace

// Each row is cut into its cells once, so that a look-up goes straight to the cell.
struct Table::Data {
    FileStamp stamp;  // none when the files have a fault, which every reading is to tell
    std::vector<bytes> files;
    std::vector<std::string> columns;
    std::vector<const char*> rows;  // their lines in the files
    std::vector<uint16_t> ends;     // of every cell, from the beginning of its line

    bool byNumber = true;
    // While keys is empty, a row's place is its key less this one.
    int32_t firstKey = 0;
    std::vector<int32_t> keys;  // whole numbers, ascending, one a row; none when they count up from the first
    struct Place {
        uint32_t hash = 0, row = 0;  // the row's place + 1; 0 is a free one
    };
    std::vector<Place> places;  // of texts: open hash

    struct Line {
        std::string_view text;
        int32_t key = 0;  // when it is a whole number
    };
    Data(const std::string& name, const std::vector<std::string>& paths);
    void read(const std::string& path, std::vector<Line>& lines);
    void cut(std::string_view line);
    void keepNumbers(const std::string& name, const std::vector<Line>& lines);
    void hashTexts(const std::string& name);

    std::string_view keyOf(size_t row) const { return {rows[row], ends[row * columns.size()]}; }
    size_t slotOf(std::string_view key, uint32_t hash) const;  // a free place when no row has the key
};

// The order matters: the header must be read before ends can be sized, and the rows must be cut
// before hashTexts() takes the keys from them. The count of errors is taken first, so that only
// faults of this reading cost the stamp.
Table::Data::Data(const std::string& name, const std::vector<std::string>& paths) : stamp(paths) {
    const int errors = Log::errors();
    std::vector<Line> lines;
    for (const std::string& path : paths) read(path, lines);
    // Text keys all carry 0 here and keep the order of the files. The sort is stable, so of two
    // rows with the same number the one read first stays in front, where the look-up finds it.
    if (!std::ranges::is_sorted(lines, {}, &Line::key)) std::ranges::stable_sort(lines, {}, &Line::key);
    rows.reserve(lines.size());
    ends.reserve(lines.size() * columns.size());
    for (const Line& line : lines) cut(line.text);
    if (byNumber)
        keepNumbers(name, lines);
    else
        hashTexts(name);
    if (Log::errors() != errors) stamp = {};
}

void Table::Data::read(const std::string& path, std::vector<Line>& lines) {
    auto file = readFile(path);
    if (!file) return Log::error("can't open the table " + path);
    const std::string_view text(reinterpret_cast<const char*>(file->data()), file->size());
    bool headerSeen = false;
    for (size_t at = 0, end; at < text.size(); at = end + 1) {
        end = std::min(text.find('\n', at), text.size());
        std::string_view line = text.substr(at, end - at);
        // Otherwise the last cell of each row, and the last column's name, would end in a carriage
        // return.
        if (line.ends_with('\r')) line.remove_suffix(1);
        if (line.empty() || line.starts_with('#')) continue;
        if (!headerSeen) {
            headerSeen = true;
            std::vector<std::string> names;
            for (std::string_view name : pieces(line, '\t')) names.emplace_back(name);
            if (columns.empty())
                columns = std::move(names);
            else if (columns != names)
                Log::error(path + ": other columns than the table's first file");
            continue;
        }
        const std::string_view key = line.substr(0, line.find('\t'));
        const auto number = parseNumber<int>(key);
        // The first row kept in the whole table settles the kind of its keys: after 12, a key abc
        // is a fault; after abc, 12 is just another text.
        if (lines.empty()) byNumber = number.has_value();
        // Both kinds of bad row are logged and skipped, and the rest of the file is still read.
        // The limit of 65535 bytes is there because ends holds positions in 16 bits.
        if (byNumber && !number)
            Log::error(path + ": the key \"" + std::string(key) + "\" is no whole number, the row is left out");
        else if (line.size() > UINT16_MAX)
            Log::error(path + ": the row " + std::string(key) + " is too long and left out");
        else
            lines.push_back({line, byNumber ? *number : 0});
    }
    files.push_back(std::move(*file));  // its bytes stay where the lines point
}

// Notes where each cell ends. Text behind the last column is ignored, and cells missing from a
// short row end at the end of the line. With three columns, the line "7", tab, "ab" gives the ends
// 1, 4, 4, from which cell() makes "7", "ab" and an empty cell.
void Table::Data::cut(std::string_view line) {
    rows.push_back(line.data());
    const size_t full = ends.size() + columns.size();
    for (size_t at = 0; ends.size() < full && (at = line.find('\t', at)) != line.npos; ++at)
        ends.push_back(static_cast<uint16_t>(at));
    ends.resize(full, static_cast<uint16_t>(line.size()));
}

// Keys without gaps need no list: for 5, 6, 7 the sum 7 - 5 + 1 equals the 3 rows. Duplicates are
// sought first, because 1, 2, 2, 4 would pass that test too.
void Table::Data::keepNumbers(const std::string& name, const std::vector<Line>& lines) {
    if (lines.empty()) return;
    firstKey = lines.front().key;
    if (auto twice = std::ranges::adjacent_find(lines, {}, &Line::key); twice != lines.end())
        Log::error(name + ": the key " + std::to_string(twice->key) + " stands twice");
    else if (int64_t{lines.back().key} - firstKey + 1 == std::ssize(lines))
        return;
    keys.reserve(lines.size());
    for (const Line& line : lines) keys.push_back(line.key);
}

void Table::Data::hashTexts(const std::string& name) {
    // There is always a free place left, without which the search for an unknown key would never
    // end. 3 rows give 3 * 4 / 3 + 1 = 5, rounded up to 8; slotOf() needs the power of two for its
    // mask.
    places.resize(std::bit_ceil(rows.size() * 4 / 3 + 1));
    for (uint32_t row = 0; row < rows.size(); ++row) {
        const std::string_view key = keyOf(row);
        const uint32_t hash = hashOf(key);
        Place& place = places[slotOf(key, hash)];
        // The first row keeps the key. A later one still counts in size() but can't be found by
        // its key.
        if (place.row)
            Log::error(name + ": the key " + std::string(key) + " stands twice");
        else
            place = {hash, row + 1};
    }
}

// Starts at the place that the hash points to and walks on, wrapping at the end. With 8 places,
// the hash 15 starts at 7 and goes on at 0.
size_t Table::Data::slotOf(std::string_view key, uint32_t hash) const {
    for (size_t slot = hash;; ++slot) {
        const Place& place = places[slot &= places.size() - 1];
        if (!place.row || (place.hash == hash && keyOf(place.row - 1) == key)) return slot;
    }
}

// Without parts, the table's only file is named after the module. A module is entered once,
// however many tables share it; its function goes through the list when it runs, so tables added
// later are covered too. The lists keep the table's address, so it must neither move nor end
// before they are last used.
Table::Table(const char* name, const char* module, std::vector<std::string> parts)
    : name_(name), files_(std::move(parts)) {
    if (files_.empty()) files_ = {module};
    tables().push_back(this);
    bridge::enterGlobal(name, [this] { return Value(std::make_shared<const TableView>(*this)); });
    // Several tables may stand in one module; running it reads afresh those whose files have changed.
    std::string path = std::string("Script/GameConfig/") + module;
    static std::vector<std::pair<std::string, Table*>> modules;
    modules.emplace_back(path, this);
    if (!bridge::hasModule(path))
        bridge::enterModule(path, [path](Lifetime&) {
            for (auto& [file, table] : modules)
                if (file == path && table->data_ && !table->data_->stamp.holdsFor(fullPathsOf(table->files_)))
                    table->forget();
        });
}

// Defined here because Data is a complete type only in this file.
Table::~Table() = default;

void Table::forget() { data_.reset(); }

const std::vector<const Table*>& Table::all() { return tables(); }

const Table::Data& Table::data() const {
    if (!data_) data_ = std::make_unique<Data>(name_, fullPathsOf(files_));
    return *data_;
}

int Table::size() const { return static_cast<int>(data().rows.size()); }
// Counts from key 1 to the first gap: the keys 0, 1, 2, 5 give 2, while size() gives 4.
int Table::rowCount() const {
    int rows = 0;
    while ((*this)[rows + 1]) ++rows;
    return rows;
}

const std::vector<std::string>& Table::columns() const { return data().columns; }
// Skips the first column, which holds the keys; columnAt() does find that one.
bool Table::hasColumn(std::string_view column) const {
    auto values = columns() | std::views::drop(1);
    return std::ranges::find(values, column) != values.end();
}

// Adds up reserved space, not used space, and leaves out the column names. It reads the table if
// that hasn't happened yet.
size_t Table::memory() const {
    const Data& all = data();
    size_t sum = all.rows.capacity() * sizeof(char*) + all.ends.capacity() * 2 + all.keys.capacity() * 4 +
                 all.places.capacity() * sizeof(Data::Place);
    for (const bytes& file : all.files) sum += file.capacity();
    return sum;
}

// Code that takes a column name from the host asks hasColumn() first, because an unknown name
// throws here.
size_t Table::columnAt(std::string_view column) const {
    const auto& names = columns();
    for (size_t place = 0; place < names.size(); ++place)
        if (names[place] == column) return place;
    throw std::invalid_argument(std::string(name_) + " has no column " + std::string(column));
}

// The place must be below size(). Each row owns as many ends in a row as there are columns.
Table::Row Table::rowAt(size_t place) const {
    const Data& all = data();
    return {this, all.rows[place], all.ends.data() + place * all.columns.size()};
}

// A table with text keys is searched for the number's digits. Keys without gaps are reached by
// subtraction, so after a first key of 100 the key 103 is place 3; others need a binary search.
Table::Row Table::operator[](int64_t key) const {
    const Data& all = data();
    if (!all.byNumber) return (*this)[std::to_string(key)];
    if (all.keys.empty()) {
        const size_t place = static_cast<size_t>(key) - static_cast<size_t>(all.firstKey);  // huge for a smaller key
        return place < all.rows.size() ? rowAt(place) : Row();
    }
    const auto found = std::ranges::lower_bound(all.keys, key);
    return found != all.keys.end() && *found == key ? rowAt(static_cast<size_t>(found - all.keys.begin())) : Row();
}

// In a table with number keys the text is read as a number first, and one that isn't an int finds
// no row.
Table::Row Table::operator[](std::string_view key) const {
    const Data& all = data();
    if (all.byNumber) {
        const auto number = parseNumber<int>(key);
        return number ? (*this)[int64_t{*number}] : Row();
    }
    const uint32_t row = all.places[all.slotOf(key, hashOf(key))].row;
    return row ? rowAt(row - 1) : Row();
}

// Gives 0 for a text key and for a missing row as well as for the key 0; keyText() tells them
// apart.
int Table::Row::key() const { return parseNumber<int>(keyText()).value_or(0); }
std::string_view Table::Row::keyText() const { return table_ ? cell(0) : std::string_view(); }

std::string_view Table::Row::cell(size_t column) const {
    const size_t begin = column == 0 ? 0 : ends_[column - 1] + 1;
    // A cell missing from a short row would begin one past its own end, so the two are compared
    // before subtracting.
    return begin < ends_[column] ? std::string_view(line_ + begin, ends_[column] - begin) : std::string_view();
}

// An empty cell is no value, while a cell of just two quotation marks is a text that is present
// but empty.
std::optional<std::string_view> Table::Row::find(std::string_view column) const {
    if (!table_) return std::nullopt;
    const std::string_view found = cell(table_->columnAt(column));
    if (found.empty()) return std::nullopt;
    return found == "\"\"" ? std::string_view("") : found;
}

int64_t Table::Row::number(std::string_view column) const { return toNumber(text(column)); }
