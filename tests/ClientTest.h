// Fixture of all tests: each starts a fresh client, and none may leave an error in the log.
#pragma once
#include <gmock/gmock.h>

#include <gtest/gtest.h>

#include "client/Client.h"
#include "host/engine/Log.h"

class ClientTest : public testing::Test {
protected:
    void TearDown() override {
        if (expectsErrors) return;
        for (const std::string& line : Log::lines()) EXPECT_FALSE(line.starts_with("error: ")) << line;
    }
    Client client;
    bool expectsErrors = false;
};
