#include "Script/GameConfig/Table.h"

#include <algorithm>
#include <bit>
#include <functional>
#include <stdexcept>
#include <tuple>
#include <utility>

#include "Script/GameConfig/Lookup.h"
#include "host/bridge/Bridge.h"
#include "host/engine/Files.h"
#include "host/engine/Log.h"
#include "host/services/GameResourceManager.h"

namespace {
std::vector<const Table*>& tables() {
    static std::vector<const Table*> everyTable;
    return everyTable;
}

// The cell with which a text begins: up to the next tab or the end of the line.
std::string_view firstCell(std::string_view text) {
    size_t end = 0;
    while (end < text.size() && text[end] != '\t' && text[end] != '\n' && text[end] != '\r') ++end;
    return text.substr(0, end);
}

std::optional<int> wholeNumber(std::string_view text) {
    int number = 0;
    auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || rest != text.data() + text.size()) return std::nullopt;
    return number;
}

uint32_t hashOf(std::string_view text) { return static_cast<uint32_t>(std::hash<std::string_view>{}(text)); }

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
    bool byNumber = true;
    int32_t firstKey = 0;
    std::vector<int32_t> keys;  // whole numbers, ascending, one a row; none when they count up from the first
    struct Place {
        uint32_t hash = 0, row = 0;  // the row's place + 1; 0 is a free one
    };
    std::vector<Place> places;  // of texts: open hash

    // From the row to the end of its file.
    std::string_view from(size_t place) const {
        const uint32_t offset = rows[place];
        auto part = parts.end() - 1;
        while (part->base > offset) --part;
        return part->file.text().substr(offset - part->base);
    }

    void read(const std::string& path);
    void sortByNumber(const char* name);
    void hashByText(const char* name);
    size_t slotOf(std::string_view key, uint32_t hash) const;  // a free place when no row has the key
};

void Table::Data::read(const std::string& path) {
    auto file = MappedFile::open(path);
    if (!file) return Log::error("can't open the table " + path);
    const auto base = parts.empty() ? 0 : parts.back().base + static_cast<uint32_t>(parts.back().file.text().size());
    const std::string_view text = file->text();
    bool headerSeen = false;
    for (size_t at = 0, end; at < text.size(); at = end + 1) {
        end = std::min(text.find('\n', at), text.size());
        if (text[at] == '#' || text[at] == '\n' || text[at] == '\r') continue;
        const std::string_view line = text.substr(at, end - at);
        if (!headerSeen) {
            headerSeen = true;
            std::vector<std::string> names;
            for (std::string_view name : pieces(line, '\t')) names.emplace_back(firstCell(name));
            if (columns.empty())
                columns = std::move(names);
            else if (columns != names)
                Log::error(path + ": other columns than the table's first file");
            continue;
        }
        const std::string_view key = firstCell(line);
        const auto number = wholeNumber(key);
        if (rows.empty()) byNumber = number.has_value();
        if (byNumber && !number) {
            Log::error(path + ": the key \"" + std::string(key) + "\" is no whole number, the row is left out");
            continue;
        }
        if (byNumber) keys.push_back(*number);
        rows.push_back(base + static_cast<uint32_t>(at));
    }
    parts.push_back({std::move(*file), base});
}

void Table::Data::sortByNumber(const char* name) {
    if (keys.empty()) return;
    if (!std::ranges::is_sorted(keys)) {
        std::vector<std::pair<int32_t, uint32_t>> order;
        for (size_t place = 0; place < rows.size(); ++place) order.emplace_back(keys[place], rows[place]);
        std::ranges::stable_sort(order, {}, &std::pair<int32_t, uint32_t>::first);
        for (size_t place = 0; place < rows.size(); ++place) std::tie(keys[place], rows[place]) = order[place];
    }
    firstKey = keys.front();
    if (auto twice = std::ranges::adjacent_find(keys); twice != keys.end())
        Log::error(std::string(name) + ": the key " + std::to_string(*twice) + " stands twice");
    else if (int64_t{keys.back()} - firstKey + 1 == std::ssize(keys))
        keys.clear();
    keys.shrink_to_fit();
    rows.shrink_to_fit();
}

size_t Table::Data::slotOf(std::string_view key, uint32_t hash) const {
    for (size_t slot = hash;; ++slot) {
        const Place& place = places[slot &= places.size() - 1];
        if (!place.row || (place.hash == hash && firstCell(from(place.row - 1)) == key)) return slot;
    }
}

void Table::Data::hashByText(const char* name) {
    places.resize(std::bit_ceil(rows.size() * 4 / 3 + 1));
    rows.shrink_to_fit();
    for (uint32_t row = 0; row < rows.size(); ++row) {
        const std::string_view key = firstCell(from(row));
        const uint32_t hash = hashOf(key);
        Place& place = places[slotOf(key, hash)];
        if (place.row) Log::error(std::string(name) + ": the key " + std::string(key) + " stands twice");
        place = {hash, row + 1};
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
                                                                                             file + ".tsv"));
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
    size_t sum = all.rows.capacity() * 4 + all.keys.capacity() * 4 + all.places.capacity() * sizeof(Data::Place);
    for (const auto& part : all.parts) sum += part.file.text().size();
    return sum;
}

size_t Table::columnAt(std::string_view column) const {
    const auto& names = columns();
    for (size_t place = 0; place < names.size(); ++place)
        if (names[place] == column) return place;
    throw std::invalid_argument(std::string(name_) + " has no column " + std::string(column));
}

Table::Row Table::rowAt(size_t place) const { return {this, data().from(place)}; }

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

Table::Row Table::operator[](std::string_view key) const {
    const Data& all = data();
    if (all.byNumber) {
        const auto number = wholeNumber(key);
        return number ? (*this)[int64_t{*number}] : Row();
    }
    const uint32_t row = all.places[all.slotOf(key, hashOf(key))].row;
    return row ? rowAt(row - 1) : Row();
}

int Table::Row::key() const { return wholeNumber(keyText()).value_or(0); }
std::string_view Table::Row::keyText() const { return firstCell(rest_); }

std::optional<std::string_view> Table::Row::find(std::string_view column) const {
    if (!table_) return std::nullopt;
    size_t at = 0;
    for (size_t tabs = table_->columnAt(column); tabs > 0; ++at) {
        if (at == rest_.size() || rest_[at] == '\n') return std::nullopt;
        if (rest_[at] == '\t') --tabs;
    }
    const std::string_view cell = firstCell(rest_.substr(at));
    if (cell.empty()) return std::nullopt;
    return cell == "\"\"" ? std::string_view("") : cell;
}

int64_t Table::Row::number(std::string_view column) const { return toNumber(text(column)); }
