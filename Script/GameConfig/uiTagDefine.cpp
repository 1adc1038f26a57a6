/*
 * Turns the UI_TAGS list into one constant array, searched by name or by tag. The host's look-ups
 * go through UITagTable::find as well, so both sides get the same answers.
 */
#include "Script/GameConfig/uiTagDefine.h"

#include "runtime/bridge/Bridge.h"

namespace {
struct Entry {
    std::string_view name;
    int tag;
};
constexpr Entry kEntries[] = {
#define SCREEN(name, tag) {#name, tag},
    UI_TAGS(SCREEN)
#undef SCREEN
};

// The host reads the registry as a table: a record with the field "tag" for each name.
struct Tag : Indexed {
    explicit Tag(int number) : number(number) {}
    Value at(const Value& key) const override { return key == Value("tag") ? Value(number) : Value(); }
    int size() const override { return 1; }
    int number;
};
struct Registry : Indexed {
    Value at(const Value& key) const override {
        // A key that gives no text is looked up as the empty name, which no entry has, and so
        // yields an empty Value.
        auto tag = UITagTable::find(key.as<std::string>().value_or(""));
        return tag ? Value(std::make_shared<const Tag>(*tag)) : Value();
    }
    int size() const override { return std::size(kEntries); }
};
}  // namespace

std::optional<int> UITagTable::find(std::string_view name) {
    for (const Entry& entry : kEntries)
        if (entry.name == name) return entry.tag;
    return std::nullopt;
}

std::string_view UITagTable::nameOf(int tag) {
    // Where two names share a tag, the first in the list wins.
    for (const Entry& entry : kEntries)
        if (entry.tag == tag) return entry.name;
    return "";
}

BRIDGE_GLOBAL_AS("UITagTable", std::make_shared<const Registry>());
