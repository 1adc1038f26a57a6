/*
 * Drives the strengthening, star and decomposing dialogs of one worn piece through a scripted
 * client. A test puts a record at kPos, hands that position to a dialog through its setter, opens
 * the screen, then taps buttons and feeds in server replies. What counts is read back from labels,
 * visibility, the log and the requests sent. The setter has to come before the opening, because a
 * dialog keeps the position it was opened with. The last tests run against a sample game whose
 * server answers by itself, so they check where several taps lead instead of single messages.
 */
#include "Script/Common/Controls.h"
#include "Script/Common/Countdown.h"
#include "Script/Common/Drawing.h"
#include "Script/Common/Texts.h"
#include "host/services/ItemManager.h"
#include "host/services/TipMgr.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

using namespace testing;

namespace {
constexpr int kPos = 1001;
constexpr int kHelm = 400112, kSetHelm = 400840, kRing = 400511, kStarMaterial = 416030;

struct EquipDialogTest : ClientTest {
    // Writes over whatever lies at kPos, so a second call while a dialog is open swaps the piece
    // beneath it. The reference is returned so that a test can set more fields, such as starTimes.
    ItemRecord& wear(int equipId, int level, int stars = 0) {
        ItemRecord& piece = *ItemManager::Get()->setItem(kPos, equipId, 1);
        piece.itemLevel = level;
        piece.starLevel = stars;
        return piece;
    }
    // The controls are fetched after the screen opens, and again on each opening, so that dialog
    // refers to the layout now shown and not to one closed earlier in the test.
    void open(const char* setter, const char* screen, const char* layout) {
        client.call(setter, {kPos});
        client.open(screen);
        dialog = Controls::of(layout);
    }
    std::string text(const char* label) { return dialog.label(label).text(); }
    bool shown(const char* control) { return dialog.nodeOf(control).isVisible(); }

    Controls dialog;
};

struct EquipUpgradeTest : EquipDialogTest {
    void open() { EquipDialogTest::open("setUpgradedEquipPos", "EquipUpgradeLayer", "equipUpgradeLayout"); }
    void reply(int pos, int result, int level) {
        client.receive("CSEquipmentStrengthRsp", {{"pos", pos}, {"result", result}, {"level", level}});
    }
};

struct EquipStarUpgradeTest : EquipDialogTest {
    void open() { EquipDialogTest::open("setStarUpgradedEquipPos", "EquipStarUpgradeLayer", "equipStarUpgradeLayout"); }
    // A lapse of 0 means that the wishes have no time limit; otherwise it is the server time, in
    // seconds, at which they end.
    void reply(int result, int stars, int wishes, int64_t lapse = 0) {
        client.receive("CSWeaponLevelupStarRsp",
                       {{"pos", kPos}, {"res", result}, {"stars", stars}, {"prob", wishes}, {"star_cold_time", lapse}});
    }
    // Finds the bar as the first Sprite among the children of progressBg's parent. Dividing by
    // uiScale() turns its horizontal scale into the filled share, from 0 to 1. Without a sprite
    // the result is -1, which no expected share equals.
    float bar() {
        for (Node* node : dialog.nodeOf("progressBg").getParent()->getChildren())
            if (dynamic_cast<Sprite*>(node)) return node->getScaleX() / uiScale();
        return -1;
    }
};

struct EquipBreakTest : EquipDialogTest {
    void open() { EquipDialogTest::open("setBreakedEquipPos", "EquipBreakLayer", "equipBreakLayout"); }
};

using EquipSampleTest = SampleGameTest;
}  // namespace

TEST_F(EquipUpgradeTest, ANewLevelRedrawsTheAttributesAndUnlocksWhatItReaches) {
    wear(kSetHelm, 7);
    open();
    EXPECT_EQ(text("equipLevel"), "7/60");
    EXPECT_FALSE(shown("costFragStoneLabel") || shown("owerFragPic") || shown("specialCostBt"));
    // The piece starts at 21600 and gains 216 a level: 21600 + 7 * 216 = 23112 now and 23328 at
    // level 8. The 4% is listed already, but marked as needing level 100.
    EXPECT_THAT(client.show("attrList"),
                AllOf(HasSubstr("+23112"), HasSubstr("+23328"), HasSubstr("+4%"), HasSubstr("100 Lv. needed")));

    client.tap("allStrenghBt");
    EXPECT_TRUE(client.sent("CSEquipmentStrengthReq").flag("direct"));
    reply(kPos, 0, 99);
    // Counted after one redraw at level 99, so that the redraw at level 100 can be compared with
    // it.
    const size_t nodes = dialog.nodeOf("equipPic").getChildren().size();
    reply(kPos, 0, 100);
    // 21600 + 100 * 216 = 43200, and the 4% loses its note because its level is reached.
    EXPECT_THAT(client.show("attrList"), AllOf(HasSubstr("+43200"), HasSubstr("+4%"), Not(HasSubstr("needed"))));
    EXPECT_EQ(dialog.nodeOf("equipPic").getChildren().size(), nodes);  // effects don't pile up
    // A level far beyond the cap has no next step to pay for, so the cost reads 0.
    reply(kPos, 0, INT32_MAX);
    EXPECT_EQ(text("costGoldLabel"), "0");
}

TEST_F(EquipUpgradeTest, JewelleryTakesSparePiecesAtSomeLevels) {
    wear(kRing, 8);
    open();
    // Jewellery shows its level as a plain number, without the "/60" that the helmet has.
    EXPECT_EQ(text("equipLevel"), "+8");
    EXPECT_TRUE(shown("costFragStoneLabel"));
    reply(kPos, 0, 9);
    EXPECT_EQ(text("costGoldLabel"), "11330");
    // Wearing the ring isn't enough: the label is red until a spare is in stock. The same reply is
    // sent again below to redraw the cost with the new stock.
    EXPECT_EQ(dialog.label("specialCostNumLabel").color(), kRed);
    ItemManager::Get()->setItemNumber(kRing, 1);
    reply(kPos, 0, 9);
    EXPECT_EQ(dialog.label("specialCostNumLabel").color(), kGreen);
    client.tap("specialCostBt");
    EXPECT_THAT(TipMgr::Get()->lines(), Contains(StartsWith("Tier ")));
}

TEST_F(EquipUpgradeTest, RefusalsAndStrayRepliesLeaveTheDialogAsItIs) {
    wear(kHelm, 7);
    // Three replies carry result 7: this one before the dialog opens, one for the next position
    // and one for the shown piece. Exactly one message may come of them.
    reply(kPos, 7, 0);
    open();
    const std::string before = client.show();
    reply(kPos + 1, 0, 8);
    reply(kPos + 1, 7, 0);
    // A success that names level 0 must not be drawn either.
    reply(kPos, 0, 0);
    for (int result : {7, 10, -1}) reply(kPos, result, 8);
    EXPECT_EQ(client.show(), before);
    EXPECT_EQ(logged("message: You don't have enough Coins!"), 1);
}

TEST_F(EquipUpgradeTest, ThePositionEndsWithTheDialog) {
    open();
    // Setting another position while the dialog is open must not redirect the request.
    client.call("setUpgradedEquipPos", {kPos + 1});
    client.tap("strenghBt");
    EXPECT_EQ(client.sent("CSEquipmentStrengthReq").number("pos"), kPos);  // the piece that is shown
    client.tap("closeBt");
    client.open("EquipUpgradeLayer");
    client.tap("strenghBt");
    // Closing forgets the position, so a dialog opened without the setter asks for position 0.
    EXPECT_EQ(client.sent("CSEquipmentStrengthReq").number("pos"), 0);
}

TEST_F(EquipUpgradeTest, NothingIsPaidForAPieceThatTookThePlaceOfTheOneShown) {
    for (const char* button : {"strenghBt", "allStrenghBt"}) {
        wear(kHelm, 7);
        open();
        // Position and level stay the same and only the id differs, so comparing the position
        // alone would pay for the wrong piece. The tap sends nothing and closes the dialog, which
        // lets the next round open it afresh.
        wear(kRing, 7);
        client.tap(button);
        EXPECT_THAT(client.takeSent(), IsEmpty()) << button;
        EXPECT_FALSE(client.isOpen("EquipUpgradeLayer"));
    }
}

TEST_F(EquipStarUpgradeTest, AMissFillsTheBarAndAStarEmptiesIt) {
    wear(kHelm, 1, 5).starTimes = 2;
    open();
    EXPECT_EQ(text("percentageText"), "2/8");
    EXPECT_FLOAT_EQ(bar(), 0.25f);
    EXPECT_EQ(text("costGoldLabel"), "180000");
    EXPECT_EQ(text("specialCostNumLabel"), "3");
    client.run("tap strenghBt\ntap allStrenghBt");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSWeaponLevelupStarReq pos: 1001 direct: false",
                                               "CSWeaponLevelupStarReq pos: 1001 direct: true"));

    reply(1, 5, 4);
    // The bar moves over about a second, so its new share, 4 of 8, is read after that.
    client.tick(1.1);
    EXPECT_FLOAT_EQ(bar(), 0.5f);
    // Neither a reply marked iswing nor one for another position may touch the stars, though both
    // name 7.
    client.receive("CSWeaponLevelupStarRsp", {{"pos", kPos}, {"stars", 7}, {"iswing", true}});
    client.receive("CSWeaponLevelupStarRsp", {{"pos", kPos + 1}, {"stars", 7}});
    EXPECT_EQ(text("starLevel"), "5/7");

    reply(0, 6, 0);
    // A star won fills the bar first and empties it afterwards, while the text already shows the
    // next star's 0/10.
    EXPECT_FLOAT_EQ(bar(), 1);
    EXPECT_EQ(text("percentageText"), "0/10");
    // The sixth star opens the second tier: place 1 has the tier 2 icon, place 2 is blank, and
    // place 3 is hidden because the limit is 7.
    EXPECT_THAT(dialog.picture("star1").describe(), HasSubstr("STAR_ICON2"));
    EXPECT_FALSE(dialog.picture("star2").sprite());
    EXPECT_TRUE(shown("starBlank2") && !shown("starBlank3"));
    EXPECT_THAT(client.show("attrList"), AllOf(HasSubstr("+4032"), HasSubstr("+4896")));
    client.tick(1.1);
    EXPECT_FLOAT_EQ(bar(), 0);
}

TEST_F(EquipStarUpgradeTest, TheLastStarHasNoNextOne) {
    wear(kHelm, 1, 7).starTimes = 3;
    open();
    // The record still holds 3 wishes, but with no next star both numbers read 0.
    EXPECT_EQ(text("percentageText"), "0/0");
    EXPECT_EQ(text("costGoldLabel"), "0");
    EXPECT_FALSE(shown("specialCostBt"));
    EXPECT_THAT(client.show("attrList"), AllOf(HasSubstr("+4896"), Not(HasSubstr("+5760"))));
}

TEST_F(EquipStarUpgradeTest, WishesLapseUnlessAReplyLiftsTheirTime) {
    wear(kHelm, 1, 5);
    open();
    reply(1, 5, 4, serverTime() + 3);
    // Takes back the limit set just before. Ticking 5 seconds passes that limit of 3, so the
    // wishes would be gone if it still held.
    reply(1, 5, 4, 0);
    client.tick(5);
    EXPECT_EQ(text("upstarTime"), "No time limit");
    EXPECT_EQ(text("percentageText"), "4/8");

    reply(1, 5, 4, serverTime() + 10);
    client.tick(1.05);
    // 1.05 of 10 seconds have passed, so 8 or 9 whole seconds remain, depending on how the
    // fraction falls.
    EXPECT_THAT(text("upstarTime"), MatchesRegex("00 : 00 : 0[89]"));
    client.tick(11);
    EXPECT_EQ(text("upstarTime"), "00 : 00 : 00");
    EXPECT_EQ(text("percentageText"), "0/8");
    EXPECT_FLOAT_EQ(bar(), 0);
}

TEST_F(EquipStarUpgradeTest, LackOfMaterialLeadsToTheShop) {
    wear(kHelm, 1, 5);
    // One short of the 3 that the next star takes.
    ItemManager::Get()->setItemNumber(kStarMaterial, 2);
    open();
    EXPECT_EQ(dialog.label("specialCostNumLabel").color(), kRed);
    reply(120012, 5, 0);
    client.tap("yes");
    EXPECT_FALSE(client.isOpen("EquipStarUpgradeLayer"));
    EXPECT_THAT(Log::lines(), Contains(HasSubstr("ShowMarketLayer")));
}

TEST_F(EquipStarUpgradeTest, TheShowcaseOpensAtTheHerosLowestStarsEvenWithoutAPiece) {
    ItemManager::Get()->clear();
    // The titles match the lowest star count rounded down to a multiple of five and held between 5
    // and 15: 14 gives 10, 0 gives 5 and 99 gives 15.
    for (auto [lowest, title] : {std::pair(0, "5 stars"), {9, "5 stars"}, {14, "10 stars"}, {99, "15 stars"}}) {
        client.hero("m_min_equip_star_level", lowest);
        open();
        EXPECT_EQ(text("titleLable2"), title) << lowest;
        client.run("swipe showScrollPage 1");
        EXPECT_EQ(text("titleLable2"), "10 stars");
        client.tap("closeBt");
    }
}

TEST_F(EquipBreakTest, OnlyThePieceThatIsShownIsDecomposed) {
    wear(400110, 3);
    open();
    client.call("setBreakedEquipPos", {kPos + 1});
    client.tap("confirmBt");
    EXPECT_EQ(client.sent("CSEquipmentDecomposeReq").number("pos"), kPos);
}

TEST_F(EquipBreakTest, APieceThatTookThePlaceOfTheOneShownIsNotDecomposed) {
    // Each entry differs from the shown piece in one respect, its id, its level or its stars, so
    // all three have to be compared.
    const struct { int equipId, level, stars; } others[] = {{kHelm, 3, 0}, {400110, 40, 0}, {400110, 3, 5}};
    for (const auto& [equipId, level, stars] : others) {
        wear(400110, 3);
        open();
        wear(equipId, level, stars);
        client.tap("confirmBt");
        EXPECT_THAT(client.takeSent(), IsEmpty()) << equipId << " " << level << " " << stars;
        EXPECT_FALSE(client.isOpen("EquipBreakLayer"));
    }
}

TEST_F(EquipBreakTest, TheRefundIsShownFirstAndTheReplyCloses) {
    wear(400110, 3);
    open();
    EXPECT_THAT(client.show(), HasSubstr("Willow Cap"));
    EXPECT_EQ(text("coinLabel"), "4045");
    EXPECT_EQ(text("fragLabel"), "80");
    EXPECT_TRUE(shown("fragPic") && !shown("expendPic") && !shown("expendLabel"));

    client.tap("confirmBt");
    EXPECT_EQ(client.sent("CSEquipmentDecomposeReq").number("pos"), kPos);
    EXPECT_TRUE(client.isOpen("EquipBreakLayer"));
    client.receive("CSEquipmentDecomposeRsp", {});
    EXPECT_FALSE(client.isOpen("EquipBreakLayer"));
    // Unlike the closing, the message doesn't depend on an open dialog, so a second reply is told
    // as well.
    client.receive("CSEquipmentDecomposeRsp", {});
    EXPECT_EQ(logged("message: " + localized("M_DECOMPOSITION_TEXT_3")), 2);
}

TEST_F(EquipSampleTest, TheSampleServerLetsAPieceGrowUpToItsCap) {
    client.run("call setUpgradedEquipPos 1003\nopen EquipUpgradeLayer\ntap strenghBt\ntap strenghBt");
    EXPECT_THAT(client.textOf("equipLevel"), HasSubstr("32/60"));
    client.run("tap allStrenghBt\ntap strenghBt");
    // The first tap runs up to the cap of 60; the single tap after it can only bring the message.
    EXPECT_THAT(client.textOf("equipLevel"), HasSubstr("60/60"));
    EXPECT_EQ(logged("message: " + localized("M_STRENGTHENEQUIPAGE_TEXT_4")), 1);
}

TEST_F(EquipSampleTest, TheSampleServerChargesAndPaysWhatTheDialogsShow) {
    client.run("hero coin 8128\ncall setUpgradedEquipPos 1003\nopen EquipUpgradeLayer\ntap allStrenghBt");
    // The coins carry the piece to level 31 and no further, so the next tap is refused.
    EXPECT_THAT(client.textOf("equipLevel"), HasSubstr("31/60"));
    client.run("tap strenghBt\ntap closeBt");
    EXPECT_EQ(logged("message: You don't have enough Coins!"), 1);

    client.run("piece 27 level 18\ncall setBreakedEquipPos 27\nopen EquipBreakLayer\ntap confirmBt");
    // Coins aren't set again in between, so the sum joins what strengthening left over with the
    // refund for piece 27.
    EXPECT_EQ(UserData::GetUserInfo().m_gold, 30385);

    // Coins are plentiful here, which leaves the two star materials as the limit.
    client.run("hero coin 999999\ncall setItemNumber 416030 2\ncall setStarUpgradedEquipPos 1003");
    client.run("open EquipStarUpgradeLayer\ntap allStrenghBt\ntap allStrenghBt");
    EXPECT_THAT(client.textOf("starLevel"), HasSubstr("4/7"));
    EXPECT_THAT(client.show(), HasSubstr(localized("M_UPSTAR_15")));
}
