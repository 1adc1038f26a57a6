/*
 * Compares, indexes and describes the values that cross the bridge. Whether a number is whole is
 * decided by wholeNumber(), for equality, for places in a list and for as(), so that an int64_t
 * and a double of the same whole value act alike there. Lists are compared and described item by
 * item, through the same functions again.
 */
#include "runtime/bridge/Value.h"

#include <charconv>
#include <cmath>

namespace {
std::string textOf(double number) {  // as short as it can be told from all others
    char text[32];
    return {text, std::to_chars(text, text + sizeof text, number).ptr};
}
}  // namespace

bool operator==(const Value& a, const Value& b) {
    // A bool is no whole number here, so true and 1 differ.
    if (auto x = a.wholeNumber(), y = b.wholeNumber(); x && y) return *x == *y;  // 3 and 3.0
    const auto *these = std::get_if<std::shared_ptr<const Values>>(&a.content_),
               *those = std::get_if<std::shared_ptr<const Values>>(&b.content_);
    // Compared as content_, two lists would be equal only when they share one pointer; tables
    // still are compared that way.
    return these && those ? **these == **those : a.content_ == b.content_;
}

std::optional<int64_t> Value::wholeNumber() const {
    if (auto* whole = std::get_if<int64_t>(&content_)) return *whole;
    auto* number = std::get_if<double>(&content_);
    // NaN fails the first test, since it equals nothing. Infinity passes that one and is stopped
    // by the bound, which also keeps the cast below within int64_t.
    if (!number || *number != std::trunc(*number) || std::abs(*number) >= 0x1p63) return std::nullopt;
    return static_cast<int64_t>(*number);
}

Value Value::operator[](const Value& key) const {
    if (auto* table = std::get_if<std::shared_ptr<const Indexed>>(&content_)) return (*table)->at(key);
    if (auto* list = std::get_if<std::shared_ptr<const Values>>(&content_)) {
        auto place = key.as<int64_t>();
        // Of three items the places 1 to 3 can be read; 0 and 4 give no value. A key of 2.0 finds
        // the second item, 2.5 and "2" find none.
        if (place && *place >= 1 && *place <= static_cast<int64_t>((*list)->size())) return (**list)[*place - 1];
    }
    return {};
}

std::string Value::describe() const {
    struct Describe {
        std::string operator()(std::monostate) const { return "nothing"; }
        std::string operator()(bool flag) const { return flag ? "true" : "false"; }
        std::string operator()(int64_t whole) const { return std::to_string(whole); }
        std::string operator()(double number) const { return textOf(number); }
        std::string operator()(const std::string& text) const { return '"' + text + '"'; }
        std::string operator()(const Weak<Object>& object) const {
            return object ? "an object" : "an object that is gone";
        }
        std::string operator()(const RecordPointer&) const { return "a record"; }
        std::string operator()(const std::shared_ptr<const Values>& list) const {
            std::string all;
            for (const Value& value : *list) all += (all.empty() ? "" : ", ") + value.describe();
            return "{" + all + "}";
        }
        std::string operator()(const std::shared_ptr<const Indexed>& table) const {
            return "a table of " + std::to_string(table->size()) + " entries";
        }
    };
    return std::visit(Describe{}, content_);
}
