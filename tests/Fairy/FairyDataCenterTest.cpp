/*
 * Feeds server messages to the client and reads back what the data centres keep from them: the own
 * roster, rosters of other players, new marks, collection bits and expedition states. A first
 * message sets up the data, later ones change it, and getters or raised events show the result. An
 * absent list and an empty one are different answers, the first meaning that nothing has arrived
 * since login.
 */
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "host/services/NotificationCenter.h"
#include "tests/ClientTest.h"
#include "tests/Fairy/Roster.h"

namespace {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

// Records the script events that a message raises. The observer captures this and writes to
// events_, so events_ is declared first and exists when the observer is registered, and the
// destructor takes the observer off before the members go.
class FairyDataCenterTest : public ClientTest {
protected:
    ~FairyDataCenterTest() override { NotificationCenter::defaultCenter()->unregisterScriptObserver(observer_); }

    // Clears the record first, so that events of earlier messages, such as those of giveFairys, do
    // not count. The result keeps the order in which the events were raised.
    std::vector<int> eventsOf(const std::string& message, const Fields& fields) {
        events_.clear();
        EXPECT_FALSE(client.receive(message, fields));
        return events_;
    }

private:
    std::vector<int> events_;
    Handle observer_ = NotificationCenter::defaultCenter()->registerScriptObserver([this](int event) {
        events_.push_back(event);
        return 0;
    });
};

Fields expeditionStates(const std::map<int, int>& statusById) {
    std::vector<Fields> infos;
    for (const auto& [id, status] : statusById) infos.push_back({{"exp_id", id}, {"status", status}});
    return {{"infos", infos}};
}
}  // namespace

TEST_F(FairyDataCenterTest, OutlastsLogoutAndIsAskedForAfreshAtLogin) {
    EXPECT_FALSE(getUserFairyList());
    giveFairys(client, {});
    EXPECT_THAT(getUserFairyList().value(), IsEmpty());
    client.receive("CSNotifyAddFairyRsp", {{"fairy_info", wireFairy({})}});
    client.logout();
    client.receive("CSNotifyDelFairyRsp", {{"fairy_pos", std::vector{100}}});  // no one listens any more
    EXPECT_EQ(getUserFairyNum(), 1);

    client.login();
    // Login drops the list that outlasted the logout, so it is absent rather than empty until the
    // server answers.
    EXPECT_FALSE(getUserFairyList());
    std::vector<std::string> sent = client.takeSent();
    std::erase_if(sent, [](const std::string& line) { return line.find("Fairy") == line.npos; });
    EXPECT_THAT(sent, ElementsAre(StartsWith("CSGetFairyListReq"), StartsWith("CSFairyExpeditionBaseDataReq"),
                                  StartsWith("CSFairyExpeditionInfoReq")));
}

TEST_F(FairyDataCenterTest, OwnRecordsLeaveAsCopiesAndThoseOfOthersAsTheyAre) {
    const PlayerId other = PlayerIdMake(7, 8, 9);
    giveFairys(client, {{.pos = 1, .level = 5}});
    receiveRoster(client, {wireFairy({.pos = 1, .level = 6})}, other);
    getPlayerFairyByPos(1)->fairyLevel = 50;
    const auto held = getPlayerFairyByPos(1, other);
    held->fairyLevel = 60;
    EXPECT_EQ(getUserFairyByPos(1)->fairyLevel, 5);
    EXPECT_EQ(getOtherPlayerFairyList(other)->at(1).fairyLevel, 60);
    EXPECT_FALSE(getOtherPlayerFairyList(PlayerIdMake(7, 8, 10)));

    // A new roster replaces the player's old one, so position 1 is gone, yet held keeps its record
    // alive and readable.
    receiveRoster(client, {wireFairy({.pos = 2})}, other);
    EXPECT_FALSE(getPlayerFairyByPos(1, other));
    EXPECT_EQ(held->fairyLevel, 60);
}

TEST_F(FairyDataCenterTest, AnUpdateChangesOnlyWhatCame) {
    const Fields update{{"fairy_pos", 1}, {"fairy_rel_ids", std::vector{20011}}, {"fairy_effectiveness", 900}};
    giveFairys(client, {{.pos = 1, .level = 5, .power = 800}});
    EXPECT_THAT(eventsOf("CSNotifyUpdateFairyRsp", update),
                ElementsAre(GM_ATTR_FAIRY_FETTER, GM_ATTR_FAIRY_EFFECTIVENESS));
    // The power is 900 already, so only the bond event is raised again: it follows from the field
    // being present, not from a change.
    EXPECT_THAT(eventsOf("CSNotifyUpdateFairyRsp", update), ElementsAre(GM_ATTR_FAIRY_FETTER));
    EXPECT_THAT(eventsOf("CSNotifyUpdateFairyRsp", {{"fairy_pos", 1}}), IsEmpty());
    for (const char* empty : {"CSNotifyUpdateFairyRsp", "CSNotifyAddFairyRsp"}) client.receive(empty, {});
    client.receive("CSMoveFairyPosRsp", {{"from_pos", 1}});

    EXPECT_EQ(getUserFairyNum(), 1);
    EXPECT_EQ(getUserFairyByPos(1).value().fairyLevel, 5);
    EXPECT_EQ(getUserFairyByPos(1).value().fairyEffectiveness, 900);
    EXPECT_TRUE(G_GetFairyFetterIsActivation(1, 20011));
}

TEST_F(FairyDataCenterTest, NewMarksGoWithAMoveOrTheCompanion) {
    giveFairys(client, {{.pos = 1, .id = 2002}, {.pos = 100}, {.pos = 101}, {.pos = 102}});
    // Five positions make three events: 100 is named twice and nobody is at 250.
    EXPECT_EQ(eventsOf("CSNewFairyNotify", {{"fairys", std::vector{100, 101, 102, 100, 250}}}).size(), 3u);

    EXPECT_THAT(eventsOf("CSMoveFairyPosRsp", {{"from_pos", 100}, {"to_pos", 1}}), ElementsAre(GM_ATTR_NEW_FAIRY_INFO));
    EXPECT_EQ(logged("setFairyMovedIcon 1"), 1);
    EXPECT_EQ(logged("setFairyMovedIcon 100"), 0);
    // Companion 2002 went to 100 when the one from there took its place at 1. Here the source 299
    // is empty, so the exchange carries 2002 from the target to 299; the move of 299 onto itself
    // must then not lose it.
    client.receive("CSMoveFairyPosRsp", {{"from_pos", 299}, {"to_pos", 100}});
    client.receive("CSMoveFairyPosRsp", {{"from_pos", 299}, {"to_pos", 299}});
    EXPECT_FALSE(getUserFairyByPos(100));
    EXPECT_EQ(getUserFairyByPos(299).value().pos, 299);
    EXPECT_EQ(G_GetFairyIdByPos(299), 2002);

    EXPECT_TRUE(G_hasNewFairy());
    EXPECT_THAT(eventsOf("CSNotifyDelFairyRsp", {{"fairy_pos", std::vector{101, 102}}}),
                ElementsAre(GM_ATTR_NEW_FAIRY_INFO));
    // The companion at 1 lost its mark when it moved there, so its removal raises nothing.
    EXPECT_THAT(eventsOf("CSNotifyDelFairyRsp", {{"fairy_pos", std::vector{1, 250}}}), IsEmpty());
    EXPECT_FALSE(G_hasNewFairy());
}

TEST_F(FairyDataCenterTest, CountsCopiesByWhatTheyAreGoodFor) {
    giveFairys(client,
               {{.pos = 1}, {.pos = 50, .grade = 2}, {.pos = 100, .level = 2}, {.pos = 101}, {.pos = 102, .id = 2002}});
    // The second argument is a position to leave out: 2001 stands at 1, 50, 100 and 101, and
    // without 100 three remain. A 0 leaves out none.
    EXPECT_EQ(GetFairyCountById(2001, 100), 3);
    EXPECT_EQ(GetBattleFairyCountById(2001), 2);
    EXPECT_EQ(GetAdvanceFairyCountById(2001, 0), 2);
    EXPECT_EQ(GetAdvanceFairyCountById(2001, 101), 1);
    EXPECT_EQ(GetExchangeFairyCountById(2001), 1);
    EXPECT_EQ(GetPlayerFairyPosByIdAndMinGrade(2001, 2), 50);
    EXPECT_FALSE(GetPlayerFairyPosByIdAndMinGrade(2001, 3));
}

TEST_F(FairyDataCenterTest, CollectionWordsAreAskedForUntilOneHasCome) {
    constexpr int first = PB_ATTR_FAIRY_COLLECTION_BEGIN;
    client.receive("CSAttributesRsp", {{"values", std::vector<Fields>{{{"key", first - 1}, {"value", 1}}}}});
    client.call("initCollectionFairy");
    EXPECT_THAT(client.sent("CSAttributesReq").numbers("keys"),
                ElementsAre(first, first + 1, first + 2, first + 3, first + 4, first + 5));
    client.receive(
        "CSAttributesRsp",
        {{"values", std::vector<Fields>{{{"key", first}, {"value", INT32_MIN}}, {{"key", first + 1}, {"value", 1}}}}});
    // Bits count up from id 2001, 32 to a word. INT32_MIN sets only bit 31 of the first word,
    // hence 2001 + 31 = 2032; the 1 in the second word gives 2001 + 32 = 2033. The extreme ids
    // must not reach a bit through an overflowing subtraction.
    for (int id : {INT32_MIN, 2000, 2001, 2031, 2032, 2033, 2034, 2131, INT32_MAX})
        EXPECT_EQ(checkCollectionFairyStatus(id), id == 2032 || id == 2033) << id;
    client.takeSent();
    client.call("initCollectionFairy");
    EXPECT_EQ(client.sentCount("CSAttributesReq"), 0);
}

TEST_F(FairyDataCenterTest, ExpeditionsAreReplacedAndTheirStatesMerged) {
    // Each message carries one expedition and replaces the list, so only 3 is left.
    for (int id : {1, 3})
        client.receive("CSFairyExpeditionBaseDataRsp",
                       {{"expeditions", std::vector<Fields>{{{"Expedition_ID", id}, {"Expedition_icon", "icon_a"}}}}});
    EXPECT_FALSE(getBasicExpeditionInfo(1));
    EXPECT_EQ(getBasicExpeditionInfo(3).value().clickedIconName, "map_ui_system_icon_FRAME_ICON_A_CLICK");

    client.receive("CSFairyExpeditionInfoRsp", expeditionStates({{1, 1}, {2, 1}}));
    // States are merged by id: 2 becomes finished while 1, not named here, stays running.
    client.receive("CSFairyExpeditionInfoRsp", expeditionStates({{2, 2}}));
    EXPECT_THAT(eventsOf("CSFairyExpeditionInfoRsp", {}), ElementsAre(GM_EXPEDITION_STATUS));
    EXPECT_EQ(getActivatedExpeditonInfo(1).value().status, ExpeditionStatus::running);
    EXPECT_EQ(getActivatedExpeditonInfo(2).value().status, ExpeditionStatus::finished);

    resetActivatedExpeditionInfo();
    EXPECT_FALSE(getActivatedExpeditionList());
    EXPECT_EQ(getBasicExpeditionList().value().size(), 1u);
}

TEST_F(FairyDataCenterTest, AnExpeditionCallsForAHeroOfItsLevel) {
    const std::tuple<int, int, bool> cases[] = {
        {49, 2, false}, {50, 2, true}, {50, 3, true}, {50, 1, false}, {50, 0, false}};
    for (const auto& [level, status, calls] : cases) {
        client.hero("level", level);
        client.receive("CSFairyExpeditionInfoRsp", expeditionStates({{1, status}}));
        EXPECT_EQ(client.call("G_hasOpendExpedition")[0], Value(calls)) << level << ' ' << status;
    }
}

TEST_F(SampleGameTest, HasCompanionsACollectionAndExpeditions) {
    EXPECT_GE(getUserFairyNum(), 40);
    for (const auto& [pos, fairy] : peekFairyRoster()) {
        EXPECT_TRUE(getFairyBasicInfo(fairy.fairyId).getFairyIcon(fairy.evolveState)) << pos;
        EXPECT_TRUE(checkCollectionFairyStatus(fairy.fairyId)) << pos;
    }
    const auto states = getActivatedExpeditionList();
    for (const auto& [id, state] : states.value()) {
        // A state without base data makes value() throw. The extra entries of a state must be as
        // many as the additional rewards of its expedition.
        const FairyExpeditionInfo expedition = getBasicExpeditionInfo(id).value();
        EXPECT_NE(expedition.name, "");
        EXPECT_EQ(expedition.reward_additional.size(), state.extra.size());
    }
}
