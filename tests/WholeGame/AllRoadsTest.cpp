// Follows every road from a fresh login: the HUD's buttons, their pop-up menus, the automatic screens and the links in
// the tables. A new button or a new row is followed without a line here, or fails until it has one.
#include <set>

#include "Script/GameConfig/DailyPlayTables.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/InterfaceTables.h"
#include "Script/GameConfig/PopUpMenuData.h"
#include "Script/GameConfig/ShopTables.h"
#include "Script/UILayerRouter.h"
#include "client/ScreenTree.h"
#include "host/services/Constants.h"
#include "host/services/NotificationCenter.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"

namespace {
// A destination is a screen, a line that the host logs for what it does itself, or this.
const std::string kNowhere = "nowhere";

std::string entrance(int kind) { return "onEnterSpecialEntrance " + std::to_string(kind); }

const std::map<std::string, std::string> kHudButtons{
    {"button_onlinereward", "OnlineRewardLayer"},
    {"button_activity", "DailyActivityLayer"},
    {"button_friendship", "NearByFriendUILayer"},
    {"button_dailyGoals", "DailyGoalsLayer"},
    {"button_setting", "GameSetting"},
    {"staminaBt", "dialog: 60 Stamina will cost 20 Gems"},
    {"operationBtn", "operationUI"},
    {"specialActivityBtn", "operationUI"},
    {"mailBtn", "MailUI"},
    {"FunctionPreviewBtn", "FunctionPreviewLayer_Lua"},
    {"button_ranklist", "BestFighterRankListLayer"},
    {"button_target", "GrowthTargetLayer"},
    {"SETTING_BUTTON_CUSTOMSERVICE", "FeedBackLayer"},
    {"FacebookBtn", "InviteFriendTW"},
    {"buyDiamond", "buyDiamondUI"},
    {"button_7day", "SevenDaysLayer"},
    {"button_firstpay", "FirstPayRewardLayer"},
    {"dailyRewardBtn", "DailyReward"},
    {"treasureBtn", "dervoBaoZhang"},
    {"mysteryShopBtn", "showMagicShop"},
    {"newsBtn", "Notice1"},
    {"noticeBoardBtn", "Notice2"},
    {"chatBt", "ChatUILayer"},
    {"chatBt2", "ChatUILayer"},
    {"trainButton", "CCSpriteElfStrengthenLayer"},
    {"button_dailytask", kNowhere},  // its handler is empty on purpose: only the host opens the daily tasks
    {"button_garden", kNowhere},     // likewise the garden
};

// The links that don't open the screen of their own name.
const std::map<std::string, std::string> kOtherLinks{
    {"NormalFBTranspoint", "the hero walks to the normal dungeons"},
    {"EliteFBTranspoint", "the hero walks to the elite dungeons"},
    {"SpriteElfStrengthenPanel", "ShowElfPanelWithBackPackLayer"},
    {"EnterUnderCity", entrance(ENTERANCE_UNDERGROUND)},
    {"UnderGround", entrance(ENTERANCE_UNDERGROUND)},
    {"enterance_bestfighter", entrance(ENTERANCE_BESTFIGHTER)},
    {"MonsterInvadeLayer", entrance(ENTERANCE_MONSTERINVADE)},
    {"CityDefend", "CityDefendRoomListLayer"},
    {"Guild", "GuildListLayer"},     // for a hero without a guild
    {"SkillSelectLayer", kNowhere},  // the tip only advises
    {"lotteryUIPanel", kNowhere},    // the name of the lottery's layout, not of its screen
    {"EscortLayer", kNowhere},       // these two features are the host's, and have no tag in the registry
    {"TransferLayer", kNowhere},
};

// These open by their tags, but show and act on what their opener has set beforehand. A link or a menu sets nothing.
constexpr int kNeedAPreset[] = {
    // A piece of equipment, or a badge.
    UITagTable::EquipUpgradeLayer, UITagTable::EquipStarUpgradeLayer, UITagTable::EquipBreakLayer,
    UITagTable::NewEquipEvolveLayer,
    // A companion.
    UITagTable::FairyInfoLayer, UITagTable::FairyLevelUpLayer, UITagTable::FairyTrainLayer,
    UITagTable::FairyAdvanceLayer, UITagTable::FairyContactInfoLayer, UITagTable::FairyExchangeContactLayer,
    // An expedition.
    UITagTable::FairyExpeditionPreopenLayer, UITagTable::FairyExpeditionCountDownLayer,
    UITagTable::FairyExpeditionRewardLayer,
    // Another player, or a room.
    UITagTable::OtherPlayerEquipLayer, UITagTable::ChatPlayerOption, UITagTable::CityDefendRoomLayer,
    // The result of a battle.
    UITagTable::AresPagodaWinLayer, UITagTable::HeroInstanceWinLayer, UITagTable::CoinBossWinLayer,
    UITagTable::WorldBossFailLayer, UITagTable::WorldBossOverLayer, UITagTable::BestFighterOverRewardLayer,
    UITagTable::BestFighterMatchEmptyLayer, UITagTable::ManorWarRewardLayer};

const std::map<int, std::string> kActivities{
    {6210, "PPVELayer"},
    {6240, "CoinBossRankLayer"},
    {6250, entrance(ENTERANCE_BESTFIGHTER)},
    {6270, "HeroInstanceListLayer"},
    {6290, entrance(ENTERANCE_UNDERGROUND)},
    {6300, "CityDefendRoomListLayer"},
    {6310, "AresPagodaLayer"},
    {6320, "ShowHunterDungeonLayer true"},
    {6330, "FairyExpeditionLayer"},
    {6340, "ShowEscortLayer true"},
    {6350, entrance(ENTERANCE_MONSTERINVADE)},
};

std::string destinationOf(std::string_view link) {
    const auto other = kOtherLinks.find(std::string(link));
    return other == kOtherLinks.end() ? std::string(link) : other->second;
}

std::string pathOfIcon(int tag) {  // in the open pop-up menu
    for (const Seen& seen : seenNodes())
        if (auto* icon = dynamic_cast<Button*>(seen.control()); icon && icon->getMenuItem()->getTag() == tag)
            return seen.path;
    throw ClientError("the menu has no icon for it");
}

class AllRoadsTest : public SampleGameTest {
protected:
    AllRoadsTest() { backToTown(); }

    void backToTown() {
        client.run("logout\nlogin\nhero level 99\ntick 0.2");  // no feature is locked at that level
    }

    // The road begins in town; it must raise no complaint and end without the busy overlay.
    void expectLeadsTo(const std::string& destination, const std::function<void()>& road) {
        SCOPED_TRACE("on the road to " + destination);
        for (const int tag : kNeedAPreset) EXPECT_NE(destination, UITagTable::nameOf(tag)) << "it needs a preset";
        std::vector<std::string> log;
        Log::listen([&log](const std::string& line) { log.push_back(line); });
        EXPECT_FALSE(client.isOpen(destination));
        EXPECT_NO_THROW(road());
        client.tick(0.3);
        Log::listen(nullptr);
        if (destination == kNowhere)
            EXPECT_THAT(screenStack(), testing::IsEmpty());
        else
            EXPECT_TRUE(client.isOpen(destination) || std::ranges::count(log, destination) > 0);
        EXPECT_THAT(log, testing::Each(testing::Not(testing::StartsWith("the server has no sample reply"))));
        EXPECT_THAT(WaitingLayerManager::Get()->keys(), testing::IsEmpty());
        backToTown();
    }
};

TEST_F(AllRoadsTest, ButtonsOfTheHud) {
    std::set<std::string> buttons;
    for (const Seen& seen : seenNodes())
        if (dynamic_cast<Button*>(seen.control())) buttons.insert(seen.name);
    for (const MenuGroup& group : menuGroups) EXPECT_EQ(buttons.erase(group.button), 1u) << group.button;
    for (const auto& [button, destination] : kHudButtons) {
        buttons.erase(button);
        expectLeadsTo(destination, [this, &name = button] { client.tap(name); });
    }
    EXPECT_THAT(buttons, testing::IsEmpty()) << "where do these lead?";
}

TEST_F(AllRoadsTest, EntriesOfThePopUpMenus) {
    for (const MenuGroup& group : menuGroups)
        for (const SubMenuItem& item : group.items)
            expectLeadsTo(std::string(UITagTable::nameOf(item.tag)), [&] {
                client.run("hero vip 0\nhero m_diamond_acc 0\nnote firstPayGift 0\ncall registTopupRewardRsp");
                client.tap(group.button);
                client.tap("PopUpMenuLayer/" + pathOfIcon(item.tag));
            });
}

TEST_F(AllRoadsTest, AutomaticScreensComeOneAfterAnother) {
    client.run(R"(
        logout
        note giftsDue 1
        world monthCard 12
        login
        call IsOneKeyContainsDailyRewardId 6003 1)");
    const std::pair<const char*, const char*> screens[] = {{"SevenDaysLayer", "closeBtn"},
                                                           {"ThreeDaysUI", "closeBtn"},
                                                           {"DailyRewardPvaiLayer", "closeBtn"},
                                                           {"MonthCardRewardLayer", "closeBt"}};
    for (const auto& [screen, closeButton] : screens) {
        for (const auto& other : screens) EXPECT_EQ(client.isOpen(other.first), other.first == screen) << other.first;
        client.tap(closeButton);
        client.tick(0.2);  // the next one gets its reply
    }
    EXPECT_EQ(client.call("IsLoadAutoAppear").at(0), Value(false));
    size_t switchedOn = 0;
    for (Table::Row row : EnterAppearUI) switchedOn += row.number("UnlockLevel") > 0;
    EXPECT_EQ(switchedOn, std::size(screens));
}

// Their screens hand the link to the router as it stands.
TEST_F(AllRoadsTest, LinksOfGoalsTargetsAndWhereToGet) {
    std::set<std::string> links;
    for (Table::Row goal : Daily_Goals) links.emplace(goal.text("OpenLayerName"));
    for (Table::Row target : Target) links.emplace(target.text("Link_UI"));
    for (Table::Row fairy : Fairy_getway)
        for (const std::string& column : Fairy_getway.columns())
            if (column.starts_with("Drop_system_UI")) links.emplace(fairy.text(column));
    for (const char* none : {"", "0"}) links.erase(none);
    for (const std::string& link : links) expectLeadsTo(destinationOf(link), [&] { showUILayerByName(link, true); });
}

TEST_F(AllRoadsTest, ActivitiesOfTheCalendar) {
    for (Table::Row activity : Activity)
        expectLeadsTo(kActivities.at(activity.key()), [&] {
            client.tap("button_activity");
            const std::string button = "activityList_" + std::to_string(activity.key());
            if (findSeen(button).isOutOfView()) client.swipe("scrollList", "end");
            client.tap(button);
        });
}

TEST_F(AllRoadsTest, FeaturesOfThePreview) {
    for (Table::Row feature : Function_Preview)
        expectLeadsTo(destinationOf(feature.text("UI_Jump")), [&] {
            client.tap("FunctionPreviewBtn");
            client.swipe("table", feature.key() - 1);
            client.tap("table[" + std::to_string(feature.key() - 1) + "]");
            client.tap("watch_btn");
        });
}

TEST_F(AllRoadsTest, TipsAfterADeath) {
    client.replies(false);
    client.call("DeathTipSystem_SetBackToTown");
    UserData::Get()->setFighter({.uid = {}, .name = {}, .currentHp = 0});
    client.event(GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER);  // from now on the logic listens for tips
    client.replies(true);
    const auto tips = std::ranges::find(Table::all(), std::string_view("End_Prompt"), &Table::name);
    for (Table::Row tip : **tips)
        expectLeadsTo(destinationOf(tip.text("OpenLayerName")), [&] {
            client.receive("CSPlayerMayImproveRsp", {{"imp_item", tip.key()}});
            client.tap("yes");
        });
}
}  // namespace
