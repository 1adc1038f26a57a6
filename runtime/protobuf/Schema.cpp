/*
 * Builds the tables by which decoding and reading find a message's fields, either by number or by
 * the hash of their name. `SchemaCache::of` makes a schema on first request and hands out the same
 * pointer from then on. Building a schema asks the cache for the types of nested messages, so one
 * request brings in every type that can be reached from it.
 */
#include "runtime/protobuf/Schema.h"

#include <google/protobuf/descriptor.h>
#include <google/protobuf/wire_format_lite.h>

namespace {
using google::protobuf::FieldDescriptor;
// Numbers from 0 to 255 index a vector directly; 256 and above go into a map, so that one large
// number doesn't blow up the vector.
constexpr uint32_t kDirectNumbers = 256;

// Varint and fixed-width types share an entry, since `wireType` tells them apart. What falls to
// the default are the 64-bit types without zigzag, doubles included, whose bits are taken as they
// are.
Schema::Wire wireOf(FieldDescriptor::Type type) {
    using Wire = Schema::Wire;
    switch (type) {
        case FieldDescriptor::TYPE_INT32:
        case FieldDescriptor::TYPE_SFIXED32:
        case FieldDescriptor::TYPE_ENUM:
            return Wire::signed32;
        case FieldDescriptor::TYPE_UINT32:
        case FieldDescriptor::TYPE_FIXED32:
            return Wire::unsigned32;
        case FieldDescriptor::TYPE_FLOAT:
            return Wire::real32;
        case FieldDescriptor::TYPE_BOOL:
            return Wire::flag;
        case FieldDescriptor::TYPE_STRING:
        case FieldDescriptor::TYPE_BYTES:
            return Wire::text;
        case FieldDescriptor::TYPE_GROUP:
            return Wire::group;
        case FieldDescriptor::TYPE_MESSAGE:
            return Wire::message;
        case FieldDescriptor::TYPE_SINT32:
            return Wire::zigzag32;
        case FieldDescriptor::TYPE_SINT64:
            return Wire::zigzag64;
        default:
            return Wire::plain64;
    }
}

void setDefault(Schema::Field& field, const FieldDescriptor* about) {
    switch (about->cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            field.wholeDefault = about->default_value_int32();
            break;
        case FieldDescriptor::CPPTYPE_INT64:
            field.wholeDefault = about->default_value_int64();
            break;
        case FieldDescriptor::CPPTYPE_UINT32:
            field.wholeDefault = about->default_value_uint32();
            break;
        case FieldDescriptor::CPPTYPE_UINT64:
            // Keeps the bits: the largest unsigned value is stored as -1.
            field.wholeDefault = static_cast<int64_t>(about->default_value_uint64());
            break;
        case FieldDescriptor::CPPTYPE_BOOL:
            field.wholeDefault = about->default_value_bool();
            break;
        case FieldDescriptor::CPPTYPE_ENUM:
            field.wholeDefault = about->default_value_enum()->number();
            break;
        case FieldDescriptor::CPPTYPE_DOUBLE:
            field.realDefault = about->default_value_double();
            break;
        case FieldDescriptor::CPPTYPE_FLOAT:
            field.realDefault = about->default_value_float();
            break;
        case FieldDescriptor::CPPTYPE_STRING:
            field.textDefault = about->default_value_string();
            break;
        case FieldDescriptor::CPPTYPE_MESSAGE:
            break;
    }
}

// Signed and unsigned integers of both widths all count as whole, and bytes count as text.
FieldKind kindOf(const FieldDescriptor* about) {
    switch (about->cpp_type()) {
        case FieldDescriptor::CPPTYPE_BOOL:
            return kFlag;
        case FieldDescriptor::CPPTYPE_ENUM:
            return kEnum;
        case FieldDescriptor::CPPTYPE_DOUBLE:
        case FieldDescriptor::CPPTYPE_FLOAT:
            return kReal;
        case FieldDescriptor::CPPTYPE_STRING:
            return kText;
        case FieldDescriptor::CPPTYPE_MESSAGE:
            return kMessage;
        default:
            return kWhole;
    }
}
}  // namespace

const Schema* SchemaCache::of(const google::protobuf::Descriptor* descriptor) {
    auto [entry, fresh] = schemas_.try_emplace(descriptor);
    // A type that contains itself finds its own entry here and gets its address while the build is
    // still running. This needs a container such as std::map, whose entries stay in place when
    // others are added.
    if (fresh) entry->second.build(descriptor, *this);  // entered first: messages may nest in themselves
    return &entry->second;
}

void Schema::build(const google::protobuf::Descriptor* descriptor, SchemaCache& cache) {
    name_ = descriptor->name();
    // A power of two, so that `mask_` can replace a division, and at least four times the field
    // count. Five fields give 32 slots and a mask of 31. Even without fields there are four empty
    // slots, which end the search in `byName`.
    size_t slots = 4;
    while (slots < static_cast<size_t>(descriptor->field_count()) * 4) slots *= 2;
    names_.resize(slots);
    mask_ = slots - 1;
    // Sized once, before any address is taken: the lookup tables point into this vector.
    fields_.resize(static_cast<size_t>(descriptor->field_count()));
    for (int place = 0; place < descriptor->field_count(); ++place) {
        const FieldDescriptor* about = descriptor->field(place);
        Field& field = fields_[static_cast<size_t>(place)];
        field.place = static_cast<uint32_t>(place);
        field.name = about->name();
        field.number = static_cast<uint32_t>(about->number());
        field.kind = kindOf(about);
        field.wire = wireOf(about->type());
        // This is the type of a single item; a packed list arrives as length-delimited instead.
        field.wireType = static_cast<uint8_t>(google::protobuf::internal::WireFormatLite::WireTypeForFieldType(
            static_cast<google::protobuf::internal::WireFormatLite::FieldType>(about->type())));
        field.repeated = about->is_repeated();
        if (!about->is_repeated()) setDefault(field, about);
        if (field.kind == kMessage) field.message = cache.of(about->message_type());
        if (field.kind == kEnum) {
            // The file of the enumeration decides, not that of the message.
            field.closed = about->enum_type()->file()->syntax() == google::protobuf::FileDescriptor::SYNTAX_PROTO2;
            // Runs backwards so that the first name wins when several share a number: with A = 1
            // and B = 1, B is written first and then replaced by A.
            for (int value = about->enum_type()->value_count() - 1; value >= 0; --value)
                field.values[about->enum_type()->value(value)->number()] = about->enum_type()->value(value)->name();
        }
        if (field.number < kDirectNumbers) {
            // Gaps stay null and read as unknown fields: numbers 1 and 5 give six entries, four of
            // them null.
            if (direct_.size() <= field.number) direct_.resize(field.number + 1);
            direct_[field.number] = &field;
        } else {
            others_[field.number] = &field;
        }
        const FieldName name{std::string_view(field.name)};
        // Takes the next free slot, wrapping at the end. At most a quarter is ever filled, so the
        // loop ends.
        size_t slot = name.hash & mask_;
        while (names_[slot].field) slot = (slot + 1) & mask_;
        names_[slot] = {name.hash, &field};
    }
}
