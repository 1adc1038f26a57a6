// Fixture of all tests: each starts a fresh client in the town, and none may leave an error in the log unless it says
// so. The local server stays silent: a test gives the replies itself.
#pragma once
#include <gmock/gmock.h>

#include <gtest/gtest.h>

#include "client/Client.h"
#include "runtime/Log.h"

class ClientTest : public testing::Test {
protected:
    ClientTest() {
        client.login();
        client.tick(0.2);  // what starts by itself has started
        client.takeSent();
    }
    void TearDown() override {
        if (expectsErrors) return;
        for (const std::string& line : Log::lines()) EXPECT_FALSE(line.starts_with("error: ")) << line;
    }

    // How often the log has the line; messages to the player are lines "message: ..." there.
    static int logged(const std::string& line) { return static_cast<int>(std::ranges::count(Log::lines(), line)); }

    Client client;
    bool expectsErrors = false;
};
