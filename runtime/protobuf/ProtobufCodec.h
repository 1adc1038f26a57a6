// Messages by name, with descriptors that are loaded at run time.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "runtime/Files.h"
#include "runtime/protobuf/Message.h"

class ProtobufCodec {
public:
    // False when the bytes are no set, or need one that is missing.
    static bool registerDescriptorSet(const bytes& set);
    static bool knows(const std::string& name);

    // Calls `done` before it returns; true when encoded. A field or value that the message can't hold throws
    // MessageError.
    static bool encode(const std::string& name, const Fields& fields,
                       const std::function<void(const bytes& data, int length)>& done);
    static bytes encode(const std::string& name, const Fields& fields);
    // None when the bytes are damaged or the name is unknown.
    static std::optional<Message> decode(const std::string& name, bytes data);

    // Protobuf text format, for the console and for sample replies. Errors are thrown as MessageError.
    static bytes fromText(const std::string& name, const std::string& text);
    static std::string toText(const std::string& name, const bytes& data);  // one line

    static std::vector<std::string> messageNames();
    static const Schema& schemaOf(const std::string& name);  // throws MessageError for an unknown name
};
