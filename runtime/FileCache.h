// What was read from files, kept beyond the run for as long as the files stay as they are.
#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "runtime/Log.h"

// The state of some files or folders at one moment. A folder changes when a file comes or goes.
class FileStamp {
public:
    FileStamp() = default;  // holds for no files
    explicit FileStamp(const std::vector<std::string>& fullPaths);
    // Whether these are the same files, unchanged. In doubt they are not.
    bool holdsFor(const std::vector<std::string>& fullPaths) const;

private:
    std::vector<int64_t> marks_;  // none when a file is missing, or too young to tell its next change from its last
};

template <class T>
class FileCache {
public:
    // What `read` makes of the files. If it logs an error, it is asked again next time: a fault is never hushed up.
    template <class Read>
    std::shared_ptr<const T> get(const std::vector<std::string>& fullPaths, const Read& read) {
        Entry& entry = entries_[fullPaths];
        if (entry.stamp.holdsFor(fullPaths)) return entry.value;
        const FileStamp before(fullPaths);
        const int errors = Log::errors();
        entry.value = std::make_shared<const T>(read());
        entry.stamp = Log::errors() == errors ? before : FileStamp();
        return entry.value;
    }

private:
    struct Entry {
        FileStamp stamp;
        std::shared_ptr<const T> value;
    };
    std::map<std::vector<std::string>, Entry> entries_;
};
