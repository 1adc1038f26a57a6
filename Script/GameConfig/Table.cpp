#include "Script/GameConfig/Table.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <tuple>
#include <utility>

#include "host/bridge/Bridge.h"
#include "host/engine/Files.h"
#include "host/engine/Log.h"
#include "host/services/GameResourceManager.h"

namespace {
std::vector<const Table*>& tables() {
    static std::vector<const Table*> everyTable;
    return everyTable;
}

// The cell that begins at `from`; it ends at the next tab, at the end of the line or of the file.
std::string_view cellAt(const char* from, const char* end) {
    const char* to = from;
    while (to < end && *to != '\t' && *to != '\n' && *to != '\r') ++to;
    return {from, to};
}

std::optional<int> wholeNumber(std::string_view text) {
    int number = 0;
    auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || rest != text.data() + text.size()) return std::nullopt;
    return number;
}

// Keys are short and few enough that a simple multiplicative hash spreads them well.
uint32_t hashOf(std::string_view text) {
    uint32_t hash = 2166136261u;
    for (char letter : text) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619u;
    return hash ^ (hash >> 15);
}
}  // namespace

// Rows are kept as offsets into the files, laid end to end.
struct Table::Data {
    struct Part {
        MappedFile file;
        uint32_t base;  // offset of its first byte
    };
    std::vector<Part> parts;
    std::vector<std::string> columns;
    std::vector<uint32_t> rows;
    std::vector<int32_t> keys;     // of tables keyed by numbers, ascending, one a row
    std::vector<uint32_t> places;  // of tables keyed by texts: open hash of row places + 1
    bool byNumber = true;

    const Part& partOf(uint32_t offset) const {
        size_t part = parts.size() - 1;
        while (parts[part].base > offset) --part;
        return parts[part];
    }
    const char* at(uint32_t offset) const {
        const Part& part = partOf(offset);
        return part.file.text().data() + (offset - part.base);
    }
    const char* endFor(const char* row) const {
        for (const Part& part : parts) {
            std::string_view text = part.file.text();
            if (row >= text.data() && row < text.data() + text.size()) return text.data() + text.size();
        }
        return row;
    }

    void read(const std::string& path, bool first);
    void sortByNumber(const char* name);
    void hashByText(const char* name);
};

void Table::Data::read(const std::string& path, bool first) {
    auto file = MappedFile::open(path);
    if (!file) {
        Log::error("can't open the table " + path);
        return;
    }
    uint32_t base = parts.empty() ? 0 : parts.back().base + static_cast<uint32_t>(parts.back().file.text().size());
    std::string_view text = file->text();
    const char* const end = text.data() + text.size();
    bool headerSeen = false;
    for (const char* line = text.data(); line < end;) {
        auto* lineEnd = static_cast<const char*>(std::memchr(line, '\n', static_cast<size_t>(end - line)));
        if (!lineEnd) lineEnd = end;
        if (*line != '#' && *line != '\n' && *line != '\r') {
            if (headerSeen) {
                std::string_view key = cellAt(line, end);
                if (rows.empty()) byNumber = wholeNumber(key).has_value();
                if (!byNumber) {
                    rows.push_back(base + static_cast<uint32_t>(line - text.data()));
                } else if (auto number = wholeNumber(key)) {
                    keys.push_back(*number);
                    rows.push_back(base + static_cast<uint32_t>(line - text.data()));
                } else {
                    Log::error(path + ": the key \"" + std::string(key) + "\" is no whole number, the row is left out");
                }
            } else {
                headerSeen = true;
                std::vector<std::string> names;
                for (const char* cell = line; cell <= lineEnd;) {
                    std::string_view name = cellAt(cell, end);
                    names.emplace_back(name);
                    cell = name.data() + name.size() + 1;
                }
                if (first)
                    columns = std::move(names);
                else if (names != columns)
                    Log::error(path + ": other columns than the table's first file");
            }
        }
        line = lineEnd + 1;
    }
    parts.push_back({std::move(*file), base});
}

void Table::Data::sortByNumber(const char* name) {
    if (!std::is_sorted(keys.begin(), keys.end())) {
        std::vector<std::pair<int32_t, uint32_t>> order;
        for (size_t place = 0; place < rows.size(); ++place) order.emplace_back(keys[place], rows[place]);
        std::stable_sort(order.begin(), order.end(), [](auto& a, auto& b) { return a.first < b.first; });
        for (size_t place = 0; place < rows.size(); ++place) std::tie(keys[place], rows[place]) = order[place];
    }
    if (auto twice = std::adjacent_find(keys.begin(), keys.end()); twice != keys.end())
        Log::error(std::string(name) + ": the key " + std::to_string(*twice) + " stands twice");
    keys.shrink_to_fit();
    rows.shrink_to_fit();
}

void Table::Data::hashByText(const char* name) {
    size_t size = 16;
    while (size < rows.size() * 2) size *= 2;
    places.assign(size, 0);
    rows.shrink_to_fit();
    for (uint32_t place = 0; place < rows.size(); ++place) {
        const char* row = at(rows[place]);
        std::string_view key = cellAt(row, endFor(row));
        size_t slot = hashOf(key) & (size - 1);
        for (; places[slot]; slot = (slot + 1) & (size - 1)) {
            const char* other = at(rows[places[slot] - 1]);
            if (cellAt(other, endFor(other)) != key) continue;
            Log::error(std::string(name) + ": the key " + std::string(key) + " stands twice");
            break;
        }
        places[slot] = place + 1;
    }
}

Table::Table(const char* name, const char* module, std::vector<std::string> parts)
    : name_(name), files_(std::move(parts)) {
    if (files_.empty()) files_ = {module};
    tables().push_back(this);
    bridge::enterGlobal(name, [this] {
        struct RowView : Indexed {
            explicit RowView(Row row) : row(row) {}
            Value at(const Value& key) const override {
                auto column = key.as<std::string>();
                return column && row.table_->hasColumn(*column) ? Value(row.find(*column)) : Value();
            }
            int size() const override { return static_cast<int>(row.table_->columns().size()) - 1; }
            Row row;
        };
        struct TableView : Indexed {
            explicit TableView(const Table* table) : table(table) {}
            Value at(const Value& key) const override {
                auto text = key.as<std::string>();
                Row row = text ? (*table)[*text] : Row();
                return row ? Value(std::make_shared<const RowView>(row)) : Value();
            }
            // The length of a list counts from 1; a row 0 lies outside it.
            int size() const override { return (*table)[1] ? table->rowCount() : table->size(); }
            const Table* table;
        };
        return Value(std::make_shared<const TableView>(this));
    });
    // Several tables may stand in one module; running it reads them all afresh.
    std::string path = std::string("Script/GameConfig/") + module;
    static std::vector<std::pair<std::string, Table*>> modules;
    modules.emplace_back(path, this);
    if (!bridge::hasModule(path))
        bridge::enterModule(path, [path](Lifetime&) {
            for (auto& [file, table] : modules)
                if (file == path) table->forget();
        });
}

Table::~Table() = default;

void Table::forget() { data_.reset(); }

const std::vector<const Table*>& Table::all() { return tables(); }

const Table::Data& Table::data() const {
    if (!data_) {
        data_ = std::make_unique<Data>();
        for (const std::string& file : files_)
            data_->read(GameResourceManager::sharedManager()->storedFullPathFromRelativePath("Script/GameConfig/" +
                                                                                             file + ".tsv"),
                        file == files_.front());
        if (data_->byNumber)
            data_->sortByNumber(name_);
        else
            data_->hashByText(name_);
    }
    return *data_;
}

int Table::size() const { return static_cast<int>(data().rows.size()); }
int Table::rowCount() const {
    int rows = 0;
    while ((*this)[rows + 1]) ++rows;
    return rows;
}

const std::vector<std::string>& Table::columns() const { return data().columns; }
bool Table::hasColumn(std::string_view column) const { return std::ranges::find(columns(), column) != columns().end(); }

size_t Table::memory() const {
    const Data& all = data();
    size_t sum = all.rows.capacity() * 4 + all.keys.capacity() * 4 + all.places.capacity() * 4;
    for (const auto& part : all.parts) sum += part.file.text().size();
    return sum;
}

size_t Table::columnAt(std::string_view column) const {
    const auto& names = columns();
    for (size_t place = 0; place < names.size(); ++place)
        if (names[place] == column) return place;
    throw std::invalid_argument(std::string(name_) + " has no column " + std::string(column));
}

Table::Row Table::rowAt(size_t place) const { return {this, data().at(data().rows[place])}; }

Table::Row Table::operator[](int64_t key) const {
    const Data& all = data();
    if (!all.byNumber) return (*this)[std::to_string(key)];
    if (all.keys.empty() || key < all.keys.front() || key > all.keys.back()) return {};
    // Most tables have no gaps: the row stands where its key says.
    auto guess = static_cast<size_t>(key - all.keys.front());
    if (guess < all.keys.size() && all.keys[guess] == key) return rowAt(guess);
    auto found = std::lower_bound(all.keys.begin(), all.keys.end(), key);
    return *found == key ? rowAt(static_cast<size_t>(found - all.keys.begin())) : Row();
}

Table::Row Table::operator[](std::string_view key) const {
    const Data& all = data();
    if (all.byNumber) {
        auto number = wholeNumber(key);
        return number ? (*this)[static_cast<int64_t>(*number)] : Row();
    }
    for (size_t slot = hashOf(key) & (all.places.size() - 1); all.places[slot];
         slot = (slot + 1) & (all.places.size() - 1)) {
        const char* row = all.at(all.rows[all.places[slot] - 1]);
        if (cellAt(row, all.endFor(row)) == key) return {this, row};
    }
    return {};
}

int Table::Row::key() const { return wholeNumber(keyText()).value_or(0); }
std::string_view Table::Row::keyText() const { return table_ ? cellAt(begin_, table_->data().endFor(begin_)) : ""; }

std::optional<std::string_view> Table::Row::find(std::string_view column) const {
    if (!table_) return std::nullopt;
    size_t place = table_->columnAt(column);
    const char* end = table_->data().endFor(begin_);
    std::string_view cell = cellAt(begin_, end);
    for (; place > 0; --place) {
        const char* behind = cell.data() + cell.size();
        if (behind == end || *behind != '\t') return std::nullopt;
        cell = cellAt(behind + 1, end);
    }
    if (cell.empty()) return std::nullopt;
    return cell == "\"\"" ? std::string_view("") : cell;
}

int64_t Table::Row::number(std::string_view column) const { return toNumber(text(column)); }
