// What the look-ups that the host calls have in common.
#pragma once
#include <ranges>
#include <string>
#include <string_view>

#include "host/bridge/Value.h"

// An id as the host passes it. Ids are numbers: one that comes as text, or not at all, belongs to no row.
inline int64_t idOf(const Value& given) { return given.as<int64_t>().value_or(-1); }

// A name as the host passes it: "" for what is no text.
inline std::string nameOf(const Value& given) { return given.as<std::string>().value_or(""); }

// The pieces of a cell that holds a list: 1, 2 and 3 of "1;2;3".
inline auto pieces(std::string_view cell, char separator) {
    return cell | std::views::split(separator) |
           std::views::transform([](auto piece) { return std::string_view(piece.begin(), piece.end()); });
}
