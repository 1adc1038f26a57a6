// What the stand-in does at a login and at a logout.
#include "host/services/InstanceManager.h"
#include "host/services/LevelManager.h"
#include "host/services/XLogicManager.h"
#include "tests/ClientTest.h"
#include "tests/WholeGame/countAll.h"

namespace {
using testing::HasSubstr;
using SessionTest = SampleGameTest;

TEST_F(SessionTest, TheHudKnowsTheRepliesOfTheLogin) { EXPECT_THAT(client.show("button_fairy"), HasSubstr("(tip)")); }

TEST_F(SessionTest, ALogoutTakesTheHeroOutOfTheArena) {
    // The visit comes before the logout, so the checks after the new login would notice an arena
    // or a map carried over from the earlier session.
    client.visit("BestFighterRemainTimeLayer");
    client.run("logout\nlogin");
    EXPECT_FALSE(InstanceManager::Get()->isInBestFighter());
    EXPECT_EQ(LevelManager::sShareInstance()->getCurMapId(), 0);
    EXPECT_TRUE(client.sees("pvpMain"));
}

TEST_F(SessionTest, ALogoutEndsTheBattle) {
    client.run("logout\ntick 1");
    // The count is taken after a logout and one second, the same end that the battle below comes
    // to, so whatever the battle leaves behind shows as a difference.
    const auto withoutBattle = countAll();
    client.run("login\ncall battle 60\ncall winBattle\nlogout\ntick 1");
    EXPECT_EQ(countAll(), withoutBattle);
    EXPECT_FALSE(LevelManager::sShareInstance()->isCurrentPPVELevel());
    EXPECT_FALSE(XLogicManager::sharedManager()->getIsBattleFinish());
}
}  // namespace
