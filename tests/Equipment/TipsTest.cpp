/*
 * Checks the lines, colours and buttons of the tips for equipment, fragments, badges, alchemy
 * items and companions. A test places items or feeds in server messages, opens a tip through a
 * client call or directly, and reads the result from TipMgr. Items, hero and tip are shared
 * services, so the fixture empties the bag and sets a known hero before each test.
 */
#include "Script/Equipment/AlchemyTip.h"
#include "Script/Equipment/EquipSuit.h"
#include "Script/Equipment/EquipTip.h"
#include "Script/Equipment/TipColor.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Friend/PlayerItemCenter.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "Script/NewEquipment/NewEquipTip.h"
#include "host/services/ItemManager.h"
#include "host/services/TipMgr.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

using namespace testing;

namespace {
constexpr int kHelm = 400141, kHelmFragment = 430141, kRing = 400512, kSetHelm = 400840, kDragonHeart = 400900;

struct TipsTest : ClientTest {
    TipsTest() {
        items.clear();
        becomeClass(7);
    }
    // Changes the class on a copy of the hero and stores it back. The level is fixed at 30.
    static void becomeClass(int heroClass) {
        UserInfo hero = UserData::GetUserInfo();
        hero.level = 30;
        hero.type = heroClass;
        UserData::SetUserInfo(hero);
    }
    std::vector<std::string> show(const char* function, int what) {
        // Closes the previous tip first. Otherwise a function that opens nothing would seem to
        // return the old lines.
        tip.close();
        client.call(function, {what, 100, 200});
        return tip.lines();
    }
    // Delivers one badge at 30001, level 10 of 30, for any player. Its second quality has the
    // unknown id 999 and must leave no trace in the tip.
    void receiveBadge(PlayerId player) {
        const std::vector<Fields> life{{{"quality_id", 7}, {"quality_value", 90}}, {{"quality_id", 999}}};
        client.receive("CSNewEquipmentRsp", {{"userid", player.getID()},
                                             {"reg_time", player.getRegTime()},
                                             {"channel_id", player.getChannel()},
                                             {"infos", std::vector<Fields>{{{"item_pos", 30001},
                                                                            {"item_id", 400910},
                                                                            {"item_level", 10},
                                                                            {"item_max_level", 30},
                                                                            {"is_unlock", true},
                                                                            {"warrior_quality", life}}}}});
    }

    ItemManager& items = *ItemManager::Get();
    TipMgr& tip = *TipMgr::Get();
};
}  // namespace

TEST_F(TipsTest, AWornPieceShowsLevelGemsSetsAndStars) {
    ItemRecord* helm = items.setItem(1001, kSetHelm, 1);
    helm->itemLevel = 12;
    helm->starLevel = 7;
    helm->m_equipInfo->suits = {1006, 1100};
    // The gems hang on the record at 2001, yet show in the tip of the piece at 1001. Of the four
    // holes only the first yields a line: the second is empty, the third holds a 416001 and the
    // fourth names an unknown attribute.
    items.findItemByPos(2001)->m_equipInfo->holes = {
        {1, {1, 417002, 7, 300}}, {2, {2, 0, 7, 1}}, {3, {3, 416001, 7, 2}}, {4, {4, 417001, 999, 3}}};

    EXPECT_THAT(
        show("showEquipmentTipByPos", 1001),
        ElementsAre("Worldsmith's Brow", "Tier 30", "Strengthened:  12/60", "Life+24192", "Life+4%(from Lv.100)",
                    "Tenacity+40(from Lv.100)", "  Life+300", "Set Bonuses", getSuitDes(1006), getSuitDes(1007),
                    getSuitDes(1008), "Worldsmith's Brow (7 of 15 stars)", "7 of 15 stars",
                    "Star bonuses:", "Life+4896", getSuitDes(1100), getSuitDes(1101), getSuitDes(1102)));
    // Steps that are reached are green, the others gray.
    for (int suitId : {1006, 1007, 1100, 1101})
        EXPECT_EQ(tip.colorOf(getSuitDes(suitId)), suitId == 1006 || suitId == 1100 ? TipColorGreen : TipColorGray);
    EXPECT_EQ(tip.colorOf("  Life+300"), items.getLabelColorByQuality(2));

    helm->itemLevel = 100;
    // Once level 100 is reached, the note about it drops off.
    EXPECT_THAT(show("showEquipmentTipByPos", 1001), Contains("Tenacity+40"));
}

TEST_F(TipsTest, TheLevelLineDependsOnTheKindOfPiece) {
    items.setItem(1005, kRing, 1)->itemLevel = 12;
    EXPECT_EQ(show("showEquipmentTipByPos", 1005).at(2), "+12");
    // Without a worn record there is no level, so its line stays empty.
    EXPECT_THAT(show("showEquipmentTipById", kHelm), ElementsAre("Emberforged Helm", "Tier 12", "", "Life+2880"));

    showEquipTip({.equipId = kDragonHeart,
                  .playerLevel = 30,
                  .ownHoles = std::vector<TipHole>{{417000, 7, 50}, {417001, 7, 60}},
                  .dragonHeartOrder = 2},
                 {});
    EXPECT_THAT(tip.lines(), ElementsAre("Drakeling's Heart", "Tier 18", "Physical Attack+2%", _, _, _, "Burning heart",
                                         "Attributes:", HasSubstr("50")));
}

TEST_F(TipsTest, TheWearerStandsOutAmongTheCompanionsBoundToAPiece) {
    const std::string wearer = getFairyBasicInfo(2075).name, other = getFairyBasicInfo(2027).name;
    // 2075 stands at place 2, which is where item position 1201 belongs, so it is the wearer.
    giveFairys(client, {{.pos = 1, .id = 2027}, {.pos = 2, .id = 2075}});
    items.setItem(1201, 400142, 1);
    show("showEquipmentTipByPos", 1201);
    // The names share one line but are coloured one by one.
    EXPECT_THAT(tip.lines(), Contains(other + "," + wearer));
    EXPECT_EQ(tip.colorOf(wearer), TipColorGreen);
    EXPECT_EQ(tip.colorOf(other), TipColorGray);

    // The hundreds of the position choose the companion: 11 gives 1, 12 gives 2, 13 gives 20 and
    // 14 gives 21. Anything else gives 0, for no companion.
    for (auto [item, fairy] : {std::pair(1003, 0), {1101, 1}, {1206, 2}, {1301, 20}, {1406, 21}, {1501, 0}, {7, 0}})
        EXPECT_EQ(getFairyPosByEquipPos(item), fairy) << item;
}

TEST_F(TipsTest, WhatIsUnknownOrEmptyHasNoTip) {
    // The bag is empty, so 1001 and 30001 are as unknown here as 0 and the two extremes.
    for (const char* function : {"showEquipmentTipByPos", "showEquipmentTipById", "showEquipFragTipById",
                                 "showEquipFragTipByPos", "showUserNewEquipTip", "showTipNotItem"})
        for (int what : {0, 1001, 30001, INT32_MAX, INT32_MIN})
            EXPECT_THAT(show(function, what), IsEmpty()) << function << " " << what;
    // A fragment's id isn't an equipment id, so this function shows nothing for it.
    EXPECT_THAT(show("showEquipmentTipById", kHelmFragment), IsEmpty());
}

TEST_F(TipsTest, FragmentsComposeOnlyWhenTheySuffice) {
    items.setItem(5, kHelmFragment, 29);
    EXPECT_THAT(show("showEquipFragTipByPos", 5),
                ElementsAre("Emberforged Helm Fragment", "Tier 12", "Collect 30 fragments to make Emberforged Helm",
                            "Life+2880 (+90 a level)", "Fragments: 29/30"));
    EXPECT_EQ(tip.colorOf("29/30"), (Color3{255, 0, 0}));
    client.tap("tipRight");
    EXPECT_EQ(logged("message: You don't have enough fragments!"), 1);
    // With 29 of 30 the refusal is made on the client, and no request goes out.
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 0);

    items.setItem(5, kHelmFragment, 30);
    show("showEquipFragTipByPos", 5);
    client.tap("tipRight");
    EXPECT_THAT(client.takeSent(), ElementsAre(AllOf(HasSubstr("CSEquipmentComposeReq"), HasSubstr("3001"))));

    show("showEquipFragTipById", kHelmFragment);
    // A tip opened by id stands for no stack in the bag, so it has no compose button to tap.
    EXPECT_THROW(client.tap("tipRight"), ClientError);
}

TEST_F(TipsTest, AFragmentLeadsToWhereItIsFoundWhileItIsHeld) {
    items.setItem(5, kHelmFragment, 1);
    show("showEquipFragTipByPos", 5);
    // The stack goes while its tip is open, so the tap has to look at the bag again and do
    // nothing.
    items.setItem(5, 0, 0);
    client.tap("tipLeft");
    EXPECT_FALSE(client.isOpen("FairyGetwayLayer"));
    items.setItem(5, kHelmFragment, 1);
    show("showEquipFragTipByPos", 5);
    client.tap("tipLeft");
    EXPECT_TRUE(client.isOpen("FairyGetwayLayer"));
}

TEST_F(TipsTest, AnItemWithoutARecipeComposesNothing) {
    items.setItem(5, 416030, 4);
    // A recipe that needs 0 would count as satisfied by 4, so the lack of a recipe has to be
    // checked on its own.
    EXPECT_EQ(show("showEquipFragTipByPos", 5).back(), "Fragments: 4/0");
    client.tap("tipRight");
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(TipsTest, ABadgeServesItsAdvancedClassAndListsItsStoneSlots) {
    receiveBadge(UserData::getUserId());
    // Stones lie at 30101 and up, one position for each slot. At badge level 10 two slots are open
    // and the third waits for level 20.
    items.setItem(30101, 413001, 1);
    EXPECT_THAT(show("showUserNewEquipTip", 30001),
                ElementsAre("Fighter's Badge of Valour", "Level: 10/30", "Mage: ", "Fighter: Life+90 ",
                            "Rogue: ", "  " + getNewEquipStoneDes(413001), "  Empty", "  Opens at Lv. 20"));
    for (int heroClass : {1, 7, 8, 9}) {
        becomeClass(heroClass);
        show("showUserNewEquipTip", 30001);
        // Classes 7 and 8 light up the fighter line. Class 9 still gets the purple title, class 1
        // gets neither.
        EXPECT_EQ(tip.colorOf("Fighter: Life+90 ") == TipColorGreen, heroClass == 7 || heroClass == 8) << heroClass;
        EXPECT_EQ(tip.colorOf("Fighter's Badge of Valour") == TipColorPurple, heroClass != 1) << heroClass;
    }
}

TEST_F(TipsTest, AnotherPlayersBadgeListsItsStonesOnceTheirItemsCame) {
    const PlayerId other = PlayerIdMake(77, 1, 1);
    showOtherPlayerNewEquipTip(other, 1, {});
    EXPECT_FALSE(tip.isOpen());
    receiveBadge(other);
    showOtherPlayerNewEquipTip(other, 1, {});
    // Until the other player's items have come, no slot lines appear, as "Empty" would be a false
    // claim.
    EXPECT_EQ(tip.lines().back(), "Rogue: ");

    setGetUserItemCallback([](PlayerId) {});
    // Only the second slot is filled, so the first now reads as empty.
    client.run("receive CSGetUserItemRsp userid: 77 reg_time: 1 channel_id: 1 items { pos: 30102 item_id: 413003 }");
    showOtherPlayerNewEquipTip(other, 1, {});
    EXPECT_THAT(tip.lines(),
                ElementsAre(_, _, _, _, _, "  Empty", "  " + getNewEquipStoneDes(413003), "  Opens at Lv. 20"));
}

TEST_F(TipsTest, AlchemyEndsWithWhatTheNextLevelTakes) {
    AlchemyTip item{.itemId = 416030, .attributes = {{7, 100, 20}}, .level = 3, .consume = 450};
    showOtherAlchemyTip(item, {});
    // Life is 100 + 20; the level of 3 doesn't multiply the gain.
    EXPECT_THAT(tip.lines(), ElementsAre(_, "Level: 3", "Life+120", _, "Needed for the next level: 450"));
    // An item without a next cost is at its highest level.
    item.consume.reset();
    showOtherAlchemyTip(item, {});
    EXPECT_EQ(tip.lines().back(), "Highest level reached");
}

TEST_F(TipsTest, ACompanionIsDescribedByItsQuality) {
    const FairyBasicInfo& fairy = getFairyBasicInfo(2090);
    // Guards the wording below, which is meant for high qualities, against a change in the game's
    // table.
    ASSERT_GT(fairy.quality, 3);
    EXPECT_THAT(show("showTipNotItem", 2090),
                ElementsAre(fairy.name, getFairyQualityStr(fairy.quality), "One of the great Fae of legend."));
}
