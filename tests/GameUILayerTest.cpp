/*
 * Exercises the main HUD: its buttons, the handlers that layouts call by name, the special
 * entrances, the best fighter arena and the sale of stamina. Tests act by tapping controls or
 * calling bridge functions, then look at the log, the open screens, the shown text and the
 * messages sent. Hero data and purchase counts are shared state that must be set before the action
 * that reads them. The stamina tests follow the path from the button through the question to the
 * request, including changes that arrive while the question is open.
 */
#include "Script/CommonDefine.h"
#include "Script/GameUILayer.h"
#include "Script/UILayerRouter.h"
#include "host/services/Constants.h"
#include "host/services/Dialogs.h"
#include "host/services/InstanceManager.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/NotificationCenter.h"
#include "host/services/UserData.h"
#include "host/ui/Layout.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {
class HudTest : public ClientTest {
protected:
    // Copies the user data, changes two fields and stores the whole record again, so the other
    // fields keep their values.
    static void setHero(int type, int level) {
        UserInfo hero = UserData::GetUserInfo();
        hero.type = type;
        hero.level = level;
        UserData::SetUserInfo(hero);
    }

    // Returns the lines logged during the call. It remembers a position rather than an iterator,
    // because lines added by the call could invalidate iterators; the log must not be cleared
    // meanwhile.
    template <class Call>
    static std::vector<std::string> logOf(Call call) {
        const auto before = static_cast<long>(Log::lines().size());
        call();
        return {Log::lines().begin() + before, Log::lines().end()};
    }
    template <class T = Control>
    static T* control(const char* name) {
        return RIDUD::UIManager::sharedManager()->getUILayout("MainMenu")->FindChildObjectByName<T>(name);
    }
    // Builds a layout under the given name from a file that exists just for the duration of this
    // call.
    static void buildLayout(const std::string& name, const std::string& controls) {
        const OwnFiles files;
        files.write("layout", controls);
        RIDUD::UIManager::sharedManager()->createUILayoutFromFile("layout", MainMenuLayer::getMainMenuLayer(), name,
                                                                  true);
    }
};
}  // namespace

TEST_F(HudTest, EachButtonHasItsOwnMixOfSoundStopAndOpening) {
    // clicks counts the button sound and stops counts the halts of the hero. The activity button
    // halts the hero silently, and customer service does neither.
    const struct {
        const char* button;
        int clicks, stops;
        const char* screen;
    } cases[] = {{"button_activity", 0, 1, "DailyActivityLayer"},
                 {"mailBtn", 1, 1, "MailUI"},
                 {"button_target", 1, 1, "GrowthTargetLayer"},
                 {"SETTING_BUTTON_CUSTOMSERVICE", 0, 0, "FeedBackLayer"}};
    EXPECT_THAT(client.show(), Not(HasSubstr("specialActivityBtn")));
    for (const auto& one : cases) {
        const auto log = logOf([&] { control<Button>(one.button)->tap(); });
        EXPECT_EQ(std::ranges::count(log, "playEffect 350001"), one.clicks) << one.button;
        EXPECT_EQ(std::ranges::count(log, "StopHeroMove"), one.stops) << one.button;
        EXPECT_TRUE(client.isOpen(one.screen)) << one.button;
    }
}

TEST_F(HudTest, LayoutsCallItsHandlersByName) {
    // The handlers are called through the bridge by name, with the hero's level set first. The
    // arena handler at level 1 gives just the refusal, without sound or halt, and at level 2 goes
    // ahead.
    const struct {
        const char* handler;
        int heroLevel;
        std::vector<std::string> logBegins;
    } cases[] = {
        {"onSkillUpgradeButtonClicked", 30, {"playEffect 350001", "StopHeroMove"}},
        {"onCommunicateButtonClicked", 1, {"message: " + GetLuaLocalization("M_NOT_REACH_SYSTEMLEVEL")}},
        {"onCommunicateButtonClicked", 2, {"playEffect 350001", "StopHeroMove"}},
        {"onfairyringButtonClicked", 30, {"StopHeroMove"}},
        {"onMysteryShopButtonClicked", 30, {"playEffect 350001", "StopHeroMove", "showMagicShop"}},
        {"onExchangeShopButtonClicked",
         30,
         {"playEffect 350001", "StopHeroMove", "the host opens ItemExchangeShopLayer"}},
    };
    for (const auto& one : cases) {
        setHero(1, one.heroLevel);
        auto log = logOf([&] { bridge::call(one.handler); });
        // If fewer lines were logged than expected, this fills the rest with empty texts, and the
        // comparison still fails.
        log.resize(one.logBegins.size());  // what follows is the screen's
        EXPECT_EQ(log, one.logBegins) << one.handler;
    }
    EXPECT_TRUE(client.isOpen("ItemExchangeShopLayer"));
    EXPECT_THAT(logOf([] { bridge::call("onGardenButton"); }), testing::IsEmpty());
}

TEST_F(HudTest, TheArenaOpensFromTheSecondLevel) {
    // Level 1 comes first: once level 2 has opened the screen, its absence could no longer be
    // checked.
    for (int level : {1, 2}) {
        setHero(1, level);
        bridge::call("onCommunicateButtonClicked");
        EXPECT_EQ(client.isOpen("PvAILayer"), level == 2);
    }
}

TEST_F(HudTest, SpecialEntrancesTakeTheirButtonsAwayAndGiveThemBack) {
    // The whole shown text is kept, so giving the buttons back has to restore exactly the same
    // HUD, not just the three names checked below.
    const std::string before = client.show();
    EXPECT_EQ(bridge::call("HideSpecialEntranceBtn"), Value(true));
    for (const char* hidden : {"button_activity:", "olreward_time:", "FacebookBtn:"})
        EXPECT_THAT(client.show(), Not(HasSubstr(hidden)));
    EXPECT_THAT(client.show(), HasSubstr("mailBtn:"));
    EXPECT_EQ(bridge::call("ShowSpecialEntranceBtn"), Value(true));
    EXPECT_EQ(client.show(), before);
}

TEST_F(HudTest, WhatNeedsTheHudAnswersFalseWithoutItAndWorksOnTheNextOne) {
    client.logout();
    // The argument matters to ShowBestFighterRankListBtn, which takes a flag; the others are
    // passed it too.
    for (const char* function : {"HideSpecialEntranceBtn", "ShowSpecialEntranceBtn", "ShowWBSettingButton",
                                 "ShowBestFighterRankListBtn", "onfairyringButtonClicked"})
        EXPECT_EQ(bridge::call(function, true), Value(false)) << function;
    // Running the module without a HUD has to succeed, and the HUD built by the next login must
    // still get working buttons.
    bridge::runModule("Script/GameUILayer");  // no HUD to bind yet
    client.login();
    EXPECT_EQ(bridge::call("ShowWBSettingButton"), Value(true));
    client.tap("staminaBt");
    EXPECT_EQ(Dialog::open().size(), 1u);
}

TEST_F(HudTest, TheBestFighterArenaShowsItsMatchButtonWhileItIsOpen) {
    const std::string outside = client.show();
    EXPECT_FALSE(client.sees("matchBtn") || client.sees("cancelMatchBtn"));
    // Outside the arena the call reports success but leaves the HUD untouched.
    EXPECT_TRUE(ShowBestFighterRankListBtn(true));
    EXPECT_EQ(client.show(), outside);

    InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_BESTFIGHTER);
    // Puts three controls into states that the calls below must deal with: the match button
    // disabled, the match background visible and the ranking button hidden.
    control<Button>("matchBtn")->setEnabled(false);
    control("matchBG")->setVisible(true);
    control("button_ranklist")->setVisible(false);
    // Closed: the match button goes, the ranking button returns and the "unopen" text appears, but
    // the match background is left as it was.
    EXPECT_TRUE(ShowBestFighterRankListBtn(false));
    EXPECT_THAT(client.show(), Not(HasSubstr("matchBtn:")));
    EXPECT_THAT(client.show(), HasSubstr("matchBG:"));
    EXPECT_THAT(client.show(), HasSubstr("button_ranklist:"));
    EXPECT_THAT(client.show(), HasSubstr("unopenText:"));
    EXPECT_THAT(client.show(), Not(HasSubstr("timeText:")));

    EXPECT_TRUE(ShowBestFighterRankListBtn(true));  // the server opened it, whatever the calendar says
    // The text carries no "disabled", so opening the arena has also enabled the button again and
    // not merely shown it.
    EXPECT_EQ(client.textOf("matchBtn"), "button \"Find a Match\"");
    EXPECT_THAT(client.show(), Not(HasSubstr("matchBG:")));
    EXPECT_THAT(client.show(), Not(HasSubstr("unopenText:")));
    EXPECT_TRUE(client.isOpen("BestFighterRemainTimeLayer"));

    // An interval that ends 60 seconds from now is still running, so the match button stays even
    // though the next call passes false.
    client.run("receive CSGetSpecActivityTimeRsp interval { id: 6250 ac_time { end_time: ${now+60} } }");
    EXPECT_TRUE(ShowBestFighterRankListBtn(false));
    EXPECT_THAT(client.show(), HasSubstr("matchBtn:"));
}

TEST_F(HudTest, ReportsAnEntranceButtonThatTheLayoutLacksAndStopsThere) {
    // Set beforehand, because the steps below log an error on purpose.
    expectsErrors = true;
    // An empty MainMenu lacks all the entrance buttons. The module is run again so that it looks
    // for them there, and the call then answers false.
    buildLayout("MainMenu", "");
    bridge::runModule("Script/GameUILayer");
    EXPECT_EQ(bridge::call("ShowWBSettingButton"), Value(false));
    EXPECT_EQ(logged("error: can't find button_bossCombatSetting in MainMenu"), 1);
}

TEST_F(HudTest, KeepsWhatTheHostTellsAboutAccounts) {
    EXPECT_EQ(AccountFlag(), std::nullopt);
    // Names are appended in the order they come, duplicates included, and both the list and the
    // flag survive the logout.
    for (const char* name : {"mira", "mira", "aldric"}) bridge::call("Get_All_QORAccount", name);
    bridge::call("JudgeAccount", 1);
    client.logout();
    EXPECT_THAT(QorAccountNumber(), ElementsAre("mira", "mira", "aldric"));
    EXPECT_EQ(AccountFlag(), 1);
}

TEST_F(HudTest, PassesTutorialEventsOn) {
    EXPECT_THAT(logOf([] { bridge::call("OnTutorialMenuEvent", "bag"); }),
                ElementsAre("message: tutorial event bag", "tutorial event bag"));
}

TEST_F(HudTest, BringsTheTipAfterADeath) {
    // The request needs all three: the return to town noted, a fighter without hit points, and
    // then the event that ends the transition.
    bridge::call("DeathTipSystem_SetBackToTown");
    UserData::Get()->setFighter({.uid = {}, .name = {}, .currentHp = 0});
    client.event(GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER);
    EXPECT_EQ(client.sentCount("CSPlayerMayImproveReq"), 1);
}

// ---- stamina

TEST_F(HudTest, SellsStaminaForDiamonds) {
    client.tap("staminaBt");
    ASSERT_EQ(Dialog::open().size(), 1u);
    EXPECT_EQ(Dialog::open().back().text, "60" + GetLuaLocalization("M_BUY_ACTION") + " 20 Gems");
    client.tap("no");
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 0);
    client.tap("staminaBt");
    client.tap("yes");
    // takeSent returns everything sent since the start, so this also shows that "no" sent nothing
    // and that one purchase makes one request.
    EXPECT_EQ(client.takeSent(), std::vector<std::string>{"CSEquipmentComposeReq exchange_item_id: 2700"});
}

TEST_F(HudTest, StaminaGetsDearerAndEndsAfterTwentyPurchases) {
    UserInfo hero = UserData::GetUserInfo();
    hero.m_vip = 5;  // eight purchases
    UserData::SetUserInfo(hero);
    const std::string tip = GetLuaLocalization("M_VIP_BUY_PHYSICAL");
    // The tip tells how many of the eight purchases are left: after 7 made it is 8 - 7 = 1 in
    // green, after 8 it is 0 in red, and after 19 it is 8 - 19 = -11, still red. Running out
    // doesn't close the sale; the question keeps coming at a higher price until 20 purchases are
    // made.
    const struct {
        int made;
        std::string tip;
        Color3 color;
        const char* price;
    } cases[] = {{7, tip + "1", {0, 255, 0}, " 80 Gems"},
                 {8, tip + "0", {255, 0, 0}, " 100 Gems"},
                 {19, tip + "-11", {255, 0, 0}, " 250 Gems"}};
    for (const auto& one : cases) {
        bridge::call("RefreshPowerBuyCount", one.made);
        client.tap("staminaBt");
        // This reference is good until the tap on "no" below closes the dialog.
        const Dialog& box = Dialog::open().back();
        EXPECT_THAT(box.text, HasSubstr(one.price)) << one.made;
        EXPECT_EQ(box.tip, one.tip);
        EXPECT_EQ(box.tipColor, one.color) << one.made;
        client.tap("no");
    }
    bridge::call("RefreshPowerBuyCount", 20);
    client.tap("staminaBt");
    EXPECT_TRUE(Dialog::open().empty());
}

TEST_F(HudTest, StaminaIsBoughtOnlyAtThePriceThatTheQuestionNamed) {
    // The question was asked at 0 purchases and named 20 Gems. The count is 3 when "yes" comes, so
    // nothing is sent and a new question names 40 Gems; agreeing to that one requests item 2700 +
    // 3 = 2703.
    client.run("tap staminaBt\ncall RefreshPowerBuyCount 3\ntap yes");  // another device bought meanwhile
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 0);
    ASSERT_THAT(client.show(), HasSubstr(" 40 Gems"));
    client.tap("yes");
    EXPECT_THAT(client.takeSent(), ElementsAre("CSEquipmentComposeReq exchange_item_id: 2703"));

    // At 20 there is no price left to ask, so "yes" ends the sale without a request or a new
    // question.
    client.run("tap staminaBt\ncall RefreshPowerBuyCount 20\ntap yes");
    EXPECT_TRUE(Dialog::open().empty());
    EXPECT_EQ(client.sentCount("CSEquipmentComposeReq"), 0);
}

TEST(StaminaTest, IsNotSoldFromADamagedRow) {
    OwnFiles files;
    const std::string header =
        "id\tFromItems\tToItems\tType\tType1\tLevel\tRestriction\tLifelong_Restriction\tVip_Look\tVip_Exercise\n";
    // In turn: no row at all, goods without an amount, a price without an item id, and a price
    // that isn't an item/amount pair. Any of these must keep the question from opening.
    for (const char* row : {"", "2700\t416002/20\t416000", "2700\t/20\t416000/60", "2700\t0\t416000/60"}) {
        files.writeTable("ExchangeItem", header + row, "ExchangeItems/goods");
        // The table is rewritten and a new client started for each row, so the damaged text is
        // really read, and the log count of 1 belongs to that row alone.
        Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
        client.login();
        client.tap("staminaBt");
        EXPECT_TRUE(Dialog::open().empty()) << row;
        EXPECT_EQ(std::ranges::count(Log::lines(), "can't find stamina exchange"), 1) << row;
    }
}
