/*
 * Checks the screen that sets gems into equipment: rerolling, locking, opening holes, inlaying,
 * exchanging, and the pages of the companions. The fixture opens it on the hero's weapon; tests
 * tap buttons and compare the request text, which carries position, holes and price id, with what
 * the labels show. Without replies switched on, a test looks at requests alone or plays the host
 * itself; with them the sample server answers and the labels show the outcome.
 */
#include "host/services/ItemManager.h"
#include "tests/ClientTest.h"

using testing::HasSubstr;

namespace {
// On the hero's weapon, which has two gems, an open hole and a closed one.
class EnchaseTest : public ClientTest {
protected:
    EnchaseTest() { client.run("open EnchaseUILayer\ntap enchaseBt3"); }
    // Gives the first text under the label, or an empty string when there is none, so a missing
    // text fails a comparison and does not crash.
    std::string text(const std::string& label) {
        const auto texts = client.textsIn(label);
        return texts.empty() ? "" : texts[0];
    }
    std::string recast() {
        client.tap("recastBt");
        return client.sentText("CSGemRecastReq");
    }
};

TEST_F(EnchaseTest, LocksRaiseThePriceAndKeepTheirGemsOutOfTheRecast) {
    // Each field holds its hole's number when the gem there is to be rerolled, else 0. The third
    // hole is open but empty and the fourth is closed, so both send 0.
    EXPECT_EQ(recast(), "pos: 2003 hole1: 1 hole2: 2 hole3: 0 hole4: 0 spend: 416002");
    // The first lock holds a gem: hole1 turns to 0 and the price id changes. The tap on the third
    // hole finds no gem and locks nothing, so the price is 40, that of a single lock.
    client.run("tap creamSpentButtonToggle\ntap armoryAttributeBt1\ntap armoryAttributeBt3");
    EXPECT_EQ(text("creamSpentNumLabel"), "40");
    EXPECT_EQ(text("diamondSpentNumLabel"), "40");
    EXPECT_EQ(recast(), "pos: 2003 hole1: 0 hole2: 2 hole3: 0 hole4: 0 spend: 416005");
    client.run("logout\nlogin\nhero m_gemRecastTimes 2\nopen EnchaseUILayer");
    // The lock outlasts logout and login, but it shows only once the weapon is selected again.
    EXPECT_THAT(client.show("armoryGrid1"), HasSubstr("ARMORY_GRID"));
    client.tap("enchaseBt3");
    EXPECT_THAT(client.show("armoryGrid1"), HasSubstr("ARMORY_LOCK"));
    EXPECT_EQ(text("freeRecastLabel"), "Rerolls left: 2");
    // While free rerolls are left the price id is 0, even with a gem locked.
    EXPECT_THAT(recast(), HasSubstr("spend: 0"));
}

TEST_F(EnchaseTest, APieceWithoutHoleDataShowsNoGemsOfThePieceBefore) {
    // The weapon on screen has gems in its first two holes. This piece has no hole data at all, so
    // anything left over from the weapon would show up in the texts or in the request.
    ItemManager::Get()->findItemByPos(kItemEnchaseEquip + 4)->m_equipInfo = nullptr;
    client.tap("enchaseBt4");
    EXPECT_TRUE(client.sees("unLockText1"));
    EXPECT_THAT(recast(), HasSubstr("pos: 2004 hole1: 0 hole2: 0"));
}

TEST_F(EnchaseTest, AGemWithoutATextDoesNotKeepThatOfTheGemBefore) {
    // Attribute 999 has no text. The label must be emptied, or it would keep the name of the
    // weapon's first gem.
    client.run("call setGem 2001 1 417001 999 1 2\ntap enchaseBt1");
    EXPECT_EQ(text("armoryName1"), "");
}

TEST_F(EnchaseTest, TheSampleServerChargesForLocksAndForEveryHoleThatOpens) {
    client.replies(true);
    client.run("hero diamond 340\ntap armoryAttributeBt1\ntap recastBt");
    // One lock costs 40, which takes 340 to 300.
    EXPECT_EQ(text("diamondLabel"), "300");
    // The locked first gem keeps its +34, while the second is rerolled and loses its +18.
    EXPECT_THAT(text("armoryName1"), HasSubstr("+34"));
    EXPECT_THAT(text("armoryName2"), Not(HasSubstr("+18")));
    client.run("tap enchaseBt1\ntap armoryBt3\ntap yes");
    // Opening the third hole costs exactly the remaining 300 and opens the second one with it.
    EXPECT_EQ(text("diamondLabel"), "0");
    EXPECT_FALSE(client.isOpen("PayHintLayer"));  // exactly the price is enough
    EXPECT_FALSE(client.sees("unLockText2"));
}

TEST_F(EnchaseTest, LeadsToTheHelpAndToTheUnderground) {
    client.tap("underGroundBt");
    EXPECT_FALSE(client.isOpen("EnchaseUILayer"));
    EXPECT_THAT(Log::lines(), Contains(HasSubstr("onEnterSpecialEntrance")));
    client.run("open EnchaseUILayer\ntap helpBt");
    EXPECT_TRUE(client.isOpen("HelpUILayer"));
}

TEST_F(EnchaseTest, OpeningAHoleAsksForTheClosedOnesBeforeItToo) {
    // One gem short of the price. The question appears all the same and takes nothing; the hint to
    // pay comes after the yes.
    client.run("hero diamond 299\ntap enchaseBt1\ntap armoryBt3");
    EXPECT_EQ(text("diamondLabel"), "299");
    EXPECT_THAT(client.show(), HasSubstr("Do you want to spend 300 Gems to unlock this?"));
    client.tap("yes");
    EXPECT_EQ(client.sentText("CSGemHoleUnlockReq"), "exchange_id: 40110 pos: 2001");
    EXPECT_TRUE(client.isOpen("PayHintLayer"));
    // The host first stores the new number of open holes and then reports success, upon which the
    // screen draws them.
    client.run("call openHoles 2001 3\ncall onReceiveEquipHoleUnlock true");
    EXPECT_FALSE(client.sees("unLockText3"));
    EXPECT_THAT(client.show("enchaseSmallPic_1_3"), Not(HasSubstr("LOCK")));
}

TEST_F(EnchaseTest, ACompanionsPageNeedsTheCompanion) {
    // Without the companion the tap gives a message and the button must not stay selected.
    client.tap("fairyEnchaseButtonToggle1");
    EXPECT_EQ(logged("message: You don't have this Fae!"), 1);
    EXPECT_THAT(client.show("fairyEnchaseButtonToggle1"), Not(HasSubstr("selected")));
    client.visit("EnchaseUILayer");
    client.tap("fairyEnchaseButtonToggle3");
    EXPECT_THAT(client.show("enchasePic1"), HasSubstr("ICON_HELMET"));
    // The position now belongs to the companion's piece, 2302, and no longer to the hero's weapon
    // at 2003.
    EXPECT_THAT(recast(), HasSubstr("pos: 2302"));
}

TEST_F(EnchaseTest, InlayKeepsThePanelUntilItSucceeds) {
    client.replies(true);
    // The third hole is free, but there is no orange gem to put in.
    client.run("tap armoryBt3\ntap armoryOrangeBt\ntap enchaseBt");
    EXPECT_EQ(logged("message: No Crest"), 1);
    EXPECT_FALSE(client.sees("exchangeBt"));
    // The second hole already holds a gem, so choosing it asks first, hence the yes.
    client.run("tap exchangeCloseBt\ntap armoryBt2\ntap yes\ntap enchaseBt");
    EXPECT_EQ(client.sentText("CSEquipInlayGemReq"), "pos: 2003 hole: 2 gem_id: 417001");
    // The panel goes away once the server has confirmed the inlay.
    EXPECT_FALSE(client.sees("enchaseBt"));
    EXPECT_EQ(text("armoryAttributeLabel2"), "(Maximum 20)");
}

TEST_F(EnchaseTest, ExchangesGemsForAnima) {
    client.replies(true);
    client.run("tap exchangeCreamBt\ntap exchangeBt");
    EXPECT_EQ(text("greenNumberLable"), "x 13");
    client.run("tap exchangeAllBt\ntap exchangeAllBt\ntap armoryYellowBt\ntap exchangeBt");
    EXPECT_EQ(text("creamLabel"), "140");
    EXPECT_EQ(logged("message: You don't have enough materials."), 1);
    EXPECT_EQ(logged("message: Exchange failed3"), 1);
    // With both stocks at zero the colour button finds nothing to select, and the exchange asks
    // for a choice.
    client.run("call setItemNumber 417002 0\ncall setItemNumber 417003 0\ntap exchangeCreamBt\ntap exchangeBt");
    EXPECT_EQ(logged("message: Please select a Crest."), 1);
}

TEST_F(EnchaseTest, ResultsAreToldAfterTheScreenHasClosed) {
    // Nothing is on screen when these results arrive, yet they must be handled. Of the two reroll
    // results, 0 is success and 7 a failure, so the failure message appears once.
    client.run(R"(
        tap closeBt
        call onReceiveEquipInlayGem 0
        call onRecieveGemRecast 0
        call onReceivedExchangeRsp 0
        call onRecieveGemRecast 7
        call onReceiveEquipHoleUnlock true)");
    EXPECT_EQ(logged("message: Failed to reroll."), 1);
    EXPECT_EQ(logged("message: Unlock successful!"), 1);
}
}  // namespace
