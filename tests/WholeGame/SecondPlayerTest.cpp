// What a session leaves to the next: of its player's data, and of handlers, observers, timers and layouts.
#include <set>

#include "Script/Common/Screen.h"
#include "Script/UILayerRouter.h"
#include "client/ScreenTree.h"
#include "host/services/Dialogs.h"
#include "host/services/ScreenStack.h"
#include "tests/ClientTest.h"
#include "tests/WholeGame/countAll.h"

namespace {
// Where the second player gets something of the first. The logout keeps these data on purpose: the replies and pushes
// that follow a login replace them, unless the line says otherwise.
const std::set<std::string> kOutlastsALogout{
    // The elves, their exploration and the one that follows the hero.
    "SpriteElfPanel", "ElfExploerLayer.CreateLayer", "GetHeroFightElfID", "IsGetElfListMessageOver",
    // The server's word on automatic fighting.
    "GetAutoFightState",
    // The state of the first recharge, and the step of the online gifts.
    "FirstPayRewardLayer", "getFirstPayAwardId", "getFirstPayStatus", "onOnlineRewardButtonClicked",
    // Which lotteries run: the same for all players.
    "ringMain", "lotteryFairyUI",
    // The tower's floors, and the hero dungeons that are cleared.
    "AresPagodaLayer", "HeroInstanceListLayer",
    // The points of the best-fighter arena, and the matches left as its overlay showed them last.
    "BestFighterPointShopLayer", "BestFighterRemainTimeLayer",
    // The count of training drugs, as the host pushed it last.
    "FairyTrainLayer",
    // The invitation code and its counts.
    "InviteFriendTW",
    // The badges.
    "NewEquipmentLayer",
    // The skills, and the list of the talents; the progress in those is cleared.
    "SkillLayer", "SkillUpgradeLayer", "NewTalentLayer"};

// Beside the screens that open by their tags.
constexpr const char* kOpeners[] = {
    "onMailButtonClicked",        "onDailyGoalsButtonClicked",   "onOnlineRewardButtonClicked",
    "onOperationButtonClicked",   "onDailyReWardButton",         "onVipSetting",
    "DailyTaskLayer.CreateLayer", "ElfExploerLayer.CreateLayer", "openManorUI"};

constexpr const char* kGetters[] = {
    "G_GetFairyIdByPos 1",     "G_GetSelectSingleFairyPos", "G_hasNewFairy",
    "GetAutoFightState",       "GetHeroFightElfID",         "GetItemExchangeRemainTime 251",
    "GetNextUnderInstanceId",  "GetRefreshCardCount",       "GetSoulStoneCount",
    "IsGetElfListMessageOver", "IsLoadAutoAppear",          "getDailyTaskComplteNums",
    "getFirstPayAwardId",      "getFirstPayStatus",         "getNewEquipIdByIndex 1",
    "getNewSkillId",           "getNowPowerBuyCount",       "getPreOpenLayerName"};

using Sights = std::map<std::string, std::string>;  // by the name of the HUD's control, the getter or the screen

std::vector<std::string> routedScreens() {
    std::vector<std::string> names;
#define SCREEN(name, tag) \
    if (isRouted(tag)) names.push_back(#name);
    UI_TAGS(SCREEN)
#undef SCREEN
    return names;
}

// The screens and the dialogs, without the HUD behind them.
std::string lookAndClose(Client& client) {
    client.tick(0.3);  // some fill their lists a moment later
    const auto hud = {UITagTable::GameUILayer, UITagTable::ChatToolbar};
    for (int tag : hud) HideOneLayerByTag(tag);
    const std::string sight = client.show();
    for (int tag : hud) ShowOneLayerByTag(tag);
    for (const std::string& screen : ScreenKeeper::names())
        if (ScreenKeeper::find(screen)) client.hostRemoves(screen);
    Dialog::closeAll();
    HideWaitingLayer();
    return sight;
}

Sights lookAround(Client& client) {
    Sights sights;
    for (const Seen& seen : seenNodes())
        if (seen.control() && !seen.row) sights[seen.name] = seen.describe();
    for (const std::string getter : kGetters) sights[getter] = client.run("call " + getter);
    for (const std::string& screen : routedScreens()) {
        showUILayerByName(screen, true);
        sights[screen] = lookAndClose(client);
    }
    for (const char* opener : kOpeners) {
        client.call(opener);
        sights[opener] = lookAndClose(client);
    }
    return sights;
}

// The server tells this player nothing, so whatever the logic knows beyond a fresh run is left over.
Sights sightsOfANewcomer(Client& client) {
    constexpr int64_t kTenMinutesIntoTheRun = 1781698800;  // the clocks on the screens must agree
    setTimeSeconds(kTenMinutesIntoTheRun);
    client.run("replies off\nlogin 100777\nhero name Brenna");
    return lookAround(client);
}

TEST(SecondPlayerTest, SeesNothingOfTheFirstButWhatOutlastsALogout) {
    Sights fresh = [] {
        Client client;
        return sightsOfANewcomer(client);
    }();
    Client client;
    client.run("replies on\nplay tour\nlogin");
    lookAround(client);
    client.logout();
    Sights second = sightsOfANewcomer(client);
    for (const std::string& name : kOutlastsALogout) {
        EXPECT_NE(second[name], fresh[name]) << name << " no longer outlasts a logout";
        second[name] = fresh[name];
    }
    for (const auto& [name, sight] : second) EXPECT_EQ(sight, fresh[name]) << name;
    EXPECT_EQ(second.size(), fresh.size());
}

TEST(SecondPlayerTest, HasNoExpeditionsOfTheFirstAtTheLevelThatOpensThem) {
    Client client;
    client.run("replies on\nlogin\nhero level 50");
    ASSERT_EQ(client.call("G_hasOpendExpedition").at(0), Value(true));
    client.run("logout\nreplies off\nlogin 100777\nhero level 50");
    EXPECT_EQ(client.call("G_hasOpendExpedition").at(0), Value(false));
}

TEST(SecondPlayerTest, TwentyToursLeaveNoMoreBehindThanOne) {
    Client client;
    client.replies(true);
    const auto tour = [&client] {
        client.run("play tour\ntick 1");
        return countAll();
    };
    const auto first = tour();
    EXPECT_THAT(Log::lines(), testing::Each(testing::Not(testing::StartsWith("the server has no sample reply"))));
    for (int round = 2; round <= 20; ++round) ASSERT_EQ(tour(), first) << "after round " << round;
}
}  // namespace
