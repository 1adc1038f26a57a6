#include "Script/Common/fillText.h"

#include <cstdio>

std::string TextArgument::shown(int decimals) const {
    if (auto* text = std::get_if<std::string_view>(&value_)) return std::string(*text);
    auto* whole = std::get_if<int64_t>(&value_);
    if (whole && decimals < 0) return std::to_string(*whole);
    double number = whole ? static_cast<double>(*whole) : std::get<double>(value_);
    char shown[400];
    std::snprintf(shown, sizeof shown, "%.*f", decimals < 0 ? 0 : decimals, number);
    return shown;
}

std::string fillText(std::string_view text, std::initializer_list<TextArgument> arguments) {
    std::string filled;
    auto next = arguments.begin();
    while (!text.empty()) {
        int decimals = -1;
        size_t length = 2;
        if (text.size() > 3 && text.starts_with("%.") && text[2] >= '0' && text[2] <= '9') {
            decimals = text[2] - '0';
            length = 4;
        }
        char kind = text[0] == '%' && text.size() >= length ? text[length - 1] : 0;
        if (kind == '%' && length == 2) {
            filled += '%';
        } else if ((kind == 'd' || kind == 's' || kind == 'f') && next != arguments.end()) {
            filled += next++->shown(decimals);
        } else {
            length = 1;
            filled += text[0];
        }
        text.remove_prefix(length);
    }
    return filled;
}
