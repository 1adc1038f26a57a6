// Fills the placeholders of a text that the player reads.
#pragma once
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

class TextArgument {
public:
    TextArgument(std::integral auto number) : value_(static_cast<int64_t>(number)) {}
    TextArgument(double number) : value_(number) {}
    TextArgument(std::string_view text) : value_(text) {}
    TextArgument(const std::string& text) : value_(std::string_view(text)) {}
    TextArgument(const char* text) : value_(std::string_view(text)) {}

    std::string shown(int decimals) const;  // decimals: of a number, negative when the text asks for none

private:
    std::variant<int64_t, double, std::string_view> value_;
};

// %d, %s and %.2f each take the next argument, %% is a percent sign. A placeholder without an argument stays as it is.
std::string fillText(std::string_view text, std::initializer_list<TextArgument> arguments);
