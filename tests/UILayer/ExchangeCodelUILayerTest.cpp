/*
 * Plays the exchange of a code from the player's side, with the server's replies given by hand.
 * The fixture opens the screen once per test and keeps its layer, so that a second opening can be
 * compared with it.
 */
#include "Script/GameConfig/Localization.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/UILayer/ExchangeCodelUILayer.h"
#include "host/engine/Node.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"

class ExchangeCodelTest : public ClientTest {
protected:
    Layer* layer = openExchangeCodelUILayer();
};

TEST_F(ExchangeCodelTest, ARefusedCodeStaysForCorrectionAndARedeemedOneClosesTheScreen) {
    client.tap("confirmBt");
    EXPECT_EQ(client.sentCount("CSMagicCardReq"), 0);

    client.type("textInput", " ab-12 ");
    client.tap("confirmBt");
    EXPECT_EQ(client.sent("CSMagicCardReq").text("card_passwd"), " ab-12 ");
    EXPECT_EQ(client.sent("CSMagicCardReq").text("type"), "EXCHANGE");
    client.receive("CSMagicCardRsp", {{"succ", false}});
    EXPECT_EQ(client.textOf("textInput"), "edit \" ab-12 \"");

    // No new request is needed in between: the screen still listens after a refusal, so this reply
    // closes it.
    client.receive("CSMagicCardRsp", {{"succ", true}});
    EXPECT_EQ(logged("message: " + GetLuaLocalization("M_FINDSPIRIT_SPIRITCHANGE_SUCCESS")), 1);
    EXPECT_FALSE(client.isOpen("ExchangeCodeUI"));
    EXPECT_FALSE(MsgDispatcher::processedByLua("CSMagicCardRsp"));
    EXPECT_EQ(screenStackSize(), 0);
}

TEST_F(ExchangeCodelTest, StaysOpenWhenTheHostClosesScreens) {
    ASSERT_NE(layer, nullptr);
    EXPECT_EQ(screenStackSize(), 1);
    client.layerClose();
    // Opening it again gives back the same layer, which shows that the host's closing event left
    // it alone.
    EXPECT_EQ(openExchangeCodelUILayer(), layer);
    client.tap("closeBt");
    EXPECT_FALSE(client.isOpen("ExchangeCodeUI"));
}
