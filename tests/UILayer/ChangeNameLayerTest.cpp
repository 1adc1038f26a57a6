/*
 * Drives the rename screen as a player would: the fixture opens it, the tests type and tap, and
 * the server's replies are fed in by hand. An accepted name must reach the user data and the
 * script observer and close the screen, while a refused one changes nothing.
 */
#include "Script/GameConfig/uiTagDefine.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

class ChangeNameTest : public ClientTest {
protected:
    ChangeNameTest() { client.open("ChangeNameLayer"); }
};

TEST_F(ChangeNameTest, AcceptedRenameIsStoredToldAndClosesTheScreen) {
    int told = 0;
    // The comma makes the lambda return 0 for each event, after adding 1 to told only for the
    // rename event.
    NotificationCenter::defaultCenter()->registerScriptObserver(
        [&](int event) { return told += event == GM_GET_PLAYER_CHANGE_NAME, 0; });
    client.type("NameInput", " Mira ");
    client.tap("confirmBt");
    EXPECT_EQ(client.sent("CSChangeNameReq").text("nick_name"), " Mira ");
    EXPECT_FALSE(client.receive("CSChangeNameRsp", {{"res", true}, {"nick_name", "Mira"}}));
    EXPECT_EQ(UserData::getUserName(), "Mira");
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(client.isOpen("ChangeNameLayer"));
    EXPECT_FALSE(MsgDispatcher::processedByLua("CSChangeNameRsp"));
}

TEST_F(ChangeNameTest, RefusedRenameLeavesTheScreenOpenWithItsText) {
    client.type("NameInput", "Mira");
    client.tap("confirmBt");
    client.receive("CSChangeNameRsp", {{"res", false}, {"nick_name", "Mira"}});
    // A reply without a res field must leave the typed text alone too.
    client.receive("CSChangeNameRsp", {});
    EXPECT_EQ(client.textOf("NameInput"), "edit \"Mira\"");
    EXPECT_NE(UserData::getUserName(), "Mira");
}

TEST_F(ChangeNameTest, AnEmptyNameIsNotSent) {
    client.tap("confirmBt");
    EXPECT_EQ(client.sentCount("CSChangeNameReq"), 0);
}
