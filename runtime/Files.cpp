#include "runtime/Files.h"

#include <filesystem>
#include <fstream>

std::optional<bytes> readFile(const std::string& fullPath) {
    std::ifstream file(fullPath, std::ios::binary);
    bytes content;
    // The size is only a hint, since the file may change while it is read.
    std::error_code noSize;
    if (const auto size = std::filesystem::file_size(fullPath, noSize); !noSize) content.reserve(size);
    unsigned char part[16384];
    while (file.read(reinterpret_cast<char*>(part), sizeof part), file.gcount() > 0)
        content.insert(content.end(), part, part + file.gcount());
    if (!file.eof()) return std::nullopt;
    return content;
}
