/*
 * Searches the configured folders in order for a resource file.
 */
#include "host/services/GameResourceManager.h"

#include <filesystem>

#include "runtime/bridge/RunState.h"

GameResourceManager* GameResourceManager::sharedManager() {
    static RunState<GameResourceManager> manager;
    return &manager.get();
}

std::string GameResourceManager::storedFullPathFromRelativePath(const std::string& relative) const {
    for (const std::string& folder : folders_) {
        std::string path = folder + "/" + relative;
        // With an error code, exists reports a failure as false instead of throwing, and the
        // search goes on.
        std::error_code unreadable;
        if (std::filesystem::exists(path, unreadable)) return path;
    }
    // With folders "a" and "b", a missing "x.png" gives "b/x.png"; without folders the relative
    // path comes back unchanged.
    return folders_.empty() ? relative : folders_.back() + "/" + relative;
}
