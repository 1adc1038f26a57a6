/*
 * Opens the bag, changes the hero's record and sends attribute events to see which rows of the
 * list follow. It also takes the bag or its layout away in turn and counts observers, since one
 * left behind would still be called for a list that is gone.
 */
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;
using testing::StartsWith;

class BackPackTest : public ClientTest {
protected:
    // Changes the record without an event, so the list keeps its old value until the test sends
    // one.
    void setDodge(int dodge) {
        UserInfo hero = UserData::GetUserInfo();
        hero.effectiveness = 9000;
        hero.dodge = dodge;
        UserData::SetUserInfo(hero);
    }
    std::vector<std::string> dodgeRow() const { return client.textsIn("attributeList[9]"); }
    void openBag() {
        client.open("BackPackLayer");
        bridge::call("InitBackPack");
        // Shown twice on purpose: the second call must not append the 16 rows again.
        bridge::call("showUserAttributes");
        bridge::call("showUserAttributes");
    }
};

TEST_F(BackPackTest, ListsTheAttributesOnceAndFollowsTheirEvents) {
    setDodge(120);
    openBag();
    EXPECT_EQ(client.textOf("attributeList"), "list of 16");
    EXPECT_THAT(client.textsIn("attributeList[0]"), ElementsAre("Combat Power", "9000", testing::_));
    EXPECT_EQ(dodgeRow().at(1), "120");

    setDodge(135);
    // Each event refreshes its own attribute, so these two must leave the dodge row at 120.
    client.event(GM_ATTR_SPEED_UPDATE);
    client.event(GM_ATTR_COIN_UPDATE);
    EXPECT_EQ(dodgeRow().at(1), "120");
    client.event(GM_ATTR_DODGE_UPDATE);
    EXPECT_THAT(dodgeRow(), ElementsAre("Dodge", "135", StartsWith("Raises")));
}

// The host may take the whole bag away or its layout alone.
TEST_F(BackPackTest, EachBagGetsItsOwnListAndLeavesNothingBehind) {
    auto* layouts = RIDUD::UIManager::sharedManager();
    const int observers = NotificationCenter::defaultCenter()->observerCount();
    for (bool whole : {true, false, true}) {
        setDodge(whole ? 1 : 2);
        openBag();
        EXPECT_EQ(dodgeRow().at(1), whole ? "1" : "2");
        // Here the event arrives while the bag exists without its layout, and the handler must
        // cope with that.
        if (!whole) layouts->removeUILayout("BackPack");
        client.event(GM_ATTR_DODGE_UPDATE);
        client.hostRemoves("BackPackLayer");
        client.event(GM_ATTR_DODGE_UPDATE);
        EXPECT_EQ(NotificationCenter::defaultCenter()->observerCount(), observers);
    }
}
