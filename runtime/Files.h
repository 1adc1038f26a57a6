// Reading what ships with the client.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

using bytes = std::vector<unsigned char>;

std::optional<bytes> readFile(const std::string& fullPath);  // none when it is no file that can be read

// A file mapped into memory: nothing is copied, and pages that no one reads cost nothing. The file must keep its
// content meanwhile: a new version belongs in a new file, renamed over the old one.
class MappedFile {
public:
    static std::optional<MappedFile> open(const std::string& fullPath);
    MappedFile(MappedFile&& other) noexcept;
    MappedFile& operator=(MappedFile&& other) noexcept;
    ~MappedFile();
    std::string_view text() const { return {data_, size_}; }

private:
    MappedFile(const char* data, size_t size) : data_(data), size_(size) {}
    const char* data_;
    size_t size_;
};
