// The preview of features, and the offers that it sells.
#include <gmock/gmock.h>

#include "host/services/ItemManager.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre, testing::HasSubstr, testing::Not;

class FunctionPreviewTest : public SampleGameTest {
protected:
    // Rows count from 1 here and from 0 in the table. The swipe comes before the tap to bring the
    // row into view, and the requests of the opening are dropped last, so that a test sees just
    // its own.
    void openOn(int row, int level) {
        client.hero("level", level);
        client.open("FunctionPreviewLayer_Lua");
        client.swipe("table", row - 1);
        client.tap("table[" + std::to_string(row - 1) + "]");
        client.takeSent();
    }
    // Level 60 is enough for the rows that the tests pass. Wherever the button leads, the preview
    // itself must be gone afterwards.
    void goFrom(int row) {
        openOn(row, 60);
        client.tap("watch_btn");
        EXPECT_FALSE(client.isOpen("FunctionPreviewOwner"));
    }
    bool isDisabled(const std::string& button) const {
        return client.textOf(button).find("disabled") != std::string::npos;
    }
};

TEST_F(FunctionPreviewTest, SellsEachOfferOnce) {
    openOn(2, 25);
    EXPECT_TRUE(isDisabled("buy_btn1"));  // bought before
    // One diamond short of the price, then exactly enough.
    client.hero("diamond", 199);
    client.tap("buy_btn2");
    EXPECT_EQ(logged("message: The purchase failed. Please check that you can afford it."), 1);
    client.hero("diamond", 200);
    client.tap("buy_btn2");
    // Going to another row and back draws the buttons anew, so the sold offer must be remembered
    // and not merely greyed by the tap.
    client.tap("table[2]");
    client.tap("table[1]");
    EXPECT_TRUE(isDisabled("buy_btn2"));
    // The failed attempt was sent as well: the refusal comes with the answer, not from a check
    // before sending.
    EXPECT_THAT(client.takeSent(), ElementsAre("CSFPVBuyReq index: 30003", "CSFPVBuyReq index: 30003"));
}

TEST_F(FunctionPreviewTest, LocksWhatIsNotOpenOrNotOffered) {
    openOn(7, 25);
    EXPECT_TRUE(isDisabled("watch_btn") && isDisabled("buy_btn1"));
    client.swipe("table", 0);
    client.tap("table[0]");
    // This reply offers a single item for the first row and nothing for the second, so a button
    // without an offer has to be disabled even where the feature is open.
    client.run("receive CSFPVPanelInfoRsp infos { items { index: 1 } }");
    EXPECT_FALSE(isDisabled("buy_btn1"));
    EXPECT_TRUE(isDisabled("buy_btn2"));
    client.tap("table[1]");
    EXPECT_TRUE(isDisabled("buy_btn1"));
}

TEST_F(FunctionPreviewTest, AFeatureAndItsOffersOpenAtExactlyItsLevel) {
    openOn(3, 19);
    EXPECT_TRUE(isDisabled("watch_btn") && isDisabled("buy_btn1"));
    EXPECT_THAT(client.show("table[2]"), HasSubstr("(grey)"));
    // Closes the preview so that the next opening starts afresh with the new level.
    client.tap("close_btn");

    openOn(3, 20);
    EXPECT_FALSE(isDisabled("watch_btn"));
    EXPECT_THAT(client.show("table[2]"), Not(HasSubstr("(grey)")));
    client.tap("buy_btn1");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSFPVBuyReq index: 30004"));
}

TEST_F(FunctionPreviewTest, LeadsToTheFeatureAndCloses) {
    for (auto [row, screen] : {std::pair(2, "PvAILayer"), {3, "CoinBossRankLayer"}, {14, "CityDefendRoomListLayer"}}) {
        goFrom(row);
        ASSERT_TRUE(client.isOpen(screen)) << screen;
        // Clears the screen away, so that the next round starts without it.
        client.hostRemoves(screen);
    }
    goFrom(4);  // no screen has that name
    for (auto [row, entrance] : {std::pair(7, ENTERANCE_UNDERGROUND), {21, ENTERANCE_MONSTERINVADE}}) {
        goFrom(row);
        EXPECT_EQ(logged("onEnterSpecialEntrance " + std::to_string(entrance)), 1);
    }
}

TEST_F(FunctionPreviewTest, LeadsToTheOwnGuildOrElseToTheListOfGuilds) {
    client.hero("guild", 0);
    goFrom(9);
    EXPECT_EQ(logged("the host opens GuildListLayer"), 1);
    // Sets just the high half of the guild's id. A check of the low half alone would take the hero
    // for one without a guild.
    client.hero("m_guildId.high", 1);
    goFrom(9);
    EXPECT_EQ(logged("the host opens GuildInfoLayer"), 1);
}

TEST_F(FunctionPreviewTest, WhatIsBoughtReachesTheHero) {
    const auto stones = [] { return ItemManager::Get()->getItemNumberById(416020); };
    const int before = stones();
    client.open("FunctionPreviewLayer_Lua");
    // No row is tapped before: the first one is selected on opening, and its offer is the one
    // bought.
    client.tap("buy_btn1");
    EXPECT_EQ(stones(), before + 50);
}
}  // namespace
