/*
 * Checks the profile screen against a hero record that each test fills in before opening it. The
 * labels are read back as text, and time is moved on by ticks of the client. Two kinds of value
 * behave differently: the countdowns follow the record while the screen is open, whereas the name
 * keeps what it was at the opening. The later tests tap the buttons and look at where they lead.
 */
#include <set>

#include "Script/GameConfig/Localization.h"
#include "host/services/GameApi.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

namespace {
class UserInfoTest : public ClientTest {
protected:
    UserInfoTest() {
        hero.type = 1;
        hero.level = 30;
    }
    // The record is stored first, because the screen reads it while it opens. A later change to
    // hero reaches the user data only through another SetUserInfo.
    void open() {
        UserData::SetUserInfo(hero);
        client.open("UserInfoUILayer");
    }
    std::string text(const std::string& label) const {
        const std::string line = client.textOf(label);  // label "..."
        // The 7 skips the word label, the space and the opening quote, and the 8 also drops the
        // closing quote.
        return line.substr(7, line.size() - 8);
    }
    static Control* control(const std::string& name) {
        return RIDUD::UIManager::sharedManager()->getUILayout("UserInfoLayout")->FindChildObjectByName(name);
    }
    UserInfo hero;
};
}  // namespace

TEST_F(UserInfoTest, CountsDownToStaminaAndBonusRewards) {
    // The stamina cap is 100 plus the level, so 130 here, and a point takes 360 seconds. In the
    // first case 200 seconds have passed: the next point is 160 seconds away, and the other four
    // make it 160 + 4 * 360 = 1600, or 26:40. A reward point takes an hour, so none held and 1200
    // seconds to go give 4:20:00 for all five. Overdue times show as zero, and 7 points, above the
    // cap of 5, count as none.
    const struct {
        int stamina, since, points, until;
        const char *staminaText, *nextStamina, *allStamina, *pointsText, *nextPoint, *allPoints;
    } cases[] = {
        {125, 200, 5, 900, "125/130", "00: 02: 40", "00: 26: 40", "5/5", "00: 00: 00", "00: 00: 00"},
        {130, 200, 0, 1200, "130/130", "00: 02: 40", "00: 00: 00", "0/5", "00: 20: 00", "04: 20: 00"},
        {129, 400, 4, -5, "129/130", "00: 00: 00", "00: 00: 00", "4/5", "00: 00: 00", "00: 00: 00"},
        {0, 0, 7, 900, "0/130", "00: 06: 00", "13: 00: 00", "0/5", "00: 00: 00", "00: 00: 00"},
    };
    open();
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.staminaText);
        hero.m_stamina = expected.stamina;
        hero.m_multi_reward = expected.points;
        UserData::SetUserInfo(hero);
        // Both times are set one second early, and the tick below brings them to the values of the
        // case.
        GameApi::setRestoreTimes(expected.since - 1, expected.until + 1);
        client.tick(1);
        EXPECT_EQ(text("staminaNumLabel"), expected.staminaText);
        EXPECT_EQ(text("timeNumLabel"), expected.nextStamina);
        EXPECT_EQ(text("allTimeNumLabel"), expected.allStamina);
        EXPECT_EQ(text("multiRewardTimesPerTips"), expected.pointsText);
        EXPECT_EQ(text("multiRewardRecoveryTimesLb"), expected.nextPoint);
        EXPECT_EQ(text("multiRewardRecoveryFullTimesLb"), expected.allPoints);
        // As many icons must be lit as the label counts, which is none for the 7 points.
        int icons = 0;
        for (int icon = 1; icon <= 5; ++icon)
            icons += control("roleInfoTimesIcon_" + std::to_string(icon))->isVisible();
        EXPECT_EQ(std::to_string(icons) + "/5", expected.pointsText);
    }
}

TEST_F(UserInfoTest, TheCapsAndTheirTimesBearAnyRecord) {
    // The cap is 2147483647 + 100, which no longer fits 32 bits. The 2147483740 missing points at
    // ten an hour take 214748374 hours. From INT32_MIN up to 5 reward points there are 2147483653
    // to go, at an hour each.
    hero.level = INT32_MAX;
    hero.m_stamina = 7;
    hero.m_multi_reward = INT32_MIN;
    GameApi::setRestoreTimes(0, 3600);
    open();
    EXPECT_EQ(text("staminaNumLabel"), "7/2147483747");
    EXPECT_EQ(text("allTimeNumLabel"), "214748374: 00: 00");
    EXPECT_EQ(text("multiRewardRecoveryFullTimesLb"), "2147483653: 00: 00");
}

TEST_F(UserInfoTest, ShowsTheHeroAsHeWasAtTheOpening) {
    hero.szName = "Mira";
    hero.type = 8;
    hero.exp = 1200;
    hero.nextExp = 5000;
    hero.m_vip = 3;
    hero.m_gold = 1234567;
    open();
    // Only the name differs in the second record, and the label must still show the first one
    // after a tick.
    hero.szName = "Other";
    UserData::SetUserInfo(hero);
    client.tick(1);
    EXPECT_EQ(text("userNameLabel"), "Mira");
    EXPECT_EQ(text("expLabel"), "1200/5000");
    EXPECT_EQ(text("coinLabel"), "1,234,567");
    EXPECT_EQ(client.textOf("VipPic"), "picture map_ui_FRAME_ICON_HEADVIP3");
    EXPECT_EQ(client.textOf("HeadIcon"), "picture map_ui_system_icon_FRAME_ICON_BAG_KNIGHTWOMAN");
    EXPECT_EQ(client.textOf("pngFrame"), "picture UI/ui_role_picture8.png");
}

TEST_F(UserInfoTest, CountsHeldSlotsWhetherOrNotTheyAreOpenYet) {
    // The level sets the second number: 1 slot at level 1, 2 at 4, 3 at 13 and 4 at 60. In the
    // last case five positions are held but 4 are shown, so the count stays within the slots.
    const struct {
        int level;
        std::set<int> held;
        const char* shown;
    } cases[] = {{1, {1}, "1/1"}, {13, {}, "0/3"}, {4, {1, 21}, "2/2"}, {60, {1, 2, 20, 21, 50}, "4/4"}};
    for (const auto& [level, held, shown] : cases) {
        hero.level = level;
        std::vector<Fields> roster;
        for (int pos : held) roster.push_back(wireFairy({.pos = pos}));
        receiveRoster(client, roster);
        open();
        EXPECT_EQ(text("fairyNumLabel"), shown) << "level " << level;
        client.tap("closeBt");
    }
}

TEST_F(UserInfoTest, MarksTheClassChangeWhenTheHeroCanMakeIt) {
    // Both conditions matter: class 6 is marked at level 47 but not at 46, and class 7 is not
    // marked even at 80.
    const struct {
        int level, type;
        bool marked;
    } cases[] = {{47, 6, true}, {46, 6, false}, {80, 7, false}};
    for (const auto& [level, type, marked] : cases) {
        hero.level = level;
        hero.type = type;
        open();
        EXPECT_EQ(client.textOf("transferBt").ends_with("(tip)"), marked) << level << " " << type;
        client.tap("closeBt");
    }
}

TEST_F(UserInfoTest, EveryWayOnClosesTheProfile) {
    const struct {
        const char *button, *leadsTo;
    } ways[] = {{"bagBt", "BackPackLayer"},
                {"mapBt", "CityListLayer"},
                {"GiftCodeBt", "ExchangeCodeUI"},
                {"changeBt", "ChangeNameLayer"},
                {"transferBt", nullptr}};
    // The rename button needs one of this item. Without it the profile stays open, as the next
    // test shows.
    ItemManager::Get()->setItemNumber(416027, 1);
    for (const auto& [button, leadsTo] : ways) {
        open();
        client.tap(button);
        EXPECT_FALSE(client.isOpen("UserInfoUILayer")) << button;
        // The class change opens no screen at once, so it is checked by its request after the
        // loop.
        if (leadsTo) {
            EXPECT_TRUE(client.isOpen(leadsTo)) << button;
        }
    }
    EXPECT_EQ(logged("openCityList"), 1);
    EXPECT_EQ(client.sentCount("CSExchangeVocationInfoReq"), 1);
}

TEST_F(UserInfoTest, WithoutARenameCardTheProfileSaysSoAndStays) {
    ItemManager::Get()->setItemNumber(416027, 0);
    open();
    client.tap("changeBt");
    EXPECT_EQ(logged("message: " + GetLuaLocalization("M_CHANGENAME_ERROR1")), 1);
    EXPECT_TRUE(client.isOpen("UserInfoUILayer"));
    EXPECT_FALSE(client.isOpen("ChangeNameLayer"));
}
