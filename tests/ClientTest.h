// Fixtures of all tests: each starts a fresh client in the town, and none may leave an error in the log unless it says
// so.
#pragma once
#include <gmock/gmock.h>

#include <gtest/gtest.h>

#include "client/Client.h"
#include "runtime/Log.h"

// The local server stays silent and pushes nothing at login: a test gives the replies itself, or takes what it needs
// with client.play("login/..."), client.replies(true) or client.visit("...").
class ClientTest : public testing::Test {
protected:
    explicit ClientTest(bool sampleReplies = false) {
        client.replies(sampleReplies);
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

// The game that the console's player gets: with all that is pushed at login, and with the sample replies.
class SampleGameTest : public ClientTest {
protected:
    SampleGameTest() : ClientTest(true) {}
};
