// What the kit promises to the screens that are made of it.
#include <limits>

#include "Script/Common/Kit.h"
#include "host/services/MainMenuLayer.h"
#include "tests/ClientTest.h"

namespace {
using KitTest = ClientTest;
constexpr const char* kBackground = "map_ui_FRAME_ATTRIBUTE_TEXT_ATTRIBUTE_DESCRIPTION";  // 600 by 30, at (300, 30)
constexpr const char* kPlace = "map_ui_FRAME_ATTRIBUTE_NUMBER_ATTRIBUTE";                 // at (500, 60)

// The list's node hangs in the main menu layer, so it is part of what the client shows and taps.
// The height decides how many rows of 30 are in view.
UIScrollList& newList(float height) {
    auto* list = new UIScrollList;
    list->getCurrentNode()->setContentSize({600, height});
    MainMenuLayer::getMainMenuLayer()->addChild(list->getCurrentNode());
    return *list;
}

TEST_F(KitTest, ARowPlacesByFramesAndLeavesOutWhatTheSheetLacks) {
    // Without this the fixture would fail the test for the error lines that are provoked here.
    expectsErrors = true;
    const Row row(newList(100), KUI_BIN, kBackground);
    // Positions are relative to the background's: (500, 60) less (300, 30) is (200, 30).
    EXPECT_EQ(row.label(kPlace, "12").getPosition(), (Point{200, 30}));
    EXPECT_EQ(row.cell(kBackground, kPlace).node()->getPosition(), (Point{200, 30}));
    row.label("map_ui_FRAME_NONE", "lost").setString("harmless");
    EXPECT_EQ(row.picture(kPlace, "map_ui_FRAME_NONE"), nullptr);
    EXPECT_EQ(row.picture("map_ui_FRAME_NONE", kPlace), nullptr);
    // The label and the cell are the two; nothing that lacks its frame may add to them.
    EXPECT_EQ(std::ranges::count_if(row.node()->getChildren(), &Node::isVisible), 2);
    // One for the label and one for each picture, whichever of its two frames is missing.
    EXPECT_EQ(logged("error: UI/ui.bin has no frame map_ui_FRAME_NONE"), 3);
}

TEST_F(KitTest, WhatIsLeftOutStaysHiddenAndLivesAsLongAsItsRow) {
    expectsErrors = true;
    const Row row(newList(100), KUI_BIN, kBackground);
    row.label(kPlace, "drawn");
    const Weak label = &row.label("map_ui_FRAME_NONE", "lost");
    const Weak button = &row.button("lostBtn", "map_ui_FRAME_NONE", {});
    // Time passes before the check, so that controls which nobody holds would be gone by now.
    client.tick(1);
    ASSERT_TRUE(label && button);
    // A screen may show its controls again without knowing that their frame is missing; they must
    // stay out of sight even then.
    label->setVisible(true);
    button->setVisible(true);
    EXPECT_THAT(client.show(), testing::AllOf(testing::HasSubstr("drawn"), testing::Not(testing::HasSubstr("lost"))));
    row.remove();
    EXPECT_FALSE(label || button);
}

TEST_F(KitTest, OnlyRowsInViewTakeTaps) {
    UIScrollList& list = newList(50);
    std::vector<int> tapped;
    std::vector<std::function<void()>> taps;
    // Two rows need 60 but the view has 50, so a row that is only partly in view takes taps too.
    // The wrapped functions outlive their rows: after the list is cleared they must do nothing.
    for (int number = 0; number < 4; ++number)
        taps.push_back(Row(list, KUI_BIN, kBackground).ifInView([&, number] { tapped.push_back(number); }));
    auto tapAll = [&] {
        for (const auto& tap : taps) tap();
    };
    tapAll();
    list.scrollToEnd();
    tapAll();
    list.clearChildrens();
    tapAll();
    EXPECT_THAT(tapped, testing::ElementsAre(0, 1, 2, 3));
}

TEST_F(KitTest, ABarKeepsItsLeftEdgeAndBearsATotalOfZero) {
    Node* bar = Node::create();
    bar->setContentSize({200, 10});
    bar->setPosition({300, 0});
    bar->setScale(2, 2);
    // Centred at 300 with a width of 200 and a scale of 2, the bar begins at 300 - 200 = 100. All
    // cases use the same bar, so its full scale must be remembered: 1 of 4 gives 0.5, and 9 of 4
    // must then come back to 2, not to a share of 0.5. A total of zero and a negative value give
    // an empty bar.
    for (const auto& [value, total, scale] : {std::tuple{1, 4, 0.5f}, {9, 4, 2.0f}, {3, 0, 0.0f}, {-1, 4, 0.0f}}) {
        showBar(*bar, value, total);
        EXPECT_EQ(bar->getScaleX(), scale);
        EXPECT_EQ(bar->getPosition().x, 100);
    }
}

TEST(NumbersTest, TextsAndSumsAtTheirEdges) {
    EXPECT_EQ(numberText(9.9) + " " + numberText(10) + " " + numberText(0.1 + 0.2) + " " + numberText(-0.0),
              "9.9 10 0.3 0");
    // Sums that do not fit stop at the nearest limit: 0 - least would be one more than most.
    // roundDown goes towards the lower number, so -1.5 becomes -2, not -1.
    constexpr int64_t least = std::numeric_limits<int64_t>::min(), most = std::numeric_limits<int64_t>::max();
    EXPECT_EQ(plus(most, 1), most);
    EXPECT_EQ(plus(-1, least), least);
    EXPECT_EQ(minus(0, least), most);
    EXPECT_EQ(minus(least, 1), least);
    EXPECT_EQ(minus(3, 5), -2);
    EXPECT_EQ(times(least, -1), most);
    EXPECT_EQ(times(-3, 5), -15);
    EXPECT_EQ(roundDown(1e300), most);
    EXPECT_EQ(roundDown(-1.5), -2);
}

std::vector<std::string> loaded;
// Declared against the order of the paths, so that the expected order cannot come from the
// declarations.
MODULE_WITH("tests/root", "tests/second") { loaded.push_back("second"); }
MODULE_WITH("tests/root", "tests/first") { loaded.push_back("first"); }
MODULE("tests/root") { loaded.push_back("root"); }

TEST_F(KitTest, ModulesLoadOnceWithTheirRootInTheOrderOfTheirPaths) {
    bridge::runModule("tests/root");
    bridge::runModule("tests/root");
    // The second run repeats the root's body alone; the modules that belong to it ran with the
    // first.
    EXPECT_THAT(std::exchange(loaded, {}), testing::ElementsAre("first", "second", "root", "root"));
}
}  // namespace
