// The fields of a request, read from protobuf text format without a schema: requests that the host builds have none.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class FieldValues {
public:
    struct Entry {
        std::string path;   // of a nested field with dots: player.user_id
        std::string value;  // as it is written: a text in its quotes, a message in its braces
    };

    FieldValues() = default;
    explicit FieldValues(std::string_view text);  // throws ClientError when it is malformed

    const std::vector<Entry>& entries() const { return entries_; }
    std::vector<std::string> valuesOf(std::string_view path) const;  // several for a repeated field

private:
    std::vector<Entry> entries_;
};
