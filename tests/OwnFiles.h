// Files of a test's own, found in place of those that ship. When they go, their tables are forgotten: the next test
// reads what ships.
#pragma once
#include <filesystem>
#include <fstream>
#include <set>
#include <string>
#include <unistd.h>

#include <gtest/gtest.h>

#include "client/Client.h"
#include "host/services/GameResourceManager.h"
#include "runtime/bridge/Bridge.h"

class OwnFiles {
public:
    // For the client that runs; one that the test starts itself takes the folder as its resource folder.
    OwnFiles() { GameResourceManager::sharedManager()->setFolders({folder}); }
    OwnFiles(const OwnFiles&) = delete;
    OwnFiles& operator=(const OwnFiles&) = delete;
    ~OwnFiles() {
        std::filesystem::remove_all(folder);
        for (const std::string& table : tables_) bridge::runModule(table);
    }

    // For a test that goes on to open screens, or replaces one file of several.
    void fallBackOnShipped() const {
        GameResourceManager::sharedManager()->setFolders({folder, Client::standardFolder() + "/.."});
    }

    void write(const std::string& path, const std::string& content) const {
        const std::filesystem::path file = folder + "/" + path;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << content;
    }

    // The rows of a module under Script/GameConfig/. `part`: the file that holds them when the table has several.
    void writeTable(const std::string& module, const std::string& rows, const std::string& part = "") {
        write("Script/GameConfig/" + (part.empty() ? module : part) + ".tsv", rows);
        bridge::runModule(*tables_.insert("Script/GameConfig/" + module).first);
    }

    const std::string folder = testing::TempDir() + "files" + std::to_string(getpid());

private:
    std::set<std::string> tables_;
};
