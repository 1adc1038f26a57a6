/*
 * Drives the companion bag and the screens reached from it: growth, rebirth, decomposing and the
 * list of relations. A test gives the client a roster and fragments, opens a screen, and then
 * plays the server by sending notices and replies. Rows are built in batches and from the roster
 * as last read, so many checks turn on when the bag reads again. Notices that change the roster
 * come before the reply that makes the bag redraw.
 */
#include "Script/Common/Controls.h"
#include "Script/Common/Texts.h"
#include "Script/Equipment/TipColor.h"
#include "Script/Fairy/FairyContactInfoLayer.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyDecomposeLayer.h"
#include "Script/Fairy/FairyFragments.h"
#include "Script/Fairy/FairyRebirthLayer.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
class FairyBagLayerTest : public ClientTest {
protected:
    // Empties the fragment stacks the client starts with, so that the counts below cover only what
    // a test adds.
    FairyBagLayerTest() {
        for (const FairyFragment& fragment : getSortedFairyFragments()) client.item(fragment.pos, 0, 0);
    }
    // Companions fill positions from 100 up with falling levels, so with 12 of them position 100
    // has level 12 and position 111 level 1. The first row can thus be told by its level.
    void openWith(int companions) {
        std::vector<TestFairy> fairys;
        for (int i = 0; i < companions; ++i) fairys.push_back({.pos = 100 + i, .level = companions - i});
        giveFairys(client, fairys);
        client.open("FairyBagLayer");
    }
    // Counts the rows built so far, which may be fewer than the companions owned.
    static size_t rows(const std::string& list, const std::string& layout = "FairyBagLayout") {
        return Controls::of(layout).list(list).items().size();
    }
    static std::string toggleOf(int fairyId) {
        // Indexed by element: the buttons stand in another order than the element numbers.
        constexpr int kToggles[] = {6, 2, 1, 4, 3, 5};
        return numbered("elementbt", kToggles[getFairyElementById(fairyId)]);
    }
    static int told(const char* key) { return logged("message: " + localized(key)); }
    static std::vector<Fields> items(int count) { return std::vector(count, Fields{{"id", 442004}, {"num", 7}}); }
};

TEST_F(FairyBagLayerTest, RowsComeInBatchesOfTen) {
    openWith(20);
    EXPECT_EQ(rows("bagItemList"), 10u);
    client.swipe("bagItemList", "end");
    EXPECT_EQ(rows("bagItemList"), 20u);
    // The hint stays while a swipe may still bring more. The next swipe finds nothing left and
    // hides it.
    EXPECT_TRUE(client.sees("hitLabel"));
    client.swipe("bagItemList", "end");
    EXPECT_FALSE(client.sees("hitLabel"));
    // Choosing the tab again starts over with the first batch.
    client.tap("bagButtonToggle");
    EXPECT_EQ(rows("bagItemList"), 10u);
    EXPECT_THAT(client.textOf("bagButtonToggle"), HasSubstr("selected"));
}

TEST_F(FairyBagLayerTest, WarnsFromTheHundredAndNinetyFirstOn) {
    openWith(190);
    EXPECT_EQ(told("FAIRY_BAGLAYER_TIP"), 0);
    client.tap("closeBt");
    openWith(191);
    EXPECT_THAT(client.textOf("fairyNumLabel"), HasSubstr("191/200"));
    client.tap("elementbt1");
    EXPECT_EQ(told("FAIRY_BAGLAYER_TIP"), 1) << "a filter reads nothing afresh";
}

TEST_F(FairyBagLayerTest, FilterShowsTheLastReadAndLastsAcrossTabs) {
    // The test tells the two companions apart by their filter, so they must not share an element.
    ASSERT_NE(toggleOf(2086), toggleOf(2087));
    giveFairys(client, {{.pos = 100, .id = 2086}});
    client.item(kFairyFragment + 1, 442086, 1);
    client.item(kFairyFragment + 2, 442087, 1);
    client.open("FairyBagLayer");
    // Comes after the bag has read the roster. Filtering alone doesn't read it again, so the
    // newcomer isn't found yet.
    client.receive("CSNotifyAddFairyRsp", {{"fairy_info", wireFairy({.pos = 101, .id = 2087})}});
    client.tap(toggleOf(2087));
    EXPECT_TRUE(client.sees("nothisfairy"));
    client.tap("fragButtonToggle");
    // The filter chosen on the other tab holds here too.
    EXPECT_THAT(client.show("fragItemList"), AllOf(HasSubstr("442087"), Not(HasSubstr("442086"))));
    // Going back to the tab reads the roster again; the second tap on the same element then lifts
    // the filter, and both companions appear.
    client.tap("bagButtonToggle");
    client.tap(toggleOf(2087));
    EXPECT_EQ(rows("bagItemList"), 2u);
}

TEST_F(FairyBagLayerTest, RowShowsPlaceAndGrade) {
    // The positions stand for the fighting place, the friend places and the bag, the grades for
    // awakened, about to awaken and below that.
    giveFairys(client, {{.pos = 1, .grade = 9}, {.pos = 50, .grade = 8}, {.pos = 100, .grade = 7}});
    client.open("FairyBagLayer");
    EXPECT_THAT(client.show("bagItemList[0]"), AllOf(HasSubstr("FIGHT"), HasSubstr("FAIRY_AWAKE"), HasSubstr("+9")));
    EXPECT_THAT(client.show("bagItemList[1]"), AllOf(HasSubstr("FRIEND"), Not(HasSubstr("FAIRY_AWAKE"))));
    EXPECT_THAT(client.textsIn("bagItemList[1]"), Contains(localized("M_FAIRY_AWAKEN")));
    EXPECT_THAT(client.textsIn("bagItemList[2]"), Contains(localized("M_FAIRY_BAG_AD")));
}

TEST_F(FairyBagLayerTest, TapInViewClearsTheNewMarkForGood) {
    openWith(10);
    // Position 109 is the tenth companion, whose row is built but lies below the visible part of
    // the list.
    client.receive("CSNewFairyNotify", {{"fairys", std::vector{109}}});
    client.tap("bagButtonToggle");
    // A row out of view can't be hit, so the mark stays until the list is swiped to it.
    client.tap("bagItemList[9]/FairyRow_10");
    EXPECT_THAT(client.textOf("bagButtonToggle"), HasSubstr("(tip)"));
    client.swipe("bagItemList", 9);
    EXPECT_THAT(client.show("bagItemList[9]"), HasSubstr("(tip)"));
    client.tap("bagItemList[9]/FairyRow_10");
    EXPECT_THAT(client.textOf("bagButtonToggle"), Not(HasSubstr("(tip)")));
    EXPECT_THAT(client.show("bagItemList"), Not(HasSubstr("(tip)")));
    // Filtering builds the rows anew, and the mark must not come back with them.
    client.tap(toggleOf(2001));
    EXPECT_THAT(client.show("bagItemList"), Not(HasSubstr("(tip)")));
}

TEST_F(FairyBagLayerTest, AutomaticPlacementRedrawsTheRoster) {
    openWith(2);
    client.tap("equipBt");
    EXPECT_EQ(client.sentCount("CSCALBattleFairyReq"), 1);
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), ElementsAre("CSCALBattleFairyReq"));
    // The companion at 101 has level 1. It heads the list afterwards, ahead of the level 2 one,
    // because it now holds a fighting place.
    client.receive("CSMoveFairyPosRsp", {{"from_pos", 101}, {"to_pos", 1}});
    client.receive("CSCALBattleFairyRsp", {});
    EXPECT_THAT(client.show("bagItemList[0]"), AllOf(HasSubstr("FIGHT"), HasSubstr("Lv. 1")));
}

TEST_F(FairyBagLayerTest, AutomaticPlacementRedrawsAFilteredRosterToo) {
    giveFairys(client, {{.pos = 1, .id = 2087}, {.pos = 100, .id = 2086}});
    client.open("FairyBagLayer");
    client.tap(toggleOf(2086));
    // The filter stays on during the redraw: one row is left, and its icon has to open the
    // companion that moved in, not the one that stood at place 1 before.
    client.run("tap equipBt\nreceive CSMoveFairyPosRsp from_pos: 100 to_pos: 1\nreceive CSCALBattleFairyRsp");
    EXPECT_EQ(rows("bagItemList"), 1u);
    client.tap("FairyIcon_1");
    EXPECT_THAT(client.textOf("fairyName"), HasSubstr(getFairyBasicInfo(2086).name));
}

TEST_F(FairyBagLayerTest, AutomaticPlacementClosesAGrowthScreenWhoseCompanionItMoves) {
    const std::pair<const char*, const char*> screens[] = {{"FairyLevelUp_1", "FairyLevelUpLayer"},
                                                           {"FairyTrain_1", "FairyTrainLayer"},
                                                           {"FairyGradeUp_1", "FairyAdvanceLayer"}};
    // The growth screen always shows the companion at place 1. The third case brings another one
    // of the same kind there, so comparing kinds wouldn't notice the change.
    const struct {
        const char* what;
        int from, to;
        bool closes;
    } moves[] = {{"others move", 100, 2, false},
                 {"another kind comes", 100, 1, true},
                 {"one of the same kind comes", 101, 1, true},
                 {"the place is left empty", 1, 2, true}};
    for (const auto& [button, screen] : screens)
        for (const auto& [what, from, to, closes] : moves) {
            SCOPED_TRACE(std::string(screen) + ": " + what);
            giveFairys(client, {{.pos = 1, .id = 2086}, {.pos = 100, .id = 2087}, {.pos = 101, .id = 2086}});
            client.open("FairyBagLayer");
            client.tap(button);
            HideWaitingLayer();  // of the screen's preview
            client.tap("equipBt");
            client.receive("CSMoveFairyPosRsp", {{"from_pos", from}, {"to_pos", to}});
            client.receive("CSCALBattleFairyRsp", {});
            EXPECT_EQ(client.isOpen(screen), !closes);
            // Only the growth screen may close; the bag below it stays.
            EXPECT_TRUE(client.isOpen("FairyBagLayer"));
            client.layerClose();
        }
}

TEST_F(FairyBagLayerTest, FragmentsAreOrdered) {
    // Slots 1 to 5 in this order. Slot 5 leads as its 15 fragments make a whole companion, then
    // comes 442002, then 442004 with the larger count first. 416018 is last in spite of its 99.
    const std::pair<int, int> stacks[] = {{416018, 99}, {442004, 2}, {442004, 3}, {442002, 1}, {442004, 15}};
    int pos = kFairyFragment;
    for (auto [id, count] : stacks) client.item(++pos, id, count);
    std::vector<int> slots;
    for (const FairyFragment& fragment : getSortedFairyFragments()) slots.push_back(fragment.pos - kFairyFragment);
    EXPECT_THAT(slots, ElementsAre(5, 4, 3, 2, 1));
}

TEST_F(FairyBagLayerTest, FragmentBatchesDifferByOccasion) {
    for (int slot = 1; slot <= 40; ++slot) client.item(kFairyFragment + slot, 442004, slot);
    openWith(0);
    client.tap("fragButtonToggle");
    // Eight rows at a time after opening the tab, but after filtering a first batch of six and
    // then five more.
    EXPECT_EQ(rows("fragItemList"), 8u);
    client.swipe("fragItemList", "end");
    EXPECT_EQ(rows("fragItemList"), 16u);
    client.tap(toggleOf(2004));
    EXPECT_EQ(rows("fragItemList"), 6u);
    client.swipe("fragItemList", "end");
    EXPECT_EQ(rows("fragItemList"), 11u);
}

TEST_F(FairyBagLayerTest, MergedFragmentsShowTheirNewCount) {
    client.item(kFairyFragment + 3, 442004, 17);
    openWith(1);
    client.tap("fragButtonToggle");
    client.tap("FairyFrag_1");
    EXPECT_EQ(client.sent("CSEquipmentComposeReq").number("exchange_item_id"), 4004);
    EXPECT_THAT(client.sent("CSEquipmentComposeReq").numbers("from_item_pos"), ElementsAre(kFairyFragment + 3));
    // 17 fragments at 15 apiece allow one merge and leave 2.
    EXPECT_EQ(client.sent("CSEquipmentComposeReq").number("multi"), 1);
    client.item(kFairyFragment + 3, 442004, 2);
    // The reply belongs to a different recipe, so the bag must not react to it.
    client.receive("CSEquipmentComposeRsp", {{"exchange_item_id", 2800}});
    EXPECT_EQ(rows("bagItemList"), 1u) << "another kind of exchange";
    client.receive("CSEquipmentComposeRsp", {{"exchange_item_id", 4004}});
    EXPECT_THAT(client.textsIn("fragItemList[0]"), Contains("2/15"));
    // The merge may have brought a new companion, so the roster's rows are dropped, to be built
    // again when needed.
    EXPECT_EQ(rows("bagItemList"), 0u);
}

TEST_F(FairyBagLayerTest, ARosterEmptiedByAMergeStartsAgainWithTheNextBatch) {
    openWith(12);
    client.receive("CSEquipmentComposeRsp", {{"exchange_item_id", 4004}});
    client.swipe("bagItemList", "end");
    // The list had 10 of 12 rows before the merge. The swipe must begin with the first ten again,
    // not go on with the last two.
    EXPECT_EQ(rows("bagItemList"), 10u);
    EXPECT_THAT(client.textsIn("bagItemList[0]"), Contains("Lv. 12"));
}

TEST_F(FairyBagLayerTest, AUsedUpStackCountsNothingAndStillTellsWhereToGetMore) {
    client.item(kFairyFragment + 1, 442004, 15);
    openWith(1);
    client.tap("fragButtonToggle");
    // The slot now holds 9 of another kind. The row still stands for 442004 and must count 0, not
    // 9.
    client.item(kFairyFragment + 1, 442002, 9);
    client.receive("CSEquipmentComposeRsp", {{"exchange_item_id", 4004}});
    EXPECT_THAT(client.textsIn("fragItemList[0]"), Contains("0/15"));
    client.tap("FairyFrag_GetWay1");
    // The screen opened from the row is compared with one opened directly for 442004, which shows
    // that the row kept its kind.
    const std::string ways = client.show("instanceScrollPage");
    client.hostRemoves("FairyGetwayLayer");
    client.call("openFairyGetWayLayer", {Value(442004)});
    EXPECT_EQ(ways, client.show("instanceScrollPage"));
}

TEST_F(FairyBagLayerTest, EachButtonLeadsToItsScreen) {
    const struct {
        const char *button, *screen;
        bool bagStays;
    } roads[] = {{"FairyIcon_2", "FairyInfoLayer", true},        {"FairyLevelUp_2", "FairyLevelUpLayer", true},
                 {"FairyTrain_2", "FairyTrainLayer", true},      {"FairyGradeUp_2", "FairyAdvanceLayer", true},
                 {"decomposeBt", "SpriteDecomposeLayer", false}, {"rebirthBt", "FairySelectLayer", true}};
    // Each round marks the companion at place 2 as new and ends with a logout, so nothing carries
    // over to the next button.
    for (const auto& [button, screen, bagStays] : roads) {
        SCOPED_TRACE(button);
        client.visit("FairyBagLayer");
        client.receive("CSNewFairyNotify", {{"fairys", std::vector{2}}});
        client.tap(button);
        EXPECT_TRUE(client.isOpen(screen));
        EXPECT_EQ(client.isOpen("FairyBagLayer"), bagStays);
        EXPECT_EQ(peekFairy(2)->isNewFlag, !std::string_view(button).ends_with("_2")) << "a row's tap clears its mark";
        client.logout();
    }
}

TEST_F(FairyBagLayerTest, RebirthIsPreviewedAndThenRedrawsTheBag) {
    openWith(2);
    openFairyRebirthLayer({100});
    EXPECT_TRUE(client.sent("CSFairyRebirthReq").flag("req_info"));
    // A reply with req_info only fills the preview; the rebirth itself needs the confirming tap,
    // which sends the request again without the flag.
    client.receive("CSFairyRebirthRsp", {{"req_info", true}, {"to_items", items(3)}});
    EXPECT_EQ(rows("fairyList", "FairyRebirthLayout"), 3u);
    client.tap("confirmBt");
    EXPECT_FALSE(client.sent("CSFairyRebirthReq").flag("req_info"));
    EXPECT_THAT(client.sent("CSFairyRebirthReq").numbers("fairy_pos"), ElementsAre(100));
    // The roster changes before the reply, as the reply makes the bag draw what it finds then.
    giveFairys(client, {{.level = 77}});
    for (int reply = 0; reply < 2; ++reply) client.receive("CSFairyRebirthRsp", {});
    EXPECT_EQ(told("M_FAIRY_REBIRTH_SUCCESS"), 1) << "the second came after the dialog had closed";
    EXPECT_THAT(client.textsIn("bagItemList[0]"), Contains("Lv. 77"));
}

TEST_F(FairyBagLayerTest, ARebirthMaterialShowsItsTipOnlyInView) {
    openFairyRebirthLayer({100});
    client.receive("CSFairyRebirthRsp", {{"req_info", true}, {"to_items", items(12)}});
    // Twelve rows don't fit in view, so the last can't be tapped until the list is swiped to its
    // end.
    client.run("swipe fairyList start\ntap fairyList[11]");
    EXPECT_FALSE(client.sees("tip"));
    client.run("swipe fairyList end\ntap fairyList[11]");
    EXPECT_THAT(client.textOf("tipIcon"), HasSubstr("442004"));
}

TEST_F(FairyBagLayerTest, DecomposePreviewHasFourMaterialsAndPagesOfFourFragments) {
    openFairyDecomposeLayer({100});
    EXPECT_EQ(client.sentText("CSFairyDecomposeReq"), "fairy_pos: 100 req_info: true is_fragments: false");
    // Five of each: one material more than there is room for, and one fragment that needs a second
    // page.
    client.receive("CSFairyDecomposeRsp", {{"req_info", true}, {"to_items", items(5)}, {"fragments", items(5)}});
    EXPECT_TRUE(client.sees("materialBt4"));
    client.swipe("FRAGMENT_FRAME", "next");
    EXPECT_TRUE(client.sees("fragment4"));
    // A later preview replaces the first. Four fragments fill one page exactly, and no empty one
    // may follow.
    client.receive("CSFairyDecomposeRsp", {{"req_info", true}, {"to_items", items(2)}, {"fragments", items(4)}});
    EXPECT_FALSE(client.sees("materialBt3"));
    EXPECT_EQ(Controls::of("FairyDecomposeLayout").page("FRAGMENT_FRAME").getPageCount(), 1);
    client.tap("confirmBt");
    EXPECT_EQ(client.sentText("CSFairyDecomposeReq"), "fairy_pos: 100 req_info: false is_fragments: false");
    client.receive("CSFairyDecomposeRsp", {{"fairy_pos", std::vector{100}}});
    EXPECT_EQ(told("M_FAIRY_BAG_1"), 1) << "also without the bag";
}

TEST_F(FairyBagLayerTest, DecomposedCompanionsLeaveTheBag) {
    openWith(13);
    // Visits the fragment tab once, so that its list exists before the reply and has to be
    // refreshed by it.
    client.tap("fragButtonToggle");
    client.tap("bagButtonToggle");
    const std::vector positions{100, 112};
    openFairyDecomposeLayer(positions);
    client.receive("CSFairyDecomposeRsp", {{"req_info", true}});
    client.tap("fragmentsConfirmBt");
    EXPECT_TRUE(client.sent("CSFairyDecomposeReq").flag("is_fragments"));
    EXPECT_FALSE(client.sent("CSFairyDecomposeReq").flag("req_info"));
    EXPECT_THAT(client.sent("CSFairyDecomposeReq").numbers("fairy_pos"), ElementsAre(100, 112));
    client.item(kFairyFragment + 1, 442004, 5);
    // Takes the first and the last of 13 out of the roster before the reply comes, so the redraw
    // finds 11.
    client.receive("CSNotifyDelFairyRsp", {{"fairy_pos", positions}});
    client.receive("CSFairyDecomposeRsp", {{"fairy_pos", positions}, {"is_fragments", true}});
    EXPECT_EQ(told("M_FAIRY_BAG_2"), 1);
    EXPECT_EQ(rows("bagItemList"), 11u);
    EXPECT_THAT(client.textOf("fairyNumLabel"), HasSubstr("11/200"));
    client.tap("fragButtonToggle");
    // The fragments gained by decomposing show without opening the bag again.
    EXPECT_EQ(rows("fragItemList"), 1u);
}

using FairyContactInfoLayerTest = FairyBagLayerTest;

TEST_F(FairyContactInfoLayerTest, ListsTheLineUpOfThePlayerItWasOpenedFor) {
    const PlayerId other = PlayerIdMake(7, 8, 9);
    giveFairys(client, {{.pos = 1}});
    // The other player's companions at 2 and 55 belong to the line-up; the one at 100 lies in the
    // bag and must not be listed.
    receiveRoster(client,
                  {wireFairy({.pos = 2}, {{"fairy_rel_ids", std::vector{20012}}}), wireFairy({.pos = 55, .id = 2061}),
                   wireFairy({.pos = 100})},
                  other);
    openFairyContactInfoLayer(other);
    // Opens the player's own list on top and closes it again, to show that the list below still
    // belongs to the other player.
    openFairyContactInfoLayer();
    client.layerClose();
    // Stops here if the count is wrong, since the lines below reach into the rows by index.
    ASSERT_EQ(rows("contentList", "FairyContactLayout"), 2u);
    EXPECT_THAT(client.textsIn("contentList[1]"), Contains(localized("M_FAIRY_NOLINK")));

    std::vector<bool> active;
    // Walks down the row's nodes in order and notes, for each label with a colon, whether it is
    // green, the colour of an active relation.
    std::function<void(const Node&)> findLines = [&](const Node& node) {
        const auto* line = dynamic_cast<const RIDUD::UILabelTTF*>(&node);
        if (line && line->text().find(':') != std::string::npos) active.push_back(line->color() == TipColorGreen);
        for (const Node* child : node.getChildren()) findLines(*child);
    };
    findLines(*Controls::of("FairyContactLayout").list("contentList").items()[0]->getCurrentNode());
    // Of the three relations the second is active, the one the roster named by its id 20012.
    EXPECT_THAT(active, ElementsAre(false, true, false));
}
}  // namespace
