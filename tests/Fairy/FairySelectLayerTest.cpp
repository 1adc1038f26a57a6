/*
 * Checks the companion picker from two sides. The first fixture deals a fixed roster, opens the
 * picker in a given mode and compares the listed rows, the choice held by getSelectedFairys and
 * the messages logged; it also notes at each GM_FAIRY_SELECT_DONE whether the picker was still
 * open. The second runs once per screen that has a button for the picker and compares the screen's
 * slots before and after choices made for someone else. Both let time pass after an opening before
 * they tap, as the rows are built with a delay.
 */
#include "Script/Fairy/FairySelectLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAreArray;

namespace {
using Mode = FairySelectMode;
constexpr int kQuality2 = 2001, kQuality3 = 2002, kQuality4 = 2025, kQuality5 = 2081, kQuality6 = 2086, kAway = 5;

class FairySelectLayerTest : public ClientTest {
protected:
    FairySelectLayerTest() {
        // The entries are chosen so that a mode's filter shows: 103 to 105 share an id but 105 has
        // a grade, 106 to 108 share one but differ in level and status, and 1 and 50 lie below the
        // positions from 100 on that toEquip(false) lists.
        giveFairys(client, {{.pos = 1, .id = kQuality6},
                            {.pos = 50, .id = kQuality4},
                            {.pos = 100, .id = kQuality2},
                            {.pos = 101, .id = kQuality2},
                            {.pos = 102, .id = kQuality3},
                            {.pos = 103, .id = kQuality4},
                            {.pos = 104, .id = kQuality4},
                            {.pos = 105, .id = kQuality4, .grade = 1},
                            {.pos = 106, .id = kQuality5, .level = 9, .status = kAway},
                            {.pos = 107, .id = kQuality5, .level = 5},
                            {.pos = 108, .id = kQuality5},
                            {.pos = 109, .id = kQuality3, .grade = 1, .status = kAway}});
        NotificationCenter::defaultCenter()->registerScriptObserver([this](int event) {
            // Records the picker's state and not a mere count: false proves that it closed before
            // the broadcast, and an empty vector proves that there was no broadcast.
            if (event == GM_FAIRY_SELECT_DONE) openAtBroadcast.push_back(client.isOpen("FairySelectLayer"));
            return 0;
        });
    }
    void pick(const Mode& mode, const std::vector<int>& preselected = {}) {
        openFairySelectLayer(mode, preselected);
        client.tick(1.3);
    }
    std::vector<bool> openAtBroadcast;
};

TEST_F(FairySelectLayerTest, EachModeListsItsOwn) {
    // In forKingDungeon one companion stands for its id: 50 is listed and not 103 to 105, and 107
    // with level 5 wins over 108. Those that are away, 106 and 109, are listed besides and don't
    // displace 107 and 102.
    const std::pair<Mode, std::vector<int>> cases[] = {
        {Mode::toEquip(false), {100, 101, 102, 103, 104, 105, 106, 107, 108, 109}},
        {Mode::toFeed(101), {100}},
        {Mode::forRebirth(), {105}},
        {Mode::toDecompose(), {102, 103, 104, 107, 108}},
        {Mode::forExpedition(), {1, 106, 107}},
        {Mode::forManorWar({}), {1}},
        {Mode::forPeakArena({103}), {1, 104, 105, 106, 107, 108}},
        {Mode::forKingDungeon(), {1, 50, 100, 102, 106, 107, 109}}};
    for (const auto& [mode, expected] : cases) {
        std::vector<int> listed;
        for (const PlayerFairyInfo& fairy : selectableFairys(mode, {})) listed.push_back(fairy.pos);
        EXPECT_THAT(listed, UnorderedElementsAreArray(expected));
    }
    EXPECT_EQ(selectableFairys(Mode::forExpedition(), {108}).front().pos, 108) << "the preselected one holds its id";
}

TEST_F(FairySelectLayerTest, ASingleChoiceMovesAndIsBroadcastAfterTheClose) {
    pick(Mode::toEquip(true));
    client.run("tap FairySelect_1\ntap check1\ntap chooseBt");
    EXPECT_EQ(logged("message: Choose a Fae first!"), 1);
    client.run("tap FairySelect_1\ntap FairySelect_2");
    // The picker has to outlast layerClose, since the tap on chooseBt after it still confirms.
    client.layerClose();
    client.tap("chooseBt");
    EXPECT_THAT(openAtBroadcast, ElementsAre(false));
    EXPECT_THAT(getSelectedFairys(), ElementsAre(50));
    pick(Mode::toEquip(true));
    EXPECT_THAT(getSelectedFairys(), IsEmpty());
}

TEST_F(FairySelectLayerTest, PreselectionMeetsTheRefusalsOfATap) {
    // 106 is refused with a message for being away and 100 isn't among this mode's rows, so 1
    // alone remains.
    pick(Mode::forExpedition(), {106, 1, 100});
    EXPECT_THAT(getSelectedFairys(), ElementsAre(1));
    EXPECT_EQ(logged("message: This Fae is away on an expedition."), 1);
    EXPECT_THAT(client.textOf("expeditionCountLabel"), HasSubstr("Chosen: 1/10"));
    client.tap("closeBt");
    // Five are offered and one refusal is logged, which fits a limit of four. 103 and 104 share an
    // id; that is tolerated while choosing but stops the confirmation.
    pick(Mode::forPeakArena({}), {103, 104, 1, 107, 108});
    EXPECT_EQ(logged("message: You can't choose any more Fae."), 1);
    client.tap("chooseBt");
    EXPECT_THAT(openAtBroadcast, IsEmpty()) << "two of one id";
}

TEST_F(FairySelectLayerTest, AnEmptyTroopMayBeConfirmed) {
    pick(Mode::forPeakArena({}));
    client.tap("chooseBt");
    EXPECT_THAT(openAtBroadcast, ElementsAre(false));
}

TEST_F(FairySelectLayerTest, AQualitysToggleGoesOffWithOneOfItsCompanions) {
    pick(Mode::toDecompose(), {103});
    client.tap("decomposeFourStarBt");
    EXPECT_THAT(getSelectedFairys(), ElementsAre(103, 104));
    // Row 1 is 103. Without it the quality is no longer complete, so the toggle goes off and its
    // next tap adds 103 again, now behind 104.
    client.tap("FairySelect_1");
    EXPECT_THAT(client.textOf("decomposeFourStarBt"), testing::Not(HasSubstr("selected")));
    client.tap("decomposeFourStarBt");
    EXPECT_THAT(getSelectedFairys(), ElementsAre(104, 103));
    client.tap("decomposeBt");
    EXPECT_FALSE(client.isOpen("FairySelectLayer"));
    EXPECT_THAT(openAtBroadcast, IsEmpty());
}

TEST_F(FairySelectLayerTest, ARowOutOfViewTakesNoTap) {
    pick(Mode::toEquip(true));
    client.tap("FairySelect_11");
    EXPECT_THAT(getSelectedFairys(), IsEmpty());
    client.run("swipe fairyItemList end\ntap FairySelect_11");
    EXPECT_EQ(getSelectedFairys().size(), 1u);
}

TEST_F(FairySelectLayerTest, TakesTheBusyOverlayAlongOnlyBeforeItsBuild) {
    openFairySelectLayer(Mode::toEquip(true));
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), ElementsAre("fairySelect"));
    client.call("qorCloseFairySelectLayer");
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), IsEmpty());
    pick(Mode::toEquip(true));
    // The picker's own overlay is gone once the rows are built, so this close must leave another
    // request's overlay alone.
    PushOneWaitingLayer("CSOtherReq");
    client.call("qorCloseFairySelectLayer");
    EXPECT_THAT(WaitingLayerManager::Get()->keys(), ElementsAre("CSOtherReq"));
}

// A screen that lets the player pick: its visit, its button for the picker, and the series of its slots.
struct Opener {
    std::string visit, button, slots;
};

class PickerOwnerTest : public SampleGameTest, public testing::WithParamInterface<Opener> {
protected:
    PickerOwnerTest() {
        client.logout();
        client.visit(GetParam().visit);
    }
    // Joins the descriptions of slots 1 to 4, for example fairySerIcon1 to fairySerIcon4, so that
    // a change in one of them changes the string.
    std::string slots() const {
        std::string shown;
        for (const char* number : {"1", "2", "3", "4"}) shown += client.show(GetParam().slots + number);
        return shown;
    }
    void openOwnPicker() { client.run("tap " + GetParam().button + "\ntick 1.3"); }
    void pickForHost() {
        client.run("call G_SelectFairyToEquip true\ntick 1.3");
        choose();
    }
    // A tap takes a preselected one out of the choice, so the choice changes in any case.
    void choose() { client.run("tap FairySelect_1\ntap FairySelect_3\ntap chooseBt"); }
};

TEST_P(PickerOwnerTest, TakesOnlyTheChoiceThatItsButtonAskedFor) {
    const std::string before = slots();
    pickForHost();
    EXPECT_EQ(slots(), before);

    openOwnPicker();
    client.tap("FairySelectLayout/closeBt");
    pickForHost();
    EXPECT_EQ(slots(), before) << "after a picker that was closed without a choice";

    openOwnPicker();
    pickForHost();
    EXPECT_EQ(slots(), before) << "when the host has taken over the open picker";

    // The counter-check: the same taps do change the slots when the screen asked for them, so the
    // equalities above aren't met merely because the taps had no effect.
    openOwnPicker();
    choose();
    EXPECT_NE(slots(), before);
}

// GoogleTest uses the visit as the name of the case, so it has to be unique and made of letters
// and digits.
INSTANTIATE_TEST_SUITE_P(Screens, PickerOwnerTest,
                         testing::Values(Opener{"FairyLevelUpLayer", "FairyLevelUpUI/fairyBtn1", "fairySerIcon"},
                                         Opener{"FairyExpeditionSelectLayer", "fairyBt1", "fairyBt"},
                                         Opener{"PeakArenaDefenceCamp", "TROOP1_BUTTON_SELECT_FAIRY",
                                                "BUTTON_TROOP1_ICON"},
                                         Opener{"PeakArenaFightPrepare", "BUTTON_FAIRY_SELECT", "btn_troop1_icon"},
                                         Opener{"ManorWarPreopenLayer", "myfairybt1", "myfairybt"},
                                         Opener{"ManorWarSelectLayer", "fairyBt1", "fairyBt"}),
                         [](const auto& test) { return test.param.visit; });
}  // namespace
