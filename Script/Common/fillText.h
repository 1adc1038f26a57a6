// Fills the placeholders of a text. The text comes from data files and is never trusted as a format: whatever it holds
// and whatever it is given, the result is readable.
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
    TextArgument(const char* text) : value_(std::string_view(text)) {}
    TextArgument(const std::string& text) : value_(std::string_view(text)) {}
    TextArgument(std::string_view text) : value_(text) {}

private:
    friend std::string fillText(std::string_view, std::initializer_list<TextArgument>);
    std::variant<int64_t, double, std::string_view> value_;
};

// Placeholders are printf conversions without length marks: %d, %s, %5d, %.2f; %% is a percent sign. They take the
// arguments in order. One without an argument shows nothing, surplus arguments are left out, and an argument of another
// kind than the placeholder's shows as it is. A percent sign that begins no conversion stands for itself.
std::string fillText(std::string_view text, std::initializer_list<TextArgument> arguments);
