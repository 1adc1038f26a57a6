#include "host/services/MonthCardManager.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "tests/ClientTest.h"
#include "tests/OwnFiles.h"

namespace {
void beginAt(int level, bool monthCard) {
    UserInfo hero = UserData::GetUserInfo();
    hero.level = level;
    UserData::SetUserInfo(hero);
    MonthCardManager::Get()->setMonthCard({.card_id = monthCard ? 1 : 0});
    bridge::call("setLoginNum", 1);
}

// How many screens the next calls open, each after it has stopped the hero.
int openNext(int calls) {
    int opened = 0;
    while (calls-- > 0) {
        const auto stops = std::ranges::count(Log::lines(), "StopHeroMove");
        bridge::call("EnterFristAppearUI");
        const bool stopped = std::ranges::count(Log::lines(), "StopHeroMove") > stops;
        EXPECT_EQ(bridge::call("IsLoadAutoAppear"), Value(stopped));
        opened += stopped;
    }
    return opened;
}
}  // namespace

TEST(AutoAppearTest, OpensOneScreenACallAsFarAsTheyAreDue) {
    OwnFiles files;  // the login reward isn't due while the server has told nothing
    files.writeTable("EnterAppearUI", "position\tID\tUnlockLevel\n1\t102\t1\n2\t100\t5\n3\t100\t0\n4\t104\t1\n");
    Client client({.resourceFolders = {files.folder}, .replyFolder = {}, .settingsFile = {}});
    client.login();

    beginAt(5, true);
    EXPECT_EQ(openNext(1), 1);
    EXPECT_FALSE(client.isOpen("MonthCardRewardLayer"));
    beginAt(5, true);  // in the middle: from the start
    EXPECT_EQ(openNext(4), 2);
    EXPECT_TRUE(client.isOpen("MonthCardRewardLayer"));

    beginAt(4, true);
    EXPECT_EQ(openNext(4), 1);
    beginAt(4, false);
    EXPECT_EQ(openNext(4), 0);
}
