// One case of the server's answer to a request: a file under client/replies/REQUEST/.
#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "client/FieldValues.h"

struct SampleReply {
    std::filesystem::path file;
    std::vector<FieldValues> conditions;  // its `when` lines, of which one must hold; without any it answers all
    std::vector<std::string> commands;    // none: the server says nothing, on purpose

    static SampleReply read(const std::filesystem::path& file);
    // The case that names the most of the request's fields, by a value rather than a range; of equals the first.
    static std::optional<SampleReply> choose(const std::filesystem::path& folder, const FieldValues& request);
};
