// Protobuf bytes to a Message: one pass, guided by the type's schema.
#pragma once
#include <optional>

#include "runtime/protobuf/Storage.h"

// Lives for one call of decode() and only borrows the storage, which decode() then hands to the
// Message.
class Decoder {
public:
    // Takes the bytes over; the schema must not be null and must outlive the Message.
    static std::optional<Message> decode(const Schema* schema, bytes data);  // none when the bytes are damaged

private:
    explicit Decoder(Message::Storage& storage) : storage_(storage) {}
    // `into` needs a slot for each field of the schema, and may be null only when there are none.
    const char* record(const char* at, const char* end, const Schema* schema, Message::Slot* into, uint32_t group,
                       int depth);
    const char* field(const char* at, const char* end, const Schema::Field& about, Message::Slot& slot, int depth);
    const char* nested(const char* at, const char* end, const Schema::Field& field, Message::Slot& slot, int depth);
    const char* packed(const char* at, const char* end, const Schema::Field& field, Message::Slot& slot);
    const char* scalar(const char* at, const char* end, const Schema::Field& field, Message::Slot& slot);
    const char* skip(const char* at, const char* end, uint32_t tag, int depth);
    // Gives the next slot of a repeated field.
    Message::Slot& append(Message::Slot& list);
    void grow(Message::Slot& list);
    Message::Storage& storage_;
};
