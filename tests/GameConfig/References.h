// Where the cells of the game's tables lead. A kind of reference looks at one cell and says what is wrong with it, ""
// when nothing is; a cell without a value, or with "0", leads nowhere on purpose.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Script/GameConfig/Table.h"

namespace references {
using Kind = std::function<std::string(Table::Row row, std::string_view cell)>;

struct Reference {
    const char* table;
    const char* columns = "";  // names divided by blanks; a table of mere numbers needs none
    Kind kind = {};
};

// A pattern forms a name from the cell: {} stands for the cell itself, {Type} for the row's column Type.
Kind row(std::string tables, std::string pattern = "{}");  // the key of a row in one of the tables
Kind valueOf(std::string table, std::string column);       // a value that the column has somewhere
Kind text(std::string pattern = "{}");                     // the key of a text that the player reads
Kind says(std::string pattern);                            // the cell repeats that text
Kind frame(std::string pattern = "{}");                    // a frame of a sprite sheet
Kind icon();                                               // the word for a frame among the system icons
Kind picture(std::string pattern = "{}");                  // a picture file
Kind screen();                                             // what showUILayerByName opens, or does: it is done
Kind number();
Kind anything();
Kind form(std::string pattern, std::string name);              // a regular expression, and what to call it
Kind list(char separator, Kind each);                          // any number of pieces
Kind entry(char separator, std::vector<Kind> parts);           // as many pieces as parts
Kind weights(size_t part, int64_t total);                      // entries "a/b/c;a/b/c": that part adds up
Kind columnsAddUp(const std::string& columns, int64_t total);  // of the row, wherever the cell is

// Each answers what is wrong, a line each, with table, row and column.
std::vector<std::string> deadEnds(const std::vector<Reference>& references);

// Tables that no reference names, and cells that are no numbers in columns that no reference names.
std::vector<std::string> undeclared(const std::vector<Reference>& references);

// Rows that are found by counting up: none may be missing, none may follow.
struct Series {
    const char* table;
    int first, last, step = 1;
};
std::vector<std::string> gaps(const std::vector<Series>& series);

struct Size {
    const char* table;
    int rows;
};
std::vector<std::string> wrongSizes(const std::vector<Size>& sizes);
}  // namespace references
