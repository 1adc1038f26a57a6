/*
 * Reads the fields of a decoded message by name. The accessors go through find(), which checks
 * name, kind and repetition against the schema, throws MessageError on a mismatch, and returns the
 * slot or null if the field did not come. For null they fall back on the schema's default, an
 * empty list or a message without a record. Nested messages and lists take the storage along,
 * since their records and texts lie in it. has() and fields() look at the slots directly.
 */
#include "host/protobuf/Message.h"

#include "host/protobuf/Storage.h"

namespace {
[[noreturn]] void fail(const Schema* schema, std::string_view field, const char* what) {
    throw MessageError((schema ? schema->name() : "a message of no type") + " has no " + what + std::string(field));
}

// Takes the mask of kinds that the caller accepts, so the order of the tests picks one word for
// several bits: text or enum reads as "text", whole, flag or enum as "whole number".
const char* nameOf(int kinds) {
    if (kinds & kMessage) return "message ";
    if (kinds & kText) return "text ";
    return kinds & kReal ? "number " : "whole number ";
}
}  // namespace

// Null when the field did not come.
const Message::Slot* Message::find(FieldName field, int kinds, bool repeated) const {
    int place = schema_ ? schema_->byName(field) : -1;
    if (place < 0) fail(schema_, field.text, "field ");
    const Schema::Field& about = schema_->fields()[static_cast<size_t>(place)];
    // Checked before the record is looked at, so a wrong accessor throws even when the field did
    // not come.
    if (!(about.kind & kinds)) fail(schema_, field.text, nameOf(kinds));
    if (about.repeated != repeated) fail(schema_, field.text, repeated ? "list " : "single value ");
    return record_ && record_->slots[place].came() ? &record_->slots[place] : nullptr;
}

namespace {
// Has no check of its own: call it only after find() has accepted the same field, as an unknown
// name would give index -1.
const Schema::Field& about(const Schema* schema, FieldName field) {
    return schema->fields()[static_cast<size_t>(schema->byName(field))];
}
}  // namespace

bool Message::has(FieldName field) const {
    int place = schema_ ? schema_->byName(field) : -1;
    if (place < 0) fail(schema_, field.text, "field ");
    // A list that came without items counts as absent, while an empty single text that came counts
    // as present, because its room is 1.
    return record_ && record_->slots[place].came() &&
           (!schema_->fields()[static_cast<size_t>(place)].repeated || record_->slots[place].size);
}

int64_t Message::number(FieldName field) const {
    // Flags and enums are read here too, as their values lie in the same whole slot.
    const Slot* slot = find(field, kWhole | kFlag | kEnum, false);
    return slot ? slot->whole : about(schema_, field).wholeDefault;
}

bool Message::flag(FieldName field) const {
    const Slot* slot = find(field, kFlag, false);
    return (slot ? slot->whole : about(schema_, field).wholeDefault) != 0;
}

double Message::real(FieldName field) const {
    const Slot* slot = find(field, kReal, false);
    return slot ? slot->real : about(schema_, field).realDefault;
}

std::string Message::text(FieldName field) const {
    const Slot* slot = find(field, kText | kEnum, false);
    const Schema::Field& type = about(schema_, field);
    // The length must be given, since the text is a view into the received bytes and has no end
    // mark. An enum goes on below and yields the name of its value, or an empty text if the schema
    // has no name for it.
    if (type.kind == kText) return slot ? std::string(slot->text, slot->size) : type.textDefault;
    auto name = type.values.find(static_cast<int>(slot ? slot->whole : type.wholeDefault));
    return name == type.values.end() ? "" : name->second;
}

Message Message::message(FieldName field) const {
    const Slot* slot = find(field, kMessage, false);
    // Without a slot the result still has its type but no record, so reading its fields gives
    // their defaults and callers need no null check.
    return {storage_, about(schema_, field).message, slot ? slot->record : nullptr};
}

std::vector<int64_t> Message::numbers(FieldName field) const {
    std::vector<int64_t> all;
    if (const Slot* slot = find(field, kWhole | kFlag | kEnum, true))
        for (uint32_t place = 0; place < slot->size; ++place) all.push_back(slot->items[place].whole);
    return all;
}

std::vector<std::string> Message::texts(FieldName field) const {
    std::vector<std::string> all;
    if (const Slot* slot = find(field, kText, true))
        for (uint32_t place = 0; place < slot->size; ++place)
            all.emplace_back(slot->items[place].text, slot->items[place].size);
    return all;
}

MessageList Message::messages(FieldName field) const {
    const Slot* slot = find(field, kMessage, true);
    // A list that did not come has size 0, so the operator below throws before it could touch the
    // null items.
    return {storage_, about(schema_, field).message, slot ? slot->items : nullptr, slot ? slot->size : 0};
}

Message MessageList::operator[](size_t place) const {
    if (place >= size_)
        throw MessageError("a list of " + std::to_string(size_) + " has no place " + std::to_string(place));
    return {storage_, schema_, first_[place].record};
}

std::string_view Message::type() const { return schema_ ? std::string_view(schema_->name()) : ""; }

Fields Message::fields() const {
    Fields all;
    // A message without a record gives no fields at all, not its defaults.
    if (!record_) return all;
    for (size_t place = 0; place < schema_->fields().size(); ++place) {
        const Schema::Field& field = schema_->fields()[place];
        const Slot& slot = record_->slots[place];
        if (!slot.came()) continue;
        // Serves single values and list items alike; a nested message is unfolded by calling
        // fields() on it in turn.
        auto valueOf = [&](const Slot& value) -> FieldValue {
            switch (field.kind) {
                case kFlag:
                    return value.whole != 0;
                case kReal:
                    return value.real;
                case kText:
                    return std::string(value.text, value.size);
                case kMessage:
                    return Message(storage_, field.message, value.record).fields();
                // Whole numbers and enums end here, so an enum appears as its number, unlike in
                // text().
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
