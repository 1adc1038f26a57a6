// The item store, the tip, and what else several features ask of the host.
#include <climits>

#include "Script/Equipment/EquipCost.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"
#include "host/services/LevelManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/SpriteFactory.h"
#include "host/services/TipMgr.h"
#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
constexpr int kHelm = 400131, kStone = 413003, kGem = 417001;

// A fixture is built anew for each test, the ClientTest part first, so the two references below
// are taken once the client stands.
class ServicesTest : public ClientTest {
protected:
    // The button's node is hung under the main menu layer, which puts it where client.tap and
    // client.show can find it by its name.
    static IconButton* addButton(const std::string& name) {
        auto* button = IconButton::create(nullptr, nullptr, nullptr);
        button->SetButtonName(name);
        MainMenuLayer::getMainMenuLayer()->addChild(button->getCurrentNode());
        return button;
    }
    ItemManager& items = *ItemManager::Get();
    TipMgr& tip = *TipMgr::Get();
};
}  // namespace

TEST_F(ServicesTest, ItemsAndEquipmentHaveTheRecordsOfTheirTables) {
    const ItemInfo* fragment = items.getItemInfoById(442002);
    ASSERT_TRUE(fragment);
    EXPECT_EQ(std::tuple(fragment->m_name, fragment->m_quality, fragment->m_type), std::tuple("Rook Fragment", 2, 21));
    const ItemInfo* helm = items.getItemInfoById(kHelm);
    ASSERT_TRUE(helm);
    EXPECT_EQ(std::tuple(helm->m_name, helm->m_order), std::tuple("Riverwake Helm", 9));
    EXPECT_NE(helm->m_szDescription, "");
    // The second argument is the star count, and the picture's text carries it along with the id,
    // so a wrong count shows up here.
    EXPECT_EQ(items.getIconSpriteById(kHelm, 2)->picture(), "item 400131 (stars 2)");
    // Zero, a negative id and an id without a record each give no sprite at all, so a caller has
    // to check for null before using one.
    for (int unknown : {0, -1, 7}) EXPECT_FALSE(items.getIconSpriteById(unknown)) << unknown;
    EXPECT_EQ(items.getAttributionText(7, 150), "Life+150");
    // An attribute 0 makes the whole text empty, even with a value of 150, so no bare "+150"
    // appears.
    EXPECT_EQ(items.getAttributionText(0, 150), "");
}

// Walks each row of the equipment table rather than a few samples. A piece takes stars when its
// quality has a star limit above 0 and its part is 1 to 4; a piece that meets one condition alone
// is refused.
TEST_F(ServicesTest, OnlyQualitiesWithAPriceForStarsTakeThem) {
    for (const Table::Row piece : EquipmentItems) {
        const bool hasPrices = getEquipStarLimit(static_cast<int>(piece.number("Quality"))) > 0;
        const bool isArmourOrWeapon = piece.number("Part") >= 1 && piece.number("Part") <= 4;
        EXPECT_EQ(items.getCouldUpgradeStar(piece.key()), hasPrices && isArmourOrWeapon) << piece.key();
    }
}

TEST_F(ServicesTest, CountsFollowTheSlots) {
    // The counts below are totals over the store, so whatever the test began with has to go first.
    items.clear();
    items.setItem(kItemHeroEquip + 1, kHelm, 1);  // its second record, that of the gems, is no second helm
    items.setItem(5, kHelm, 1);
    // Setting the worn helm also filled the matching gem place, and that record names the same
    // item id.
    EXPECT_EQ(items.findItemByPos(kItemEnchaseEquip + 1)->getItemId(), kHelm);
    // The worn helm and the one in slot 5 make 2; the gem record would make it 3 if it were
    // counted.
    EXPECT_EQ(items.getItemNumberById(kHelm), 2);
    // Slot 5 alone is in the bag, so the worn helm drops out of this count.
    EXPECT_EQ(items.getItemNumberInOnlyInBag(kHelm), 1);

    // Slot 5 held the second helm, so writing a gem there replaces it and the helm count falls
    // from 2 to 1. Two stacks of INT64_MAX would overflow a plain 64-bit sum; the count has to
    // stop at INT_MAX instead of wrapping to a negative number.
    items.setItem(5, kGem, INT64_MAX);
    items.setItem(6, kGem, INT64_MAX);
    EXPECT_EQ(items.getItemNumberById(kHelm), 1);
    EXPECT_EQ(items.getItemNumberById(kGem), INT_MAX);
    // The slot held equipment a moment ago; none of the helm's equipment data may stay with the
    // gem.
    EXPECT_FALSE(items.findItemByPos(5)->m_equipInfo);
    // The number given is the new total for the item, not an amount for one slot: with gems in
    // slots 5 and 6, the count still reads 3.
    items.setItemNumber(kGem, 3);
    EXPECT_EQ(items.getItemNumberById(kGem), 3);

    // Three refusals, each by one bad argument: a position outside the store, an item id without a
    // record, and a negative amount.
    EXPECT_FALSE(items.setItem(INT_MIN, kGem, 1));
    EXPECT_FALSE(items.setItem(5, 7, 1));
    EXPECT_FALSE(items.setItem(5, kGem, -1));
}

TEST_F(ServicesTest, OnlyFragmentPlacesAndPlotsMayLackARecord) {
    items.clear();
    // These places answer with a record marked empty, so callers can read isEmpty without a null
    // check.
    for (int position : {kItemHeroEquip + 406, kItemEnchaseEquip + 1, kNewEquipment + 2, kNewEquipment + 203,
                         kNewEquipStorage + 200}) {
        ASSERT_TRUE(items.findItemByPos(position)) << position;
        EXPECT_TRUE(items.findItemByPos(position)->isEmpty) << position;
    }
    // Elsewhere an unfilled position gives null, as does 0. The fragment place here is one that
    // was not filled, so null tells it apart from a filled one.
    for (int position : {0, kItemHeroEquip + 7, kFairyFragment + 1, 10001})
        EXPECT_FALSE(items.findItemByPos(position)) << position;
    // The record's position counts from the start of its own range: kFairyFragment + 4 comes back
    // as 4.
    EXPECT_EQ(items.setItem(kFairyFragment + 4, 442002, 5)->position, 4);
}

TEST_F(ServicesTest, ADraggedStoneChangesItsPlace) {
    const int from = kNewEquipStorage + 50, to = kNewEquipEnchase + 2;
    items.setItem(from, kStone, 1);
    IconButton *bag = addButton("bag"), *slot = addButton("slot");
    // The button index is the item's position in the store. The test itself never moves the item,
    // so the drop must find both places through the two buttons' indexes.
    bag->SetButtonIndex(from);
    bag->setDragMove(true);
    slot->SetButtonIndex(to);
    // The kind of receiver decides what a drop here does; this one takes stones.
    slot->creatDragReceiver(DRAG_STONE_SLOT);
    EXPECT_TRUE(bag->dropOn(*slot));
    EXPECT_TRUE(items.findItemByPos(from)->isEmpty);
    EXPECT_EQ(items.findItemByPos(to)->getItemId(), kStone);
    // A stone set in equipment no longer counts as one in the bag, though the store still holds
    // it.
    EXPECT_EQ(items.getItemNumberInOnlyInBag(kStone), 0);
}

TEST_F(ServicesTest, ATipShowsWhenDoneAndGoesAtTheNextTouchWhichPassesOn) {
    int taps = 0;
    addButton("beside")->getMenuItem()->setTapHandler([&](MenuItem*) { ++taps; });
    tip.createTip(items.getIconSpriteById(kHelm), {});
    // The returned line is kept so that the next part can be joined to it: "Life" and "+20" then
    // read as the one line "Life+20", each in its own colour.
    TipLine* line = tip.addPart("Life", {}, 18);
    tip.addPart(line, "+20", {0, 255, 0}, 18, true);
    tip.createStarTip();
    // The first number is how many stars there are, the second how many are lit, hence "2 of 5
    // stars" below.
    tip.setStarNum(5, 2);
    // A tip is put together piece by piece, and nothing of it shows until addNodeDone ends the
    // building.
    EXPECT_THAT(client.show(), Not(HasSubstr("Life+20")));
    tip.addNodeDone();
    EXPECT_THAT(client.show(), HasSubstr("Life+20"));
    EXPECT_THAT(tip.lines(), ElementsAre("Life+20", "2 of 5 stars"));
    EXPECT_EQ(tip.colorOf("+20"), (Color3{0, 255, 0}));
    // One touch has to do two things: close the tip and still reach the button beside it. A tip
    // that swallowed the touch would leave taps at 0.
    client.tap("beside");
    EXPECT_EQ(taps, 1);
    EXPECT_FALSE(tip.isOpen());
}

TEST_F(ServicesTest, ButtonsBelongToTheTipJustShown) {
    // Offers a left button with a handler and a right one without. It names no tip, so the buttons
    // go to whichever one was shown by the call just before.
    auto offer = [&] {
        items.setTipLuaHander([&] { items.showItemTipsById(kGem, {}); }, "Use", true, nullptr, "Sell", false);
    };
    // The helm is not put on in this test; it is part of the state that the client starts with.
    items.showItemTipsByPos(kItemHeroEquip + 1, {});
    offer();
    EXPECT_EQ(tip.lines().front(), "Riverwake Helm");
    EXPECT_THAT(client.show(), Not(HasSubstr("tipRight")));
    // The handler shows the gem's tip from within the tap, while the helm's tip is still handling
    // it. The new tip must not inherit the old one's buttons.
    client.tap("tipLeft");
    EXPECT_EQ(tip.lines().front(), "Green Crest");
    EXPECT_THAT(client.show(), Not(HasSubstr("tipLeft")));

    // An unknown id shows no tip, so the offer that follows has nothing to belong to and must not
    // fall back on the gem's tip.
    items.showItemTipsById(7, {});
    offer();
    EXPECT_THAT(client.show(), Not(HasSubstr("tipLeft")));
}

TEST_F(ServicesTest, RemovingAFigureLeavesTheOtherChildren) {
    Node* holder = addButton("holder")->getCurrentNode();
    // Taken before the figure is added, so that the comparison at the end catches both a figure
    // left behind and another child removed with it.
    const auto before = holder->getChildren();
    SpriteFactory::sharedFactory()->ShowElfOnLayerAtPoint(holder, 2001, {});
    EXPECT_THAT(client.show(), HasSubstr("figure 2001"));
    SpriteFactory::sharedFactory()->RemoveElfFromParent(holder);
    EXPECT_EQ(holder->getChildren(), before);
}

TEST_F(ServicesTest, TheHostBuildsRequestsAndKeepsTheAttributesThatItAskedFor) {
    OnlineNetworkManager::sShareInstance()->SendMoveFairyPosReq(100, 1);
    OnlineNetworkManager::sShareInstance()->sendEquipComposeReq(4004, 32001, 1);
    XLogicManager::sharedManager()->reqPlayerAttributes(PB_ATTR_PLAYER_PVP_DUEL_TIMES);
    // The three requests must come out in the order of the calls. The first is compared in full,
    // the others by a number that they must contain.
    EXPECT_THAT(client.takeSent(),
                ElementsAre("CSMoveFairyPosReq from_pos: 100 to_pos: 1", HasSubstr("32001"), HasSubstr("1106")));
    // The reply is a list of key and value pairs; the key decides which field of the user's data
    // takes the 4.
    client.receive("CSAttributesRsp",
                   {{"values", std::vector<Fields>{Fields{{"key", PB_ATTR_PLAYER_PVP_DUEL_TIMES}, {"value", 4}}}}});
    EXPECT_EQ(UserData::GetUserInfo().m_pvpDuelTimesNum, 4);
}

TEST_F(ServicesTest, ABattlesScreensGoAfterTheCallThatLeavesIt) {
    client.open("BattleUILayer");
    // Entered as a world boss level, so that the last check has a flag which leaving must reset.
    LevelManager::sShareInstance()->enter(nullptr, {.worldBoss = true});
    XLogicManager::sharedManager()->LeaveBattle();
    // Leaving only arranges for the screen to close, because the call may come from that very
    // screen; the next tick closes it and opens the game's.
    EXPECT_TRUE(client.isOpen("BattleUILayer"));
    client.tick(0.1);
    EXPECT_FALSE(client.isOpen("BattleUILayer"));
    EXPECT_TRUE(client.isOpen("GameUILayer"));
    EXPECT_FALSE(LevelManager::sShareInstance()->isCurrentWorldBossLevel());
}

TEST_F(ServicesTest, TheHostOpensItsOwnScreens) {
    for (const std::string screen : {"HunterDungeonLayer", "GuildShopLayer", "GuildInstanceListLayer", "GuildListLayer",
                                     "GuildInfoLayer", "TalentLayer", "CardUILayer"}) {
        // Asking a second time has to open the screen again, so the number of log lines must equal
        // the number of requests so far.
        for (int time = 1; time <= 2; ++time) {
            client.call("showUILayerByName", {screen, true});
            EXPECT_EQ(logged("the host opens " + screen), time) << screen;
        }
    }
}
