// The lists of goals, rewards and offers: a row that is scrolled out of view still gets taps, and must ignore them.
#include "client/ScreenTree.h"
#include "host/ui/ScrollList.h"
#include "tests/ClientTest.h"

namespace {
using UnseenGoalsAndOffersTest = SampleGameTest;

// Some lists are too short to scroll with the rows that ship, so the list gets room behind its last row.
void scrollPastAllRows(const std::string& path) {
    auto& list = dynamic_cast<UIScrollList&>(*findSeen(path).control());
    const Size rows = list.getContentSize();
    list.setContentSize({rows.width, rows.height + 2 * list.getViewSize().height});
    list.scrollToEnd();
}

TEST_F(UnseenGoalsAndOffersTest, ARowTakesATapOnlyInView) {
    const struct {
        const char *visit, *list;
        int row;
        const char *control, *before = "";
    } cases[] = {
        {"DailyGoalsLayer", "leftScrollList", 3, "leftScrollList[3]"},
        {"GrowthTargetLayer", "contentList", 0, "getReward_1"},
        {"DailyLoginLayer", "scrollList", 1, "getBtn2003"},
        {"DailyRewardMainLayer", "rewardScrollList", 1, "ListButton_2"},
        {"Dailyreward", "rewardScrollList", 0, "ListButton_0", "hero m_payRewardTime 1"},
        {"OperationLayer", "CONTENTAREA_LIST1", 0, "CONTENTAREA_LIST1[0]/claimBtn"},
        {"buyDiamondUI", "BUTTONAREA_LIST", 1, "BUTTONAREA_LIST[1]"},
        {"ReputationShopLayer", "contentScrollList", 0, "exchangeBtn1"},
        {"DailyActivityLayer", "scrollList", 5, "activityList_6250"},
    };
    for (const auto& [visit, list, row, control, before] : cases) {
        SCOPED_TRACE(visit);
        client.logout();
        client.visit(visit);
        client.run(before);
        const auto reactsTo = [this](const std::string& tapped) {
            const std::string sight = client.show();
            client.takeSent();
            client.tap(tapped);
            return !client.takeSent().empty() || client.show() != sight;
        };
        scrollPastAllRows(list);
        if (reactsTo(control)) {
            ADD_FAILURE() << control << " takes a tap out of view";
            continue;
        }
        client.swipe(list, row);
        EXPECT_TRUE(reactsTo(control));
    }
}
}  // namespace
