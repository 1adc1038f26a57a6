/*
 * Keeps yes-or-no settings in memory and saves them as text, one line a key with "true" or "false"
 * after the last space. Open comes first, because it throws away what was set before and loads the
 * file; changes reach the disk only with flush.
 */
#include "host/engine/LocalStore.h"

#include <cstdio>
#include <fcntl.h>
#include <fstream>
#include <map>
#include <unistd.h>

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Store {
    std::string file;
    std::map<std::string, bool> values;
};
RunState<Store> store;

bool writeWhole(const std::string& path, const std::string& content) {
    int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    // A short write counts as a failure. The fsync brings the content to the disk before the
    // caller renames the file.
    bool written =
        ::write(file, content.data(), content.size()) == static_cast<ssize_t>(content.size()) && ::fsync(file) == 0;
    // Close stands first so that it also runs after a failed write.
    return ::close(file) == 0 && written;
}
}  // namespace

bool LocalStore::getBool(const std::string& key) {
    auto value = store->values.find(key);
    return value != store->values.end() && value->second;
}

void LocalStore::setBool(const std::string& key, bool value) { store->values[key] = value; }

void LocalStore::open(const std::string& path) {
    *store = {path, {}};
    std::ifstream file(path);
    for (std::string line; std::getline(file, line);)
        if (const size_t space = line.rfind(' '); space != std::string::npos)
            store->values[line.substr(0, space)] = line.substr(space + 1) == "true";
}

void LocalStore::flush() {
    if (store->file.empty()) return;
    std::string content;
    for (const auto& [key, value] : store->values) content += key + (value ? " true\n" : " false\n");
    // The new content goes to a file beside the old one, and the rename swaps it in as a whole. If
    // either step fails, the old file stays.
    const std::string fresh = store->file + ".new";
    if (!writeWhole(fresh, content) || std::rename(fresh.c_str(), store->file.c_str()) != 0)
        Log::error("can't write the settings to " + store->file);
}
