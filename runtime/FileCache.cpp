/*
 * Notes device, inode, size and times of each file, so that comparing two such records shows a
 * change.
 */
#include "runtime/FileCache.h"

#include <ctime>
#include <sys/stat.h>

namespace {
constexpr time_t kSettledAfter = 2;  // seconds: no file system's clock is coarser
}

FileStamp::FileStamp(const std::vector<std::string>& fullPaths) {
    const time_t now = std::time(nullptr);
    for (const std::string& path : fullPaths) {
        struct stat about {};
        // A file changed at second 100 gets no stamp until second 103, since another write within
        // the clock's step could leave the same times.
        if (::stat(path.c_str(), &about) != 0 || about.st_mtime >= now - kSettledAfter) {
            marks_.clear();
            return;
        }
        marks_.insert(marks_.end(), {static_cast<int64_t>(about.st_dev), static_cast<int64_t>(about.st_ino),
                                     about.st_size, about.st_mtime, about.st_ctime});
    }
}

bool FileStamp::holdsFor(const std::vector<std::string>& fullPaths) const {
    // Empty stamps never match, not even each other.
    return !marks_.empty() && marks_ == FileStamp(fullPaths).marks_;
}
