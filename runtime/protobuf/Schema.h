// What decoding and reading need to know of a message type, made once from its descriptor.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "runtime/protobuf/Message.h"

namespace google::protobuf {
class Descriptor;
}

enum FieldKind : int {  // bits, so that a reader can name all that it takes
    kWhole = 1,
    kFlag = 2,
    kEnum = 4,
    kReal = 8,
    kText = 16,
    kMessage = 32,
};

class Schema {
public:
    Schema() = default;
    Schema(const Schema&) = delete;  // it points into itself
    Schema& operator=(const Schema&) = delete;

    // What the bits on the wire stand for, whether they come as a varint or with a fixed width.
    enum class Wire : uint8_t { signed32, unsigned32, plain64, zigzag32, zigzag64, real32, flag, text, message, group };
    struct Field {  // what decoding reads of every value comes first
        Wire wire = Wire::plain64;
        uint8_t wireType = 0;  // as it stands in the tag
        bool repeated = false;
        bool closed = false;  // a value of the enumeration without a name counts as not come
        FieldKind kind = kWhole;
        uint32_t number = 0;
        uint32_t place = 0;               // among the fields, and of its slot in a message
        const Schema* message = nullptr;  // type of a nested message
        std::string name;
        std::map<int, std::string> values;  // names of an enumeration
        int64_t wholeDefault = 0;
        double realDefault = 0;
        std::string textDefault;
    };

    const std::string& name() const { return name_; }
    const std::vector<Field>& fields() const { return fields_; }

    // Null for an unknown field.
    const Field* byNumber(uint32_t number) const {
        if (number < direct_.size()) return direct_[number];
        auto field = others_.find(number);
        return field == others_.end() ? nullptr : field->second;
    }
    const Field* byName(const FieldName& name) const {
        size_t slot = name.hash & mask_;
        while (names_[slot].hash != name.hash && names_[slot].field) slot = (slot + 1) & mask_;
        return names_[slot].field;
    }

private:
    friend class SchemaCache;
    void build(const google::protobuf::Descriptor* descriptor, class SchemaCache& cache);
    std::string name_;
    std::vector<Field> fields_;
    std::vector<const Field*> direct_;         // by number
    std::map<uint32_t, const Field*> others_;  // numbers too large for that
    struct Name {
        uint64_t hash = 0;
        const Field* field = nullptr;
    };
    std::vector<Name> names_;  // open hash
    size_t mask_ = 0;
};

class SchemaCache {
public:
    const Schema* of(const google::protobuf::Descriptor* descriptor);

private:
    std::map<const google::protobuf::Descriptor*, Schema> schemas_;
};
