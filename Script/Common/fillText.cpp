/*
 * Fills printf-like placeholders without handing the text to printf, so a wrong kind of argument
 * can't misread memory. fillText() copies plain text up to a percent sign, lets readPlaceholder()
 * parse what follows, turns the next argument into text with the shown() for its type, and has
 * padded() add sign and width.
 */
#include "Script/Common/fillText.h"

#include <algorithm>
#include <cstdio>
#include <sstream>

namespace {
constexpr std::string_view kWholeKinds = "diuxXc", kRealKinds = "fFeEgG";
constexpr int kWidestField = 100;  // wider ones are a mistake in the text

struct Placeholder {
    size_t length = 0;  // 0: the percent sign begins no conversion
    char kind = 0;
    bool left = false, zeros = false, plus = false;
    int width = 0, precision = -1;
};

// Moves `at` past the digits and gives 0 if there are none, so "%.f" has precision 0. The cap at
// each step also prevents overflow: "250" goes 2, 25, 100.
int readNumber(std::string_view text, size_t& at) {
    int number = 0;
    for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at)
        number = std::min(kWidestField, number * 10 + (text[at] - '0'));
    return number;
}

Placeholder readPlaceholder(std::string_view text) {  // begins with the percent sign
    Placeholder found;
    size_t at = 1;
    // Zeros here are flags, so the width begins with another digit: "%-05d" is left, zeros, width
    // 5.
    for (; at < text.size() && (text[at] == '-' || text[at] == '0' || text[at] == '+'); ++at) {
        found.left |= text[at] == '-';
        found.zeros |= text[at] == '0';
        found.plus |= text[at] == '+';
    }
    found.width = readNumber(text, at);
    if (at < text.size() && text[at] == '.') found.precision = readNumber(text, ++at);
    if (at >= text.size()) return {};
    found.kind = text[at];
    if (found.kind != 's' && found.kind != '%' && kWholeKinds.find(found.kind) == kWholeKinds.npos &&
        kRealKinds.find(found.kind) == kRealKinds.npos)
        return {};
    found.length = at + 1;
    return found;
}

// Whole kinds don't cut off fractions: 2.5 for %d shows as "2.5", and 3.0 as "3".
std::string plain(double number) {
    std::ostringstream out;
    out.precision(15);
    out << number;
    return out.str();
}

std::string shown(double number, const Placeholder& place) {
    if (kRealKinds.find(place.kind) == kRealKinds.npos) return plain(number);
    // Enough for the largest double: 309 digits, a sign, the point and 15 decimals.
    char text[400];
    std::snprintf(text, sizeof text, "%.*f", place.precision < 0 ? 6 : std::min(place.precision, 15), number);
    return text;
}

std::string shown(int64_t number, const Placeholder& place) {
    if (kRealKinds.find(place.kind) != kRealKinds.npos) return shown(static_cast<double>(number), place);
    return std::to_string(number);
}

std::string shown(std::string_view text, const Placeholder& place) {
    return std::string(place.kind == 's' && place.precision >= 0 ? text.substr(0, static_cast<size_t>(place.precision))
                                                                 : text);
}

std::string padded(std::string text, const Placeholder& place, bool isNumber) {
    if (isNumber && place.plus && text.front() != '-') text.insert(0, 1, '+');
    const auto width = static_cast<size_t>(place.width);
    if (text.size() >= width) return text;
    if (place.left) return text.append(width - text.size(), ' ');
    const bool zeros = place.zeros && isNumber;
    // Zeros go behind the sign: -42 in "%05d" becomes "-0042".
    const size_t from = zeros && (text.front() == '-' || text.front() == '+') ? 1 : 0;
    return text.insert(from, width - text.size(), zeros ? '0' : ' ');
}
}  // namespace

std::string fillText(std::string_view text, std::initializer_list<TextArgument> arguments) {
    std::string filled;
    const TextArgument* next = arguments.begin();
    while (!text.empty()) {
        // Without a further percent sign find() gives npos, which min() turns into the rest of the
        // text.
        const size_t percent = std::min(text.find('%'), text.size());
        filled += text.substr(0, percent);
        text.remove_prefix(percent);
        if (text.empty()) break;
        const Placeholder place = readPlaceholder(text);
        if (place.length == 0 || place.kind == '%') {
            filled += '%';
            // If no conversion follows, only the sign itself is consumed, so "50% off" comes out
            // unchanged.
            text.remove_prefix(std::max<size_t>(place.length, 1));
            continue;
        }
        text.remove_prefix(place.length);
        if (next == arguments.end()) continue;
        // Index 2 is the string_view, which gets neither a plus sign nor zeros.
        const bool isNumber = next->value_.index() != 2;
        filled += padded(std::visit([&](auto value) { return shown(value, place); }, next->value_), place, isNumber);
        ++next;
    }
    return filled;
}
