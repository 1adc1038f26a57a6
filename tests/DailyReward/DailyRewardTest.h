// What the tests of the daily rewards share.
#pragma once
#include "host/services/Constants.h"
#include "tests/ClientTest.h"

// Short ways to feed replies and read the screen, for the fixtures built on it.
class DailyRewardTest : public ClientTest {
protected:
    // A grant unless succ is false. Returns what receive returns, true if the reply was consumed.
    bool answerClaim(int key, bool succ = true) {
        return client.receive("CSGetDailyRewardRsp", {{"key", key}, {"succ", succ}});
    }
    bool tellAttributes(std::initializer_list<std::pair<int, int64_t>> attributes) {
        std::vector<Fields> values;
        for (const auto& [key, value] : attributes) values.push_back({{"key", key}, {"value", value}});
        return client.receive("CSAttributesRsp", {{"values", values}});
    }
    int64_t claimedKey() const { return client.sent("CSGetDailyRewardReq").number("key"); }
    // Throws if the label shows no text, which fails the test.
    std::string text(const std::string& label) const { return client.textsIn(label).at(0); }
    // Whatever doesn't say "disabled" counts as enabled.
    bool isEnabled(const std::string& button) const {
        return client.textOf(button).find("disabled") == std::string::npos;
    }
    bool seesHub() const { return client.sees("DailyReward/rewardCloseBtn"); }
};
