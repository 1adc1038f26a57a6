#include "host/services/MonthCardManager.h"
#include "host/services/UserData.h"
#include "tests/ClientTest.h"
#include "tests/StandInFeatures.h"

namespace {
class AutoAppearTest : public ClientTest {
protected:
    static void beginAt(int level, bool monthCard) {
        UserInfo hero = UserData::GetUserInfo();
        hero.level = level;
        UserData::SetUserInfo(hero);
        MonthCardManager::Get()->setMonthCard(monthCard);
        bridge::call("setLoginNum", 1);
    }
    // What the next call opens; "" at the end.
    static std::string next() {
        const size_t before = Log::lines().size();
        bridge::call("EnterFristAppearUI");
        std::string opened;
        for (size_t line = before; line < Log::lines().size(); ++line)
            if (Log::lines()[line] == "StopHeroMove") opened = Log::lines().back();
        EXPECT_EQ(bridge::call("IsLoadAutoAppear"), Value(!opened.empty()));
        return opened;
    }
    StandInFeatures features;
};
}  // namespace

TEST_F(AutoAppearTest, OpensOneScreenACallAsFarAsTheyAreDue) {
    for (const char* due :
         {"SevenDaysUI.getEnabeReWard", "ThreeDaysUI.getEnabeReWard", "DailyRewardMainLayer.IsOneButtonCanClick"})
        features.answer(due, true);
    for (const char* screen :
         {"SevenDaysUI.CreateLayer", "ThreeDaysUI.CreateLayer", "DailyRewardPvaiLayer.CreateLayer"})
        features.answer(screen);

    beginAt(11, true);
    EXPECT_EQ(next(), "called: SevenDaysUI.CreateLayer");
    EXPECT_EQ(next(), "called: ThreeDaysUI.CreateLayer");
    beginAt(11, true);  // in the middle: from the start
    EXPECT_EQ(next(), "called: SevenDaysUI.CreateLayer");
    features.answer("ThreeDaysUI.getEnabeReWard", false);
    EXPECT_EQ(next(), "called: DailyRewardPvaiLayer.CreateLayer");
    EXPECT_EQ(logged("called: DailyRewardMainLayer.IsOneButtonCanClick 6003"), 1);
    EXPECT_NE(next(), "");  // the month card
    EXPECT_EQ(next(), "");
    EXPECT_EQ(next(), "");

    beginAt(4, true);
    EXPECT_NE(next(), "");  // the month card
    EXPECT_EQ(next(), "");
    beginAt(4, false);
    EXPECT_EQ(next(), "");
}
