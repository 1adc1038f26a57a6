// A row that is scrolled out of view still gets taps, and must ignore those that would send or open something.
// Lists that need a reply to be long enough are tested with their features.
#include "client/ScreenTree.h"
#include "host/ui/ScrollList.h"
#include "tests/ClientTest.h"

namespace {
struct RowControl {
    const char *name, *visit, *list;
    int row;                  // a swipe to it brings the control into view
    const char* control;      // its path
    const char* before = "";  // console commands that give the tap something to do
};
void PrintTo(const RowControl& one, std::ostream* out) { *out << one.name; }

constexpr RowControl kRowControls[] = {
    {"Account", "QORChangeAccountLayer", "accountItemList", 0, "accountItemList[0]"},
    {"Service", "FeedBackUI", "scrollList", 0, "scrollList[5]"},
    {"Stone", "NewEquipmentLayer", "stoneScrollList", 0, "stoneScrollList[0]/stoneBtn"},
    {"Fuse", "NewEquipmentLayer", "stoneScrollList", 0, "stoneScrollList[0]/fuseBtn"},
    {"Stack", "ItemSmeltLayer", "itemScrollList", 1, "itemScrollList[1]/itemBtn"},
    {"Skill", "SkillSelectLayer", "leftScrollList", 1, "leftScrollList[1]"},
    {"Title", "TitleLayer", "titleScrollList", 1, "titleScrollList[1]/actionBtn"},
    {"PointOffer", "BestFighterPointShopLayer", "itemScrollList", 0, "itemScrollList[0]/exchangeBtn"},
    {"Rival", "CoinBossRankLayer", "rankScrollList", 0, "rankScrollList[0]/detailBtn"},
    {"CoopRoom", "PPVEHall", "roomList", 1, "roomList[1]"},
    {"Activity", "DailyActivityLayer", "scrollList", 5, "activityList_6250"},
    {"Goal", "DailyGoalsLayer", "leftScrollList", 3, "leftScrollList[3]"},
    {"Target", "GrowthTargetLayer", "contentList", 0, "getReward_1"},
    {"LoginReward", "DailyLoginLayer", "scrollList", 1, "getBtn2003"},
    {"Reward", "DailyRewardMainLayer", "rewardScrollList", 1, "ListButton_2"},
    {"OlderReward", "Dailyreward", "rewardScrollList", 0, "ListButton_0", "hero m_payRewardTime 1"},
    {"EventReward", "OperationLayer", "CONTENTAREA_LIST1", 0, "CONTENTAREA_LIST1[0]/claimBtn"},
    {"Product", "buyDiamondUI", "BUTTONAREA_LIST", 1, "BUTTONAREA_LIST[1]"},
    {"ReputationOffer", "ReputationShopLayer", "contentScrollList", 0, "exchangeBtn1"},
    {"Elf", "SpriteElfPanel", "elfScrollList", 1, "elfScrollList[1]"},
    {"ElfToExchange", "ExchangeElfLayer", "elfScrollList", 1, "elfScrollList[1]"},
};

class RowsOutOfViewTest : public ClientTest, public testing::WithParamInterface<RowControl> {
protected:
    static auto linesOfTheGame() {  // the console adds one of its own to such a tap
        return std::ranges::count_if(Log::lines(), [](auto& line) { return !line.ends_with(" is out of view"); });
    }
    bool tapHasAnEffect(const std::string& control) {
        const std::string shown = client.show();
        const auto lines = linesOfTheGame();
        client.takeSent();
        client.tap(control);
        return !client.takeSent().empty() || client.show() != shown || linesOfTheGame() != lines;
    }
};

TEST_P(RowsOutOfViewTest, TheTapCountsOnlyOnceTheRowIsSeen) {
    const RowControl& one = GetParam();
    client.visit(one.visit);
    client.run(one.before);
    // Some lists are too short to scroll with the rows that ship, so the list gets room behind its last row.
    auto& list = dynamic_cast<UIScrollList&>(*findSeen(one.list).control());
    const Size rows = list.getContentSize();
    list.setContentSize({100000, 100000});
    list.scrollToEnd();
    ASSERT_FALSE(tapHasAnEffect(one.control));
    list.setContentSize(rows);
    client.swipe(one.list, one.row);
    EXPECT_TRUE(tapHasAnEffect(one.control));
}

INSTANTIATE_TEST_SUITE_P(Lists, RowsOutOfViewTest, testing::ValuesIn(kRowControls), testing::PrintToStringParamName());
}  // namespace
