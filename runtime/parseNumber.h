// Numbers that are written as text.
#pragma once
#include <charconv>
#include <cstdint>
#include <optional>
#include <string_view>

// None unless all of the text is one number that the type can hold.
template <class Number>
std::optional<Number> parseNumber(std::string_view text) {
    Number number{};
    const char* const end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || rest != end) return std::nullopt;
    return number;
}

inline std::optional<int64_t> wholeNumberOf(std::string_view text) { return parseNumber<int64_t>(text); }
