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
    enum class Wire : uint8_t { varint, zigzag, fixed64, fixed32, signed32, real64, real32, text, message, group };
    struct Field {  // what decoding reads of every value comes first
        Wire wire = Wire::varint;
        uint8_t wireType = 0;  // as it stands in the tag
        bool repeated = false;
        bool narrow = false;  // 32 bits wide
        bool isUnsigned = false;
        bool closed = false;  // a value of the enumeration without a name counts as not come
        FieldKind kind = kWhole;
        uint32_t number = 0;
        const Schema* message = nullptr;  // type of a nested message
        std::string name;
        std::map<int, std::string> values;  // names of an enumeration
        int64_t wholeDefault = 0;
        double realDefault = 0;
        std::string textDefault;
    };

    const std::string& name() const { return name_; }
    const std::vector<Field>& fields() const { return fields_; }  // a field's slot is its place here

    int byNumber(uint32_t number) const {  // -1 for an unknown field
        if (number < direct_.size()) return direct_[number];
        auto field = others_.find(number);
        return field == others_.end() ? -1 : field->second;
    }
    int byName(const FieldName& name) const {  // -1 for an unknown field
        for (size_t slot = name.hash & mask_; names_[slot].place >= 0; slot = (slot + 1) & mask_)
            if (names_[slot].hash == name.hash) return names_[slot].place;
        return -1;
    }

private:
    friend class SchemaCache;
    void build(const google::protobuf::Descriptor* descriptor, class SchemaCache& cache);
    std::string name_;
    std::vector<Field> fields_;
    std::vector<int16_t> direct_;     // place by field number, -1 for none
    std::map<uint32_t, int> others_;  // numbers too large for that
    struct Name {
        uint64_t hash = 0;
        int place = -1;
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
