// The lists of the hero's own screens: a row that is out of view ignores the tap that would send or open something.
#include "Script/Common/Controls.h"
#include "tests/ClientTest.h"

namespace {
struct RowControl {
    const char *name, *screen, *layout, *list;
    const char* control;  // its path behind the list's name; its row is one of the first
};
void PrintTo(const RowControl& one, std::ostream* out) { *out << one.name; }

constexpr RowControl kRowControls[] = {
    {"Account", "QORChangeAccountLayer", "QORChangeAccountLayout", "accountItemList", "[0]"},
    {"Service", "FeedBackUI", "FeedBackUI", "scrollList", "[5]"},
    {"Stone", "NewEquipmentLayer", "NewEquipmentUI", "stoneScrollList", "[0]/stoneBtn"},
    {"Fuse", "NewEquipmentLayer", "NewEquipmentUI", "stoneScrollList", "[0]/fuseBtn"},
    {"Stack", "ItemSmeltLayer", "ItemSmeltLayout", "itemScrollList", "[1]/itemBtn"},
    {"Skill", "SkillSelectLayer", "SkillLearnPanel", "leftScrollList", "[1]"},
    {"Title", "TitleLayer", "TitleLayer", "titleScrollList", "[1]/actionBtn"},
    {"Offer", "BestFighterPointShopLayer", "BestFighterPointShopUI", "itemScrollList", "[0]/exchangeBtn"},
    {"Rival", "CoinBossRankLayer", "CoinBossRankLayer", "rankScrollList", "[0]/detailBtn"},
    {"Elf", "SpriteElfPanel", "SpriteElfPanel", "elfScrollList", "[1]"},
    {"ElfToExchange", "ExchangeElfLayer", "ExchangeElfPanel", "elfScrollList", "[1]"},
};

class HeroRowsOutOfViewTest : public ClientTest, public testing::WithParamInterface<RowControl> {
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

TEST_P(HeroRowsOutOfViewTest, TheTapCountsOnlyOnceTheRowIsSeen) {
    const RowControl& one = GetParam();
    client.visit(one.screen);
    const std::string control = std::string(one.list) + one.control;
    UIScrollList& list = Controls::of(one.layout).list(one.list);
    list.setContentSize(
        {100000, 100000});  // some of our lists are too short to scroll, but another layout's may not be
    list.scrollToEnd();
    EXPECT_FALSE(tapHasAnEffect(control));
    list.scrollToStart();
    EXPECT_TRUE(tapHasAnEffect(control));
}

INSTANTIATE_TEST_SUITE_P(Lists, HeroRowsOutOfViewTest, testing::ValuesIn(kRowControls),
                         testing::PrintToStringParamName());
}  // namespace
