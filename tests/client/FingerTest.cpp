/*
 * Builds small lists, tables and pages by hand and works them through the client's commands. The
 * handlers append numbers to taken, and the tests compare that vector, so they check what reacted
 * and in which order. The fixture is also the data source of the table, whose cells get their
 * content from the same row() as the lists and pages.
 */
#include "host/engine/TableView.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "tests/ClientTest.h"

namespace {
using testing::ElementsAre;
using testing::HasSubstr;

class FingerTest : public ClientTest, public TableDataSource {
protected:
    FingerTest() { MainMenuLayer::getMainMenuLayer()->addChild(layer); }

    template <class Kind>
    Kind* add(const char* name) {
        auto* control = new Kind;
        control->setName(name);
        control->getCurrentNode()->setContentSize({100, 100});
        layer->addChild(control->getCurrentNode());
        return control;
    }

    Node* row(int number) {
        Node* node = Node::create();
        auto* label = RIDUD::UILabelTTF::create("offer " + std::to_string(number), "", 20);
        label->setColor({255, 0, 0});
        node->addChild(label);
        auto* button = new Button("Buy");
        button->setName("buyBtn");
        button->getMenuItem()->setTapHandler([this, number](MenuItem*) { taken.push_back(number); });
        node->addChild(button->getCurrentNode());
        return node;
    }

    UIScrollList* addListOfFive() {  // two rows are in view
        auto* list = add<UIScrollList>("offers");
        for (int number = 0; number < 5; ++number) list->AddBaseItem({100, 50}, row(number));
        return list;
    }

    Size cellSizeForTable(TableView*) override { return {100, 50}; }
    int numberOfCellsInTableView(TableView*) override { return 9; }
    TableCell* tableCellAtIndex(TableView* table, int index) override {
        TableCell* cell = table->dequeueCell();
        if (!cell) cell = TableCell::create();
        // A cell from dequeueCell may still hold the row it last showed, whose button would report
        // the old number.
        cell->removeAllChildren();
        cell->addChild(row(index));
        return cell;
    }
    // The 100 tells a tap on the cell from one on its button, which appends the bare number.
    void tableCellTouched(TableView*, TableCell* cell) override { taken.push_back(100 + cell->getIndex()); }

    // Made before the constructor's body runs, which already adds it to the main menu.
    Layer* layer = Layer::create();
    std::vector<int> taken;
};

TEST_F(FingerTest, ReachesTheButtonOfEachRowByThePathThatIsShown) {
    addListOfFive();
    EXPECT_EQ(client.show("offers[3]"),
              "offers[3]: item (out of view)\n  \"offer 3\" (colour 255 0 0)\n  offers[3]/buyBtn: button \"Buy\"\n");
    EXPECT_THAT(client.textsIn("offers[1]"), ElementsAre("offer 1", "Buy"));
    client.run("tap offers[3]/buyBtn\ntap buyBtn");
    EXPECT_THAT(taken, ElementsAre(3, 0));
}

TEST_F(FingerTest, SwipesARowIntoViewAndReportsTheEndOfTheList) {
    UIScrollList* list = addListOfFive();
    list->setScrollEndHandler([this] { taken.push_back(-1); });
    list->setCanReceiveScrollCallback(true);
    // Five rows of 50 in a view of 100 can scroll by 150 at most. Row 2 starts at 100, so the end
    // is not reached yet; row 4 would start at 200, so that swipe ends at the limit and the
    // handler reports it.
    client.swipe("offers", 2);
    EXPECT_TRUE(list->checkChildInView(list->items()[2]));
    EXPECT_FALSE(list->checkChildInView(list->items()[1]));
    EXPECT_THAT(taken, ElementsAre());
    client.swipe("offers", 4);
    EXPECT_THAT(taken, ElementsAre(-1));
    EXPECT_THROW(client.swipe("offers", 5), ClientError);
}

TEST_F(FingerTest, SwipesAndTapsTablesAndPages) {
    layer->addChild(TableView::create(this, {100, 100}, false));
    client.run("swipe table end\ntap table[8]\ntap table[7]/buyBtn");
    EXPECT_FALSE(client.sees("table[0]"));
    auto* pages = add<ScrollPage>("pages");
    for (int number : {20, 21, 22}) pages->addPage(row(number));
    client.run("swipe pages end\nswipe pages previous\ntap buyBtn");
    // The tap on the cell gives 100 + 8, and the tap on the button in cell 7 gives 7 without a
    // 107. Among the pages, previous leads from 22 back to 21.
    EXPECT_THAT(taken, ElementsAre(108, 7, 21));
}

TEST_F(FingerTest, TheBusyOverlayTakesTapsAndTouches) {
    addListOfFive();
    layer->setTouchHandler(0, true, [this](Point) { return taken.push_back(-1), true; });
    PushOneLayer(layer);
    PushOneWaitingLayer("CSExploreReq");
    client.run("tap buyBtn\ntouch");
    EXPECT_THAT(taken, ElementsAre());
    EXPECT_THAT(client.show(), HasSubstr("stack: a layer without a name\nbusy: CSExploreReq\n"));
    // The same tap and touch as before the answer, so the overlay alone explains why nothing was
    // taken then.
    client.run("answered CSExploreReq\ntap buyBtn\ntouch");
    EXPECT_THAT(taken, ElementsAre(0, -1));
}
}  // namespace
