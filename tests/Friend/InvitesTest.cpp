// The invite screen and the referral screen.
#include "Script/Common/ItemSlot.h"
#include "Script/Common/Texts.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;

class InvitesTest : public ClientTest {
protected:
    // Clearing sets the code and drops earlier rows, so it must come before the rows, which are
    // then added in order. The code may be text or a number.
    void push(const Value& code, const std::vector<std::pair<int, int>>& rows) {
        client.call("TW_Get_Data_clear", {code});
        for (const auto& [count, status] : rows) client.call("TW_Get_Data", {count, status});
    }
    // Taps each of the six buttons that is not disabled and collects the id from the request it
    // sends. The result therefore holds request ids, not button numbers, and calling this leaves
    // requests behind.
    std::vector<int64_t> claimable() {
        std::vector<int64_t> ids;
        for (int number = 1; number <= 6; ++number) {
            const std::string button = "ConveyBtn" + std::to_string(number);
            if (client.textOf(button).find("disabled") != std::string::npos) continue;
            client.tap(button);
            ids.push_back(client.sent("CSRecruitAwardReq").number("id"));
        }
        return ids;
    }
    int told(const std::string& key) { return logged("message: " + localized(key)); }
};

TEST_F(InvitesTest, PushedRowsOutlastALogoutAndFillTheScreen) {
    push("old", {{1, 1}});
    // The second push replaces the first, so neither "old" nor its row may show up. The zeros in
    // front of the code must survive, and a count of 45 is shown as 30/30 because the goal caps
    // it.
    push("0042", {{12, 0}, {45, 1}, {0, 2}, {0, 0}, {0, 1}, {0, 2}, {0, 0}});
    // Both calls answer plain true and not the pushed numbers.
    for (const char* unread : {"TW_Get_Count", "TW_Get_Status"})
        EXPECT_THAT(client.call(unread, {1}), ElementsAre(Value(true)));
    client.logout();
    client.login();
    client.open("InviteFriendTW");
    const std::pair<const char*, std::string> texts[] = {
        {"MyCode", "0042"},
        {"Level2", "Friends of Lv. 30 or higher"},
        {"Quantity1", "12/30"},
        {"Quantity2", "30/30"},
        {"Reward2", "Gems x50," + itemName(442096) + " x1"},
        {"CumulativeReward3", itemName(497000) + " x1," + itemName(400334) + " x1"},
        {"ConveyBtnLable3", "Claim"},
        {"ConveyBtnLable6", "Claimed"}};
    for (const auto& [label, text] : texts) EXPECT_THAT(client.textsIn(label), ElementsAre(text));
    EXPECT_THAT(claimable(), ElementsAre(3, 4, 6));
}

TEST_F(InvitesTest, OnlyAGrantedClaimDisablesItsButton) {
    client.open("InviteFriendTW");  // nothing was pushed
    EXPECT_THAT(client.textsIn("Quantity3"), ElementsAre("0/30"));
    client.receive("CSRecruitAwardRsp", {{"id", 3}, {"result", "RAR_REFUSED"}});
    EXPECT_EQ(told("M_UNFINISH"), 1);
    // The refusal of id 3 above leaves its button usable. The grants for 2 and 7 disable theirs,
    // and the ids 3 to 6 remain for the other four of the six buttons.
    for (int id : {2, 7}) client.receive("CSRecruitAwardRsp", {{"id", id}, {"result", "RAR_OK"}});
    EXPECT_EQ(told("M_GET_SUCCESS"), 2);
    EXPECT_THAT(claimable(), ElementsAre(3, 4, 5, 6));
}

TEST_F(InvitesTest, ShareClosesTheScreenAndItsHandlers) {
    push(4711, {});
    client.open("InviteFriendTW");
    // Only the reply with success brings a message. The one sent after the screen has closed finds
    // no handler, so the count stays at 1.
    for (bool succ : {false, true}) client.receive("CSGetDailyRewardRsp", {{"succ", succ}});
    client.tap("ShareBtn");
    EXPECT_FALSE(client.isOpen("InviteFriendTW"));
    EXPECT_EQ(client.sentCount("CSRecruitListReq"), 1);
    EXPECT_THAT(Log::lines(), testing::Contains(testing::ContainsRegex("FaceBookShare.*4711")));
    client.receive("CSGetDailyRewardRsp", {{"succ", true}});
    EXPECT_EQ(told("M_GET_SUCCESS"), 1);
}

TEST_F(InvitesTest, CodeThatReadsAsANumberIsSentAsTyped) {
    client.open("RecommendTW");
    int refusals = 0;
    // Each code must add exactly one refusal, since the count runs over the whole test. "0x" and
    // "1e" lack digits, and "inf" and "0x1p3" are refused although strtod would read them.
    for (const char* code : {"", " ", "12a", "abc", "1 2", "0x", "1e", "--1", "inf", "0x1p3"}) {
        client.type("ActivationCodeInput", code);
        client.tap("RefereeBtn");
        EXPECT_EQ(told("RecommendTW4"), ++refusals) << code;
    }
    EXPECT_EQ(client.sentCount("CSRecruitCommitReq"), 0);
    // Whole hexadecimal numbers, signs, exponents and outer spaces pass. The code goes out as
    // typed: " 12345 " keeps its spaces and "1e3" does not become 1000.
    for (const char* code : {"12345", " 12345 ", "1e3", "0x1F", "-1.5E+2"}) {
        client.type("ActivationCodeInput", code);
        client.tap("RefereeBtn");
        EXPECT_EQ(client.sent("CSRecruitCommitReq").text("code"), code);
    }
}

TEST_F(InvitesTest, OnlyAnAcceptedCodeClosesTheScreen) {
    client.open("RecommendTW");
    // The accepted answer must come last, because it closes the screen and each round first checks
    // that the screen is still open.
    const std::pair<const char*, const char*> answers[] = {{"RCR_CODE_INVALID", "RecommendTW2"},
                                                           {"RCR_REPEATED_COMMIT", "RecommendTW3"},
                                                           {"RCR_REFUSED", "RecommendTW4"},
                                                           {"RCR_OK", "RecommendTW1"}};
    for (const auto& [result, text] : answers) {
        EXPECT_TRUE(client.isOpen("RecommendTW"));
        client.receive("CSRecruitCommitRsp", {{"result", result}});
        EXPECT_EQ(told(text), 1) << result;
    }
    EXPECT_FALSE(client.isOpen("RecommendTW"));
}
}  // namespace
