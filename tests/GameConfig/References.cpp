/*
 * Builds the checks that follow the cells of the game's tables to rows, texts, frames, pictures
 * and screens. Each factory returns a function that answers "" or a complaint; list and entry cut
 * a cell into pieces and hand these, with the same row, to the kinds they were given. deadEnds
 * runs such checks over the declared columns, and undeclared looks for what the declarations leave
 * out. gaps and wrongSizes look at the rows themselves. Complaints are collected rather than
 * thrown, so one run shows them all.
 */
#include "tests/GameConfig/References.h"

#include <algorithm>
#include <map>
#include <memory>
#include <regex>
#include <set>
#include <stdexcept>

#include "Script/Common/letterCase.h"
#include "Script/GameConfig/Cells.h"
#include "Script/GameConfig/Localization.h"
#include "Script/UILayerRouter.h"
#include "host/engine/AspriteManager.h"

namespace references {
namespace {
// Throws for an unknown name, so that a misspelt table in a declaration can't pass as one without
// complaints.
const Table& tableNamed(std::string_view name) {
    auto found = std::ranges::find(Table::all(), name, &Table::name);
    if (found == Table::all().end()) throw std::invalid_argument("there is no table " + std::string(name));
    return **found;
}

// Copies the pattern and replaces each pair of braces: "M_{}_{Type}" with the cell 7 in a row of
// Type 2 becomes "M_7_2". Every opening brace needs its closing one.
std::string filled(std::string_view pattern, Table::Row row, std::string_view cell) {
    std::string name;
    for (size_t at = 0; at < pattern.size(); ++at) {
        if (pattern[at] != '{') {
            name += pattern[at];
            continue;
        }
        const size_t end = pattern.find('}', at);
        const std::string_view column = pattern.substr(at + 1, end - at - 1);
        name += column.empty() ? cell : row.text(column);
        // Stands on the closing brace, which the loop's own step then passes.
        at = end;
    }
    return name;
}

std::string complaint(const Table& table, Table::Row row, std::string_view column, std::string_view cell,
                      const std::string& why) {
    return std::string(table.name()) + " " + std::string(row.keyText()) + " " + std::string(column) + " \"" +
           std::string(cell) + "\": " + why;
}
}  // namespace

// The key may be in any one of the tables, whose names are divided by blanks; the complaint names
// them all.
Kind row(std::string tables, std::string pattern) {
    return [=](Table::Row from, std::string_view cell) -> std::string {
        const std::string key = filled(pattern, from, cell);
        for (std::string_view name : pieces(tables, ' '))
            if (tableNamed(name)[key]) return "";
        return "no row " + key + " in " + tables;
    };
}

Kind valueOf(std::string table, std::string column) {
    // Shared by all copies of the returned function, so the column is read once, at the first cell
    // that is checked, and not when the declaration is made. A table that is read anew later
    // doesn't change the set.
    auto values = std::make_shared<std::set<std::string, std::less<>>>();
    return [=](Table::Row, std::string_view cell) -> std::string {
        if (values->empty())
            for (Table::Row other : tableNamed(table)) values->emplace(other.text(column));
        return values->contains(cell) ? "" : "no row of " + table + " has it as " + column;
    };
}

Kind text(std::string pattern) {
    return [=](Table::Row row, std::string_view cell) -> std::string {
        const std::string key = filled(pattern, row, cell);
        // A text that is there but empty counts as missing.
        return GetLuaLocalization(key).empty() ? "no text " + key : "";
    };
}

Kind says(std::string pattern) {
    return [=](Table::Row row, std::string_view cell) -> std::string {
        const std::string said = GetLuaLocalization(filled(pattern, row, cell));
        return said == cell ? "" : "the player reads \"" + said + "\"";
    };
}

Kind frame(std::string pattern) {
    return [=](Table::Row row, std::string_view cell) -> std::string {
        const std::string name = filled(pattern, row, cell);
        return AspriteManager::getInstance()->sheetOf(name).empty() ? "no frame " + name : "";
    };
}

Kind icon() {
    return [](Table::Row row, std::string_view cell) {
        // The cell is put in upper case first: bag looks for map_ui_system_icon_FRAME_BAG.
        return frame("map_ui_system_icon_FRAME_{}")(row, upperCase(std::string(cell)));
    };
}

Kind picture(std::string pattern) {
    return [=](Table::Row row, std::string_view cell) -> std::string {
        const std::string file = filled(pattern, row, cell);
        return Sprite::createFromFile(file) ? "" : "no picture " + file;
    };
}

Kind screen() {
    return [](Table::Row, std::string_view cell) -> std::string {
        // The order matters: asking showUILayerByHardCode also carries out what the name stands
        // for, so it is asked only about names that the tag table lacks.
        return UITagTable::find(cell) || showUILayerByHardCode(std::string(cell)) ? "" : "no such screen";
    };
}

Kind form(std::string pattern, std::string name) {
    // The expression is compiled once, when the kind is made, and a malformed one throws there. It
    // must match the whole cell, not a part of it.
    return [expected = std::regex(pattern), name](Table::Row, std::string_view cell) -> std::string {
        return std::regex_match(cell.begin(), cell.end(), expected) ? "" : "isn't " + name;
    };
}

Kind number() {
    return [](Table::Row, std::string_view cell) -> std::string {
        // Looks at the characters and not at their order: digits, points and minus signs pass, an
        // empty cell doesn't.
        const bool digits = cell.find_first_not_of("-.0123456789") == cell.npos && !cell.empty();
        return digits ? "" : "isn't a number";
    };
}

Kind anything() {
    return [](Table::Row, std::string_view) { return std::string(); };
}

// Reports the first piece that is wrong; the pieces after it are no longer checked.
Kind list(char separator, Kind each) {
    return [=](Table::Row row, std::string_view cell) {
        std::string why;
        for (std::string_view piece : pieces(cell, separator))
            if (why.empty()) why = each(row, piece);
        return why;
    };
}

// Checks each piece with the kind at the same place. Pieces beyond the last kind are only counted,
// and a wrong count is reported in place of any complaint about a piece: "5/x" against three parts
// gives "has 2 parts, not 3".
Kind entry(char separator, std::vector<Kind> parts) {
    return [=](Table::Row row, std::string_view cell) {
        std::string why;
        size_t place = 0;
        for (std::string_view piece : pieces(cell, separator))
            if (place++ < parts.size() && why.empty()) why = parts[place - 1](row, piece);
        return place == parts.size() ? why
                                     : "has " + std::to_string(place) + " parts, not " + std::to_string(parts.size());
    };
}

// part counts from 0: weights(2, 100) accepts "7/1/60;8/3/40", as 60 + 40 makes 100. An entry too
// short to have that part adds nothing.
Kind weights(size_t part, int64_t total) {
    return [=](Table::Row, std::string_view cell) -> std::string {
        int64_t sum = 0;
        for (std::string_view each : pieces(cell, ';')) {
            size_t place = 0;
            for (std::string_view piece : pieces(each, '/'))
                if (place++ == part) sum += toNumber(piece);
        }
        return sum == total ? "" : "adds up to " + std::to_string(sum);
    };
}

// Ignores the cell itself. As deadEnds passes over cells that are empty or "0", the sum is checked
// only in rows where the declared column has a value, and once for each column declared with it.
Kind columnsAddUp(const std::string& columns, int64_t total) {
    return [=](Table::Row row, std::string_view) -> std::string {
        int64_t sum = 0;
        for (std::string_view column : pieces(columns, ' ')) sum += row.number(column);
        return sum == total ? "" : columns + " add up to " + std::to_string(sum);
    };
}

std::vector<std::string> deadEnds(const std::vector<Reference>& references) {
    std::vector<std::string> found;
    for (const auto& [name, columns, kind] : references) {
        const Table& table = tableNamed(name);
        for (std::string_view column : pieces(columns, ' '))
            for (Table::Row row : table) {
                const std::string_view cell = row.text(column);
                // Only the bare text "0" is passed over; a cell such as "0;0" still goes to its
                // kind.
                if (cell.empty() || cell == "0") continue;
                const std::string why = kind(row, cell);
                if (!why.empty()) found.push_back(complaint(table, row, column, cell, why));
            }
    }
    return found;
}

std::vector<std::string> undeclared(const std::vector<Reference>& references) {
    // The names are views into the strings of the references, which must outlive this map. Several
    // references to one table add up to one set of columns.
    std::map<std::string_view, std::set<std::string_view>> declared;
    for (const auto& [name, columns, kind] : references) {
        // Makes an entry even when no columns are named, which is how a table of mere numbers
        // counts as declared.
        auto& known = declared[name];
        for (std::string_view column : pieces(columns, ' ')) known.insert(column);
    }
    std::vector<std::string> found;
    for (const Table* table : Table::all()) {
        if (std::string_view(table->name()).starts_with("Test")) continue;  // tables of the tests themselves
        // Has to be asked before the loop below, where declared[...] creates the entry of a table
        // that has none.
        if (!declared.contains(table->name())) found.push_back(std::string(table->name()) + ": where does it lead?");
        for (const std::string& column : table->columns()) {
            if (declared[table->name()].contains(column)) continue;
            for (Table::Row row : *table)
                if (auto cell = row.text(column); !cell.empty() && !number()(row, cell).empty())
                    found.push_back(complaint(*table, row, column, cell, "where does it lead?"));
        }
    }
    return found;
}

// Asks for first, first + step and so on up to last, then for one step more, which must be absent:
// 1 to 7 by 3 asks for 1, 4 and 7, and 10 must not exist. Rows between the steps go unnoticed. The
// step must be above 0, and last must be one of the numbers reached.
std::vector<std::string> gaps(const std::vector<Series>& series) {
    std::vector<std::string> found;
    for (const auto& [name, first, last, step] : series) {
        const Table& table = tableNamed(name);
        for (int id = first; id <= last; id += step)
            if (!table[id]) found.push_back(std::string(name) + " " + std::to_string(id) + " is missing");
        if (table[last + step]) found.push_back(std::string(name) + " " + std::to_string(last + step) + " is too much");
    }
    return found;
}

std::vector<std::string> wrongSizes(const std::vector<Size>& sizes) {
    std::vector<std::string> found;
    for (const auto& [name, rows] : sizes)
        if (int size = tableNamed(name).size(); size != rows)
            found.push_back(std::string(name) + " has " + std::to_string(size) + " rows, not " + std::to_string(rows));
    return found;
}
}  // namespace references
