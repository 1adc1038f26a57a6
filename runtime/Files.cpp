#include "runtime/Files.h"

#include <fcntl.h>
#include <fstream>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>
#include <utility>

std::optional<bytes> readFile(const std::string& fullPath) {
    std::ifstream file(fullPath, std::ios::binary);
    bytes content;
    unsigned char part[4096];
    while (file.read(reinterpret_cast<char*>(part), sizeof part), file.gcount() > 0)
        content.insert(content.end(), part, part + file.gcount());
    if (!file.eof()) return std::nullopt;
    return content;
}

std::optional<MappedFile> MappedFile::open(const std::string& fullPath) {
    int file = ::open(fullPath.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return std::nullopt;
    struct stat about {};
    void* data = nullptr;
    bool readable = ::fstat(file, &about) == 0 && S_ISREG(about.st_mode);
    if (readable && about.st_size > 0) {
        data = ::mmap(nullptr, static_cast<size_t>(about.st_size), PROT_READ, MAP_PRIVATE, file, 0);
        readable = data != MAP_FAILED;
    }
    ::close(file);
    if (!readable) return std::nullopt;
    return MappedFile(static_cast<const char*>(data), static_cast<size_t>(about.st_size));
}

MappedFile::MappedFile(MappedFile&& other) noexcept
    : data_(std::exchange(other.data_, nullptr)), size_(std::exchange(other.size_, 0)) {}

MappedFile& MappedFile::operator=(MappedFile&& other) noexcept {
    std::swap(data_, other.data_);
    std::swap(size_, other.size_);
    return *this;
}

MappedFile::~MappedFile() {
    if (data_) ::munmap(const_cast<char*>(data_), size_);
}
