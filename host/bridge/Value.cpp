/*
 * Looks into a value whose content is one of several kinds, and puts it into words. Indexing
 * serves tables and lists and gives an empty value for the other kinds; describing goes by the
 * kind held and calls itself for the elements of a list.
 */
#include "host/bridge/Value.h"

#include <sstream>

namespace {
std::string textOf(double number) {
    // The stream's default of six significant digits gives 0.5, where std::to_string would give
    // 0.500000.
    std::ostringstream out;
    out << number;
    return out.str();
}
}  // namespace

Value Value::operator[](const Value& key) const {
    if (auto* table = std::get_if<std::shared_ptr<const Indexed>>(&content_)) return (*table)->at(key);
    if (auto* list = std::get_if<std::shared_ptr<const Values>>(&content_)) {
        auto place = key.as<int64_t>();
        // Places count from 1: in a list of three, key 3 reads element 2, while 0 and 4 fall
        // through to the empty value.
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
        std::string operator()(Object* object) const {
            return object->isGone() ? "an object that is gone" : "an object";
        }
        std::string operator()(const RecordPointer&) const { return "a record"; }
        std::string operator()(const std::shared_ptr<const Values>& list) const {
            std::string all;
            // Even an empty text is described by its two quotes, so all is empty only before the
            // first element.
            for (const Value& value : *list) all += (all.empty() ? "" : ", ") + value.describe();
            return "{" + all + "}";
        }
        std::string operator()(const std::shared_ptr<const Indexed>& table) const {
            return "a table of " + std::to_string(table->size()) + " entries";
        }
    };
    return std::visit(Describe{}, content_);
}
