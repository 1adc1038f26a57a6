/*
 * Checks how a troop's element is found and compared, how a companion standing twice in a troop is
 * noticed, and how a result ends the battle. giveFairys puts companions at numbered places, and a
 * troop is then a list of such places; the element function takes plain ids instead when its
 * second argument is false. In both kinds of list 0 is an empty slot.
 */
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/PeakArena/FairyTroop.h"
#include "Script/PeakArena/PeakArenaMgr.h"
#include "host/services/XLogicManager.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using FairyTroopTest = ClientTest;

TEST_F(FairyTroopTest, TakesTheElementThatStandsOut) {
    constexpr int water = 2004, fire = 2012, wind = 2014, thunder = 2007, unknown = 7;
    // Two of an element do not settle it: fire, fire, wind gives none, while water, water, fire, 0
    // gives water. A tie of 2 to 2 gives none.
    const std::pair<std::vector<int>, int> cases[] = {
        {{}, FairyElement::none},
        {{fire}, FairyElement::none},
        {{fire, fire}, FairyElement::fire},
        {{fire, fire, wind}, FairyElement::none},
        {{wind, fire, fire, fire}, FairyElement::fire},
        {{water, water, fire, fire}, FairyElement::none},
        {{water, water, fire, 0}, FairyElement::water},
        {{water, water, unknown, 0}, FairyElement::none},
        {{0, 0, 0, thunder}, FairyElement::none},
        {{water, fire, wind, thunder}, FairyElement::none},
        {{water, water, fire, wind, thunder}, FairyElement::none},
        {{water, water, wind, wind, wind}, FairyElement::wind},
    };
    for (const auto& [ids, element] : cases) {
        const TroopElement found = G_getFairyCampPropertyAndIcon(ids, false);
        EXPECT_EQ(found.element, element) << testing::PrintToString(ids);
        EXPECT_TRUE(found.icon);
    }
    giveFairys(client, {{.pos = 1, .id = wind}, {.pos = 100, .id = wind}, {.pos = 101, .id = fire}});
    EXPECT_EQ(G_getFairyCampPropertyAndIcon(std::array{1, 100, 101, 250}, true).element, FairyElement::wind);
}

TEST_F(FairyTroopTest, ElementsRestrainEachOtherInARing) {
    // Row first, column second. A 1 one way is a 2 the other way, and 3 is even: table[1][2] is 1,
    // table[2][1] is 2. The ring runs 1, 2, 3, 4, 5 and back to 1.
    const char* const table[] = {"322222", "131332", "123133", "132313", "133231", "113323"};
    for (int first = 0; first < FairyElement::count; ++first) {
        for (int second = 0; second < FairyElement::count; ++second) {
            EXPECT_EQ(int(G_getFairyCampCompareResult(first, second)), table[first][second] - '0') << first << second;
            EXPECT_TRUE(G_getFairyCampCompareIcon(first, second));
        }
        EXPECT_EQ(G_getFairyPropertyByName(G_getFairyPropertyIconNameByProperty(first)), first);
    }
    EXPECT_EQ(G_getFairyPropertyIconNameByProperty(6), "map_ui_system_icon_FRAME_ICON_NO_ATTRITUTE");
    EXPECT_FALSE(G_getFairyPropertyByName("map_ui_system_icon_FRAME_ICON_FAIRY"));
}

TEST_F(FairyTroopTest, NoCompanionStandsTwiceInOneTroop) {
    giveFairys(client, {{.pos = 1, .id = 2001}, {.pos = 100, .id = 2001}, {.pos = 101, .id = 2002}});
    // Places 1 and 100 hold the same id. The last case names both and is still no double, as the
    // fifth entry is not looked at; 250 may repeat because it holds no companion.
    const std::pair<std::vector<int>, bool> cases[] = {
        {{1, 101, 0, 100}, true},    {{101, 101}, true},           {{1, 101, 0, 0}, false},
        {{1, 250, 250, 101}, false}, {{1, 101, 0, 0, 100}, false},
    };
    for (const auto& [troop, twice] : cases)
        EXPECT_EQ(G_checkHasSameFairyInOneTroop(troop), twice) << testing::PrintToString(troop);
    // Troops are checked one by one, so the same id in two of them is no double.
    EXPECT_EQ(client.call("G_checkHasSameFairyInTroop", {std::vector{1}, std::vector{100}})[0], Value(false));
    EXPECT_EQ(client.call("G_checkHasSameFairyInTroop", {Value(), Value(), std::vector{1, 100}})[0], Value(true));
}

TEST_F(FairyTroopTest, APeakArenaResultEndsTheBattleOnce) {
    // Repeated Init must not add handlers, or the layer below would be logged more than once.
    for (int opening = 0; opening < 3; ++opening) PeakArenaMgr::Init();
    EXPECT_FALSE(client.receive("CSTopPVAIFinishRsp", {{"iswin", 1}}));
    EXPECT_TRUE(XLogicManager::sharedManager()->getIsBattleFinish());
    EXPECT_EQ(logged("AddIndexLayerToMainScene 102"), 1);
}
