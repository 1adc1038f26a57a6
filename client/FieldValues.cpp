/*
 * Flattens nested text into a list of paths and values. takeToken cuts the text into words, braces
 * and quoted texts, and the constructor pairs them as names and values, with a stack of the
 * messages still open to build the dotted paths. A message is entered when its brace closes, so it
 * comes after its own fields.
 */
#include "client/FieldValues.h"

#include <algorithm>

#include "client/ClientError.h"

namespace {
// The colon counts as a gap, so "id: 5" and "id 5" read alike.
constexpr std::string_view kSeparators = " \t\n:,";

// Takes the next word, brace or text in quotes off the front; empty at the end.
std::string_view takeToken(std::string_view& text) {
    text.remove_prefix(std::min(text.find_first_not_of(kSeparators), text.size()));
    if (text.empty()) return text;
    size_t length = 1;
    if (text.front() == '"') {
        while (length < text.size() && text[length] != '"') length += text[length] == '\\' ? 2 : 1;
        // An escape moves on by two and may jump past the end, hence >= here. The increment takes
        // the closing quote into the token.
        if (length++ >= text.size()) throw ClientError("a quote has no end");
    } else if (text.front() != '{' && text.front() != '}') {
        length = std::min({text.find_first_of(kSeparators), text.find_first_of("{}"), text.size()});
    }
    const std::string_view token = text.substr(0, length);
    text.remove_prefix(length);
    return token;
}
}  // namespace

FieldValues::FieldValues(std::string_view text) {
    struct Open {
        std::string path;
        const char* brace;
    };
    std::vector<Open> open;  // the messages around the next field
    for (std::string_view name; !(name = takeToken(text)).empty();) {
        if (name == "}" && !open.empty()) {
            // The text shrinks from its front alone, so the stored brace still points into the
            // same buffer. From "player { user_id: 5 }" come player.user_id = 5, then player = "{
            // user_id: 5 }".
            entries_.push_back({open.back().path, std::string(open.back().brace, text.data())});
            open.pop_back();
            continue;
        }
        std::string path = (open.empty() ? "" : open.back().path + ".") + std::string(name);
        const std::string_view value = takeToken(text);
        if (value.empty() || value == "}") throw ClientError(path + " has no value");
        if (value == "{")
            open.push_back({std::move(path), value.data()});
        else
            entries_.push_back({std::move(path), std::string(value)});
    }
    if (!open.empty()) throw ClientError(open.back().path + " has no end");
}

std::vector<std::string> FieldValues::valuesOf(std::string_view path) const {
    std::vector<std::string> values;
    for (const Entry& entry : entries_)
        if (entry.path == path) values.push_back(entry.value);
    return values;
}
