/*
 * Checks the tip a fallen hero gets on returning to town. One entry sets a mark, and the next
 * arrival in town uses it up: with no health left and on an ordinary map, a request goes out. The
 * reply names an improvement, which opens a dialog whose yes may lead to a screen. The tests take
 * this path in pieces, and at last in one go from a real battle.
 */
#include "Script/GameConfig/Localization.h"
#include "host/services/Constants.h"
#include "host/services/Dialogs.h"
#include "host/services/InstanceManager.h"
#include "host/services/LevelManager.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

class DeathTipTest : public ClientTest {
protected:
    // How many requests the entry leads to.
    int enterTown(int hp, int mapId = 1) {
        // Forgets earlier requests, so that the count belongs to this entry. Health and map have
        // to be set before the event, since the decision falls when it fires.
        client.takeSent();
        UserData::Get()->setFighter({.uid = {}, .name = {}, .currentHp = hp, .totalHp = 100});
        LevelManager::sShareInstance()->setCurMapId(mapId);
        client.event(GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER);
        return client.sentCount("CSPlayerMayImproveReq");
    }
};

TEST_F(DeathTipTest, OnlyADeadHeroWhoComesBackToTownAsksAndOnlyOnce) {
    // No mark has been set yet, so even a dead hero asks for nothing.
    EXPECT_EQ(enterTown(0), 0);
    const struct {
        int hp, mapId, requests;
    } cases[] = {
        {0, 1, 1},
        {50, 1, 0},
        {0, InstanceManager::Get()->getSpecialEnteranceMapId(ENTERANCE_WORLDBOSS), 0},
        {0, InstanceManager::Get()->getSpecialEnteranceMapId(ENTERANCE_BESTFIGHTER), 0},
    };
    for (const auto& [hp, mapId, requests] : cases) {
        bridge::call("DeathTipSystem_SetBackToTown");
        EXPECT_EQ(enterTown(hp, mapId), requests) << hp << " on map " << mapId;
        // The mark is used up even when no request came of it: after 50 health on map 1, a dead
        // entry right afterwards still sends nothing.
        EXPECT_EQ(enterTown(0), 0) << "the mark stayed after " << hp << " on map " << mapId;
    }
}

TEST_F(DeathTipTest, TheTipLeadsToItsOwnImprovement) {
    for (int death = 0; death < 2; ++death) {
        bridge::call("DeathTipSystem_SetBackToTown");
        enterTown(0);
    }
    // Item 9 has no tip, so the reply is refused and opens no dialog.
    EXPECT_FALSE(client.receive("CSPlayerMayImproveRsp", {{"imp_item", 9}}));
    EXPECT_TRUE(Dialog::open().empty());

    EXPECT_TRUE(client.receive("CSPlayerMayImproveRsp", {{"imp_item", 7}}));
    EXPECT_TRUE(client.receive("CSPlayerMayImproveRsp", {{"imp_item", 2}}));
    ASSERT_EQ(Dialog::open().size(), 2u);  // one for each reply, although there were two requests
    EXPECT_EQ(Dialog::open().back().text, GetLuaLocalization("M_DEAD_TEXT_2"));
    client.tap("yes");  // the skill tip only advises
    EXPECT_FALSE(client.isOpen("BackPackLayer"));
    // The later dialog lay on top and went first; this yes answers the earlier tip for item 7.
    client.tap("yes");
    EXPECT_TRUE(client.isOpen("BackPackLayer"));

    client.receive("CSPlayerMayImproveRsp", {{"imp_item", 1}});
    client.tap("yes");
    EXPECT_EQ(logged("ShowElfPanelWithBackPackLayer"), 1);
}

TEST_F(DeathTipTest, AHeroWhoFellInBattleGetsATipBackInTown) {
    // The surviving hero comes first, because the record is not cleared between rounds and has to
    // be still at zero for him.
    for (int percent : {60, 0}) {
        client.call("battle", {percent});
        client.tick(2);
        client.tap("BattleUI/backToTown");
        EXPECT_FALSE(client.isOpen("BattleUILayer"));
        EXPECT_EQ(client.sentCount("CSPlayerMayImproveReq"), percent == 0);
    }
}
