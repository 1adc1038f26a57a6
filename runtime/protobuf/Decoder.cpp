#include "runtime/protobuf/Decoder.h"

#include <cstring>

namespace {
constexpr int kDepthLimit = 100;
enum WireType : uint32_t { kVarint = 0, kFixed64 = 1, kLength = 2, kGroupBegin = 3, kGroupEnd = 4, kFixed32 = 5 };

// Each reader gives the place behind what it read, or null when the bytes end too early or make no sense.
const char* readVarint(const char* at, const char* end, uint64_t& value) {
    if (at < end && static_cast<unsigned char>(*at) < 0x80) {  // most fit into one byte
        value = static_cast<unsigned char>(*at);
        return at + 1;
    }
    value = 0;
    for (int shift = 0; shift < 70 && at < end; shift += 7) {
        auto byte = static_cast<unsigned char>(*at++);
        value |= static_cast<uint64_t>(byte & 0x7f) << shift;
        if (byte < 0x80) return at;
    }
    return nullptr;
}

const char* readShort(const char* at, const char* end, uint32_t& value) {  // tags and lengths: five bytes at most
    uint64_t wide;
    const char* behind = readVarint(at, end, wide);
    value = static_cast<uint32_t>(wide);
    return behind && behind - at <= 5 ? behind : nullptr;
}

const char* readLength(const char* at, const char* end, const char*& contentEnd) {
    uint32_t length;
    at = readShort(at, end, length);
    if (!at || length > static_cast<size_t>(end - at)) return nullptr;
    contentEnd = at + length;
    return at;
}

template <class T>
const char* readFixed(const char* at, const char* end, T& value) {
    if (end - at < static_cast<ptrdiff_t>(sizeof value)) return nullptr;
    std::memcpy(&value, at, sizeof value);
    return at + sizeof value;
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
        uint32_t tag = static_cast<unsigned char>(*at);
        if (tag < 0x80)
            ++at;
        else
            at = readShort(at, end, tag);
        if (!at || tag >> 3 == 0) return nullptr;
        if ((tag & 7) == kGroupEnd) return tag >> 3 == group ? at : nullptr;
        int place = schema->byNumber(tag >> 3);
        const Schema::Field* known = place < 0 ? nullptr : &schema->fields()[static_cast<size_t>(place)];
        if (known && known->wireType == (tag & 7))
            at = field(at, end, *known, into[place], depth);
        else if (known && known->repeated && (tag & 7) == kLength && known->wireType != kGroupBegin)
            at = packed(at, end, *known, into[place]);
        else
            at = skip(at, end, tag, depth);
        if (!at) return nullptr;
    }
    return group ? nullptr : at;
}

const char* Decoder::field(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot,
                           int depth) {
    if (about.kind == kMessage) return nested(at, end, about, slot, depth);
    if (about.kind != kText) return scalar(at, end, about, slot);
    const char* textEnd;
    at = readLength(at, end, textEnd);
    if (!at) return nullptr;
    Message::Slot& value = about.repeated ? append(slot) : slot;
    value.text = at;
    value.size = static_cast<uint32_t>(textEnd - at);
    value.room = 1;
    return textEnd;
}

const char* Decoder::nested(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot,
                            int depth) {
    const char* contentEnd = end;
    if (about.wire == Schema::Wire::message && !(at = readLength(at, end, contentEnd))) return nullptr;
    Message::Slot& value = about.repeated ? append(slot) : slot;
    if (!value.items) value.items = storage_.take(about.message->fields().size());
    value.size = 1;  // a message that comes twice is joined
    return record(at, contentEnd, about.message, value.items, about.wire == Schema::Wire::group ? about.number : 0,
                  depth + 1);
}

const char* Decoder::packed(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot) {
    const char* contentEnd;
    at = readLength(at, end, contentEnd);
    while (at && at < contentEnd) at = scalar(at, contentEnd, about, slot);
    return at;
}

const char* Decoder::scalar(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot) {
    Message::Slot value{};
    value.size = 1;
    switch (about.wire) {
        case Schema::Wire::fixed64:
            at = readFixed(at, end, value.whole);
            break;
        case Schema::Wire::real64:
            at = readFixed(at, end, value.real);
            break;
        case Schema::Wire::fixed32: {
            uint32_t narrow = 0;
            at = readFixed(at, end, narrow);
            value.whole = narrow;
            break;
        }
        case Schema::Wire::signed32: {
            int32_t narrow = 0;
            at = readFixed(at, end, narrow);
            value.whole = narrow;
            break;
        }
        case Schema::Wire::real32: {
            float narrow = 0;
            at = readFixed(at, end, narrow);
            value.real = narrow;
            break;
        }
        default: {
            uint64_t wide = 0;
            at = readVarint(at, end, wide);
            if (about.wire == Schema::Wire::zigzag) {
                if (about.narrow) wide = static_cast<uint32_t>(wide);
                wide = (wide >> 1) ^ (~(wide & 1) + 1);
            }
            if (about.kind == kFlag)
                value.whole = wide != 0;
            else if (about.narrow)
                value.whole =
                    about.isUnsigned ? static_cast<int64_t>(static_cast<uint32_t>(wide)) : static_cast<int32_t>(wide);
            else
                value.whole = static_cast<int64_t>(wide);
        }
    }
    if (!at || (about.closed && !about.values.contains(static_cast<int>(value.whole)))) return at;
    (about.repeated ? append(slot) : slot) = value;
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
        case kGroupBegin: {
            static const Schema unknown;  // has no fields, so that the record is never written to
            return record(at, end, &unknown, nullptr, tag >> 3, depth + 1);
        }
        default:
            return nullptr;
    }
}

Message::Slot& Decoder::append(Message::Slot& list) {
    if (list.size == list.room) {
        uint32_t room = list.room ? list.room * 2 : 4;
        auto* items = storage_.take(room);
        std::copy_n(list.items, list.size, items);
        list.items = items;
        list.room = room;
    }
    return list.items[list.size++];
}
