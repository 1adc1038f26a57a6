/*
 * Reads decoded messages by the names of their fields. The getters go through find(), which holds
 * the name, and for typed reads also the kind and whether the field is repeated, against the
 * schema and throws MessageError on a mismatch. What remains is a slot, or null when the field
 * didn't come and its default applies. Nested messages and lists are views that share the storage,
 * so they may outlive the Message that they were taken from.
 */
#include "runtime/protobuf/Message.h"

#include "runtime/protobuf/Storage.h"

namespace {
// `what` ends with a space, as the field's name follows it.
[[noreturn]] void fail(const Schema* schema, std::string_view field, const char* what) {
    throw MessageError((schema ? schema->name() : "a message of no type") + " has no " + what + std::string(field));
}

[[noreturn]] void failAt(size_t place, size_t size) {
    throw MessageError("a list of " + std::to_string(size) + " has no place " + std::to_string(place));
}

// Names the kind that the caller asked for, not the field's own. text() also accepts enumerations,
// so the test for text comes before the last line.
const char* nameOf(int kinds) {
    if (kinds & kMessage) return "message ";
    if (kinds & kText) return "text ";
    return kinds & kReal ? "number " : "whole number ";
}
}  // namespace

struct Message::Found {
    // Refers into the schema, so it is valid only as long as that is.
    const Schema::Field& type;
    const Slot* slot;  // null when the field did not come
};

inline Message::Found Message::find(const FieldName& field) const {
    const Schema::Field* type = schema_ ? schema_->byName(field) : nullptr;
    if (!type) fail(schema_, field.text, "field ");
    // slots_ is null in a nested message that didn't come; its type is still known, so wrong names
    // are found even there.
    return {*type, slots_ && slots_[type->place].came() ? &slots_[type->place] : nullptr};
}

inline Message::Found Message::find(const FieldName& field, int kinds, bool repeated) const {
    const Found found = find(field);
    // `kinds` is a set of bits, and one in common is enough. This is checked before anyone looks
    // at the slot, so a wrong read throws even when the field didn't come.
    if (!(found.type.kind & kinds)) fail(schema_, field.text, nameOf(kinds));
    if (found.type.repeated != repeated) fail(schema_, field.text, repeated ? "list " : "single value ");
    return found;
}

bool Message::has(const FieldName& field) const { return find(field).slot; }

int64_t Message::number(const FieldName& field) const {
    // A flag reads as 0 or 1 here, while flag() accepts no other whole numbers.
    const Found found = find(field, kWhole | kFlag | kEnum, false);
    return found.slot ? found.slot->whole : found.type.wholeDefault;
}

bool Message::flag(const FieldName& field) const {
    const Found found = find(field, kFlag, false);
    return (found.slot ? found.slot->whole : found.type.wholeDefault) != 0;
}

double Message::real(const FieldName& field) const {
    const Found found = find(field, kReal, false);
    return found.slot ? found.slot->real() : found.type.realDefault;
}

std::string Message::text(const FieldName& field) const {
    const Found found = find(field, kText | kEnum, false);
    if (found.type.kind == kText)
        return found.slot ? std::string(found.slot->text, found.slot->size) : found.type.textDefault;
    // The slot of an enumeration holds its number; the name is looked up in the schema, for the
    // default as well.
    auto name = found.type.values.find(static_cast<int>(found.slot ? found.slot->whole : found.type.wholeDefault));
    return name == found.type.values.end() ? "" : name->second;
}

Message Message::message(const FieldName& field) const {
    const Found found = find(field, kMessage, false);
    // A message that didn't come keeps its type but has no slots, so reads can be chained through
    // it without has(): each gives its default.
    return {storage_, found.type.message, found.slot ? found.slot->items : nullptr};
}

std::vector<int64_t> Message::numbers(const FieldName& field) const {
    // Only the pointer into the storage is kept; it stays good after the Found is gone.
    const Slot* list = find(field, kWhole | kFlag | kEnum, true).slot;
    std::vector<int64_t> all(list ? list->size : 0);
    for (size_t place = 0; place < all.size(); ++place) all[place] = list->items[place].whole;
    return all;
}

std::vector<std::string> Message::texts(const FieldName& field) const {
    std::vector<std::string> all;
    if (const Slot* list = find(field, kText, true).slot)
        for (uint32_t place = 0; place < list->size; ++place)
            all.emplace_back(list->items[place].text, list->items[place].size);
    return all;
}

MessageList Message::messages(const FieldName& field) const {
    // Copies no items: the list refers to the slots, and a Message is made for each item when it
    // is asked for.
    const Found found = find(field, kMessage, true);
    return {storage_, found.type.message, found.slot ? found.slot->items : nullptr, found.slot ? found.slot->size : 0};
}

Message MessageList::operator[](size_t place) const {
    // Checked here because first_ is null for a list that didn't come.
    if (place >= size_) failAt(place, size_);
    return {storage_, schema_, first_[place].items};
}

std::string_view Message::type() const { return schema_ ? std::string_view(schema_->name()) : ""; }

// Gives the fields in the order of the schema, not that of the bytes. Fields that the schema
// doesn't know were skipped in decoding and are missing here.
Fields Message::fields() const {
    Fields all;
    // A message of no type has no slots either, so schema_ is not null below.
    if (!slots_) return all;
    for (size_t place = 0; place < schema_->fields().size(); ++place) {
        const Schema::Field& field = schema_->fields()[place];
        const Slot& slot = slots_[place];
        if (!slot.came()) continue;
        // Serves single fields and the items of lists alike. Enumerations fall under the default
        // and come out as numbers, not names; nested messages are turned into Fields by recursion.
        auto valueOf = [&](const Slot& value) -> FieldValue {
            switch (field.kind) {
                case kFlag:
                    return value.whole != 0;
                case kReal:
                    return value.real();
                case kText:
                    return std::string(value.text, value.size);
                case kMessage:
                    return Message(storage_, field.message, value.items).fields();
                default:
                    return value.whole;
            }
        };
        if (!field.repeated) {
            all.add(field.name, valueOf(slot));
            continue;
        }
        FieldValue::List list;
        for (uint32_t item = 0; item < slot.size; ++item) list.push_back(valueOf(slot.items[item]));
        all.add(field.name, std::move(list));
    }
    return all;
}
