/*
 * Tests the furnace screen from the bag's mirror to the server's reply. Items enter the mirror by
 * position, a tap puts a stack into one of four slots, and the smelt button sends the chosen
 * positions. Only a successful reply rebuilds the list, so the rows on screen can lag behind the
 * bag in between.
 */
#include "tests/ClientTest.h"

using testing::ElementsAre;

namespace {
class SmeltTest : public ClientTest {
protected:
    SmeltTest() { client.run("call reOrderItemForSmelt"); }
    void openWithFiveStacks() {
        // Positions 1 to 5 hold ten items each, so the stacks are worth 30, 30, 40, 40 and 50.
        for (int pos = 1; pos <= 5; ++pos) client.item(pos, 414005 + pos, 10);  // worth 3, 3, 4, 4 and 5 apiece
        client.open("ItemSmeltLayer");
    }
    // Cells count from 0 and positions from 1: in the full list cell 1 is position 2.
    void choose(int cell) { client.tap("itemScrollList[" + std::to_string(cell) + "]/itemBtn"); }
    std::string willGet() { return client.textsIn("numLabel").at(0); }
    std::vector<int64_t> smelt() {
        client.tap("smeltBtn");
        return client.sent("CSItemSmeltReq").numbers("poss");
    }
};

TEST_F(SmeltTest, ListsWhatARecipeTakesFromTheMirror) {
    // Of eight adds, two stacks remain. The second add at position 3 replaces the first and shows
    // 9; 400130 at position 4 shows 1 and +2. Position 0, item 416027, the entry at 6 repeated
    // without a count and the one removed from 7 don't appear.
    client.run(R"(
        call addItemForSmelt "414001/7" 1 3
        call addItemForSmelt "400130/1" 2 4
        call addItemForSmelt "414002/9" 1 3
        call addItemForSmelt "414003/1" 1 0
        call addItemForSmelt "416027/1" 1 5
        call addItemForSmelt "414004/1" 1 6
        call addItemForSmelt "414004" 1 6
        call addItemForSmelt "414005/1" 1 7
        call removeItemForSmelt 7)");
    client.open("ItemSmeltLayer");
    EXPECT_THAT(client.textsIn("itemScrollList"), ElementsAre("1", "+2", "9"));
}

TEST_F(SmeltTest, FillsTheLowestSlotAndRefusesAFifthStack) {
    openWithFiveStacks();
    choose(0);
    choose(0);
    EXPECT_EQ(logged("message: You've already chosen this item."), 1);
    EXPECT_EQ(willGet(), "30");
    client.tap("quickChooseBtn");
    // The quick choice fills the three free slots with the dearest stacks: 30 + 50 + 40 + 40 =
    // 160. Position 2 is left over, so choosing it next meets a full furnace.
    EXPECT_EQ(willGet(), "160");
    choose(1);
    client.tap("quickChooseBtn");
    EXPECT_EQ(logged("message: The furnace only holds four items."), 1);
    EXPECT_EQ(logged("message: The furnace is full."), 1);
    // With slots 2 and 4 freed, position 2 goes into slot 2. Together with position 1 and the
    // stack left in slot 3 that makes 30 + 30 + 40 = 100.
    client.tap("deleteBtn2");
    client.tap("deleteBtn4");
    choose(1);
    EXPECT_EQ(willGet(), "100");
    EXPECT_THAT(smelt(), ElementsAre(1, 2, 4));
    EXPECT_EQ(client.sent("CSItemSmeltReq").number("type"), 26);
}

TEST_F(SmeltTest, OnlySuccessRebuildsTheList) {
    openWithFiveStacks();
    choose(0);
    smelt();
    client.tick(0.6);
    EXPECT_THAT(client.show("smeltSpriteAnimation"), testing::HasSubstr("effect 450"));
    // Position 2 is emptied while the reply is pending; this must not end the waiting animation.
    client.item(2, 0, 0);
    EXPECT_THAT(client.show("smeltSpriteAnimation"), Not(testing::HasSubstr("effect 361")));
    client.receive("CSItemSmeltRsp", {{"res", false}});
    EXPECT_THAT(client.show("smeltSpriteAnimation"), testing::HasSubstr("effect 361"));
    EXPECT_EQ(willGet(), "0");
    // Position 2 is gone by now, but a failure leaves the five rows as they are.
    EXPECT_EQ(client.textsIn("itemScrollList").size(), 5u);
    choose(0);
    EXPECT_THAT(smelt(), ElementsAre(1));
    // Success rebuilds the list from the bag: without positions 1 and 2, three rows remain.
    client.run("call smeltStacks \"[1]\"\nreceive CSItemSmeltRsp res: true");
    EXPECT_EQ(client.textsIn("itemScrollList").size(), 3u);
    EXPECT_THAT(client.textsIn("currentNumLabel"), ElementsAre("You have: 180"));
}

TEST_F(SmeltTest, NeverSmeltsWhatMovedIntoAChosenPosition) {
    openWithFiveStacks();
    choose(0);
    choose(1);
    // Another item takes over position 1 after it was chosen, so only position 2 may be sent.
    client.item(1, 400130, 1);
    EXPECT_THAT(smelt(), ElementsAre(2));
    client.receive("CSItemSmeltRsp", {{"res", false}});
    choose(2);
    // Reordering drops the choice, so the tap sends no second request.
    client.run("call reOrderItemForSmelt\ntap smeltBtn");
    EXPECT_EQ(client.sentCount("CSItemSmeltReq"), 1);
    EXPECT_EQ(logged("message: Choose an item to smelt first!"), 1);
}
}  // namespace
