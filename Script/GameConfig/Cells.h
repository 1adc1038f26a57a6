// How the cells of the tables are read: numbers, lists, items with their counts. All of them are text.
#pragma once
#include <charconv>
#include <cstdint>
#include <ranges>
#include <string_view>

// The whole number that a text begins with, 0 without any.
inline int64_t toNumber(std::string_view text) {
    int64_t number = 0;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

// The pieces of a cell that holds a list: 1, 2 and 3 of "1;2;3".
inline auto pieces(std::string_view cell, char separator) {
    return cell | std::views::split(separator) |
           std::views::transform([](auto piece) { return std::string_view(piece.begin(), piece.end()); });
}

struct ItemPair {
    int64_t id = 0;
    int64_t count = 0;
};

// The item that a list such as "416015/10;416001/500" begins with. One without a slash, as the "0" that stands for
// none, is no item.
inline ItemPair toItemPair(std::string_view list) {
    const std::string_view pair = list.substr(0, list.find(';'));
    const size_t slash = pair.find('/');
    const int64_t id = toNumber(pair);
    if (slash == pair.npos || id == 0) return {};
    return {id, toNumber(pair.substr(slash + 1))};
}
