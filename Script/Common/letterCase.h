// Names that differ from their source only in capital or small letters.
#pragma once
#include <algorithm>
#include <cctype>
#include <string>

inline std::string upperCase(std::string text) {
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::toupper(letter); });
    return text;
}

inline std::string lowerCase(std::string text) {
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
    return text;
}
