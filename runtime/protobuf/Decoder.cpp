/*
 * Decodes protobuf bytes into slots that are laid out by the schema, in one recursive pass.
 * record() reads tag after tag and hands what follows to field(), packed() or skip(); each returns
 * the place to go on from, or null for damaged bytes, and a null is passed up until decode() gives
 * none. Texts are not copied: their slots point into the bytes that the storage owns, and so the
 * Message keeps the storage.
 */
#include "runtime/protobuf/Decoder.h"

#include <bit>
#include <cstring>

namespace {
// Messages and groups within each other use up the call stack, so deeper nesting counts as damage.
constexpr int kDepthLimit = 100;
enum WireType : uint32_t { kVarint = 0, kFixed64 = 1, kLength = 2, kGroupBegin = 3, kGroupEnd = 4, kFixed32 = 5 };

// Each reader gives the place behind what it read, or null when the bytes end too early or make no sense.
inline const char* readVarint(const char* at, const char* end, uint64_t& value, int longest = 10) {
    if (at < end && static_cast<unsigned char>(*at) < 0x80) [[likely]] {  // most fit into one byte
        value = static_cast<unsigned char>(*at);
        return at + 1;
    }
    value = 0;
    // The lowest seven bits come first: AC 02 gives 0x2C + (2 << 7) = 300. Ten bytes are enough
    // for 64 bits.
    for (int place = 0; place < longest && at < end; ++place) {
        const auto byte = static_cast<unsigned char>(*at++);
        value |= static_cast<uint64_t>(byte & 0x7f) << 7 * place;
        if (byte < 0x80) return at;
    }
    return nullptr;
}

inline const char* readShort(const char* at, const char* end, uint32_t& value) {  // tags and lengths
    uint64_t wide;
    // Five bytes carry 35 bits, enough for 32. readVarint sets wide even when it fails, so the
    // cast below reads no stray value.
    at = readVarint(at, end, wide, 5);
    value = static_cast<uint32_t>(wide);
    return at;
}

inline const char* readLength(const char* at, const char* end, const char*& contentEnd) {
    uint32_t length;
    at = readShort(at, end, length);
    // Compared with what is left, because at + length might lie beyond the buffer.
    if (!at || length > static_cast<size_t>(end - at)) return nullptr;
    contentEnd = at + length;
    return at;
}

template <class Bits>
const char* readFixed(const char* at, const char* end, uint64_t& value) {
    Bits bits;
    if (end - at < static_cast<ptrdiff_t>(sizeof bits)) return nullptr;
    // Copied, since a number may start at any byte and need not be aligned.
    std::memcpy(&bits, at, sizeof bits);
    value = bits;
    return at + sizeof bits;
}

// What a slot holds for the bits on the wire; of a real number the bits of its double.
inline int64_t valueOf(uint64_t bits, Schema::Wire wire) {
    using enum Schema::Wire;
    // A negative int32 travels as 64 bits: -1 has all of them set, and its lower 32 are -1 again.
    if (wire == signed32) return static_cast<int32_t>(bits);  // by far the commonest
    if (wire == plain64) return static_cast<int64_t>(bits);
    switch (wire) {
        case unsigned32:
            return static_cast<uint32_t>(bits);
        case flag:
            return bits != 0;
        case real32:
            // Widened here, so that a reader finds a double whether a float or a double was sent.
            return std::bit_cast<int64_t>(double{std::bit_cast<float>(static_cast<uint32_t>(bits))});
        default:
            // Zigzag alternates the signs: 0, 1, 2, 3 stand for 0, -1, 1, -2. For 3 the half is 1,
            // and the odd bit turns into all ones, which flips it to -2.
            if (wire == zigzag32) bits = static_cast<uint32_t>(bits);
            return static_cast<int64_t>((bits >> 1) ^ (~(bits & 1) + 1));
    }
}
}  // namespace

std::optional<Message> Decoder::decode(const Schema* schema, bytes data) {
    auto storage = std::make_shared<Message::Storage>(std::move(data));
    Message::Slot* root = storage->take(schema->fields().size());
    const char* begin = reinterpret_cast<const char*>(storage->data.data());
    const char* end = begin + storage->data.size();
    if (Decoder(*storage).record(begin, end, schema, root, 0, 0) != end) return std::nullopt;
    return Message(std::move(storage), schema, root);
}

// `group`: number of the group that the record is, 0 for a message that ends with its bytes.
const char* Decoder::record(const char* at, const char* end, const Schema* schema, Message::Slot* into, uint32_t group,
                            int depth) {
    if (depth > kDepthLimit) return nullptr;
    while (at < end) {
        uint32_t tag;
        at = readShort(at, end, tag);
        if (!at) return nullptr;
        // A tag is the field's number times 8 plus the wire type: 0x0A is field 1 with a length.
        const Schema::Field* known = schema->byNumber(tag >> 3);
        // The order counts. Number 0 is refused before the end of a group is looked at, so with
        // `group` 0 a stray end can't match. Repeated numbers may come singly or packed, whatever
        // the schema prefers; a field that is unknown or has an unfitting wire type is skipped.
        if (known && known->wireType == (tag & 7)) [[likely]]
            at = field(at, end, *known, into[known->place], depth);
        else if (tag >> 3 == 0)
            return nullptr;
        else if ((tag & 7) == kGroupEnd)
            return tag >> 3 == group ? at : nullptr;
        else if (known && known->repeated && (tag & 7) == kLength && known->wireType != kGroupBegin)
            at = packed(at, end, *known, into[known->place]);
        else
            at = skip(at, end, tag, depth);
        if (!at) return nullptr;
    }
    // A group must be closed by its end tag, so running out of bytes inside one is damage.
    return group ? nullptr : at;
}

inline const char* Decoder::field(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot,
                                  int depth) {
    if (about.kind == kMessage) return nested(at, end, about, slot, depth);
    if (about.kind != kText) return scalar(at, end, about, slot);
    const char* textEnd;
    at = readLength(at, end, textEnd);
    if (!at) return nullptr;
    // A single text that comes again replaces the earlier one; a repeated one gets a new slot.
    Message::Slot& value = about.repeated ? append(slot) : slot;
    value.text = at;
    value.size = static_cast<uint32_t>(textEnd - at);
    // An empty text leaves size at 0, so this count sets the slot apart from an untouched one.
    value.room = 1;
    return textEnd;
}

inline const char* Decoder::nested(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot,
                                   int depth) {
    const char* contentEnd = end;
    // A group has no length: its limit stays that of the record around it, and its end tag stops
    // it earlier.
    if (about.wire == Schema::Wire::message && !(at = readLength(at, end, contentEnd))) return nullptr;
    Message::Slot& value = about.repeated ? append(slot) : slot;
    // Taken only the first time. When the message comes again, its fields are written over the
    // earlier ones and its lists go on growing.
    if (!value.items) value.items = storage_.take(about.message->fields().size());
    value.size = 1;  // a message that comes twice is joined
    return record(at, contentEnd, about.message, value.items, about.wire == Schema::Wire::group ? about.number : 0,
                  depth + 1);
}

const char* Decoder::packed(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot) {
    const char* contentEnd;
    // The numbers are read against contentEnd and not end, so that the last one can't run on into
    // the next field. A block of length 0 adds nothing.
    at = readLength(at, end, contentEnd);
    while (at && at < contentEnd) at = scalar(at, contentEnd, about, slot);
    return at;
}

inline const char* Decoder::scalar(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot) {
    uint64_t bits = 0;
    at = about.wireType == kVarint    ? readVarint(at, end, bits)
         : about.wireType == kFixed32 ? readFixed<uint32_t>(at, end, bits)
                                      : readFixed<uint64_t>(at, end, bits);
    if (!at) return nullptr;
    const int64_t whole = valueOf(bits, about.wire);
    // An enumeration value that the protocol doesn't name is read past but not stored: the field
    // keeps what it had, or counts as not come, and a list gets no item.
    if (about.closed && !about.values.contains(static_cast<int>(whole))) return at;
    Message::Slot& value = about.repeated ? append(slot) : slot;
    value.whole = whole;
    value.size = 1;
    return at;
}

const char* Decoder::skip(const char* at, const char* end, uint32_t tag, int depth) {
    uint64_t value;
    const char* contentEnd;
    switch (tag & 7) {
        case kVarint:
            return readVarint(at, end, value);
        case kFixed64:
            return end - at < 8 ? nullptr : at + 8;
        case kFixed32:
            return end - at < 4 ? nullptr : at + 4;
        case kLength:
            return readLength(at, end, contentEnd) ? contentEnd : nullptr;
        // The length of an unknown group isn't written anywhere, so it must be walked through to
        // its end tag; depth goes on counting.
        case kGroupBegin: {
            static const Schema unknown;  // has no fields, so that the record is never written to
            return record(at, end, &unknown, nullptr, tag >> 3, depth + 1);
        }
        // Wire types 6 and 7, which don't exist; record() deals with the end of a group itself.
        default:
            return nullptr;
    }
}

// The reference is good until this list grows again, since growing copies the slots to a new
// place.
inline Message::Slot& Decoder::append(Message::Slot& list) {
    if (list.size == list.room) grow(list);
    return list.items[list.size++];
}

void Decoder::grow(Message::Slot& list) {
    // Room goes 8, 16, 32, so that long lists are seldom copied. The copies are shallow: nested
    // slots and texts stay where they are.
    list.room = list.room ? list.room * 2 : 8;
    auto* items = storage_.take(list.room);
    std::copy_n(list.items, list.size, items);
    list.items = items;
}
