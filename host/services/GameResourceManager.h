// Where resource files lie.
#pragma once
#include <string>
#include <vector>

class GameResourceManager {
public:
    static GameResourceManager* sharedManager();

    // Full path of a stored resource file. When no folder holds it, the path where it would be expected.
    std::string storedFullPathFromRelativePath(const std::string& relative) const;

    // ---- only in the stand-in

    // The folders that are searched, the first that holds a file wins: updates before what the package ships.
    void setFolders(std::vector<std::string> folders) { folders_ = std::move(folders); }

private:
    std::vector<std::string> folders_;
};
