// The announcement board and the login announcement.
#include "Script/NetWork/MsgDispatcher.h"
#include "Script/Notice1.h"
#include "Script/Notice2.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/ui/Layout.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// Runs the two announcement screens on replies written as protobuf text, and reads their lists
// back as plain strings so that whole screens can be compared at once. Notice2 is the board and
// Notice1 the login announcement; both can be open together.
class NoticeTest : public ClientTest {
protected:
    // Goes through the real codec to bytes, so the reply is decoded by the client as one from the
    // network would be.
    void reply(const char* name, const std::string& text) {
        client.receiveBytes(name, ProtobufCodec::fromText(name, text));
    }

    // A row each: "[title]", a text with its runs as "text/size", "--" for a cut line.
    static std::vector<std::string> rows(const char* layout, const char* list) {
        std::vector<std::string> all;
        auto* content =
            RIDUD::UIManager::sharedManager()->getUILayout(layout)->FindChildObjectByName<UIScrollList>(list);
        for (Control* item : content->items()) {
            std::string row;
            // A row's first child tells its kind. Text is an HtmlNode itself, a title keeps its
            // label as the last child of a plain node, and what is neither counts as a cut line.
            Node* node = item->getCurrentNode()->getChildren().front();
            if (auto* html = dynamic_cast<HtmlNode*>(node))
                for (const auto& run : html->runs()) row += run.text + "/" + std::to_string(run.size) + " ";
            else if (auto* label = dynamic_cast<RIDUD::UILabelTTF*>(node->getChildren().back()))
                row = "[" + label->text() + "]";
            else
                row = "--";
            all.push_back(row);
        }
        return all;
    }
    static std::vector<std::string> board() { return rows("Notice2", "NOTICE2_TEXT_CONTENT"); }
    static std::vector<std::string> loginRows() { return rows("Notice1", "NOTICE1_TEXT_CONTENT"); }
};

TEST_F(NoticeTest, TheBoardGroupsTheRunsOfAnAnnouncementIntoParagraphs) {
    // A context without a fontsize ends the paragraph and its own text is not shown, as with
    // "unseen". Breaks at the start, at the end or in a row make no empty paragraphs. A textless
    // run before a break leaves no row either, but one at the end does: size 8 vanishes while size
    // 9 gives "/9 ". The title with %s and %n must come out letter by letter, and even an
    // announcement without text gets its cut line.
    const struct {
        const char* reply;
        std::vector<std::string> rows;
    } cases[] = {
        {R"(content { title: "A" context { text: "a" fontsize: 20 } context { text: "b" fontsize: 20 }
                      context { text: "unseen" } context { text: "c" fontsize: 18 } }
            content { title: "B" context { text: "d" fontsize: 22 } })",
         {"[A]", "a/20 b/20 ", "c/18 ", "--", "[B]", "d/22 ", "--"}},
        {R"(content { context { fontsize: 8 } context {} context { fontsize: 9 } })", {"[]", "/9 ", "--"}},
        {R"(content { title: "%s %n" })", {"[%s %n]", "--"}},
        {R"(content { context {} context { text: "a" fontsize: 9 } context {} context {}
                      context { text: "b" fontsize: 9 }
                      context {} })",
         {"[]", "a/9 ", "b/9 ", "--"}},
    };
    for (const auto& announcements : cases) {
        openNotice2();
        reply("CSAnnouncementRsp", announcements.reply);
        EXPECT_EQ(board(), announcements.rows);
        // Closing lets the next case start from an empty board and send its own request, which the
        // count after the loop relies on.
        client.tap("NOTICE2_BUTTON_CLOSE");
    }
    EXPECT_EQ(client.sentCount("CSAnnouncementReq"), std::ssize(cases));
}

TEST_F(NoticeTest, RepliesToAClosedBoardAreDropped) {
    EXPECT_FALSE(isNotice2Loaded());
    openNotice2();
    EXPECT_TRUE(isNotice2Loaded());
    client.layerClose();
    EXPECT_TRUE(isNotice2Loaded());  // it stays open below other screens
    client.tap("NOTICE2_BUTTON_CLOSE");
    EXPECT_FALSE(isNotice2Loaded());
    // Neither reply may open the board, and neither is kept for later: the board opened next is
    // empty.
    reply("CSAnnouncementRsp", R"(content { title: "A" })");
    reply("CSLoginAnnouncementRsp", R"(content { title: "A" })");
    EXPECT_FALSE(isNotice2Loaded());
    openNotice2();
    EXPECT_THAT(board(), IsEmpty());

    client.logout();
    EXPECT_EQ(openNotice2(), nullptr);  // nothing opens at the login scene
}

// The host asks for it, and nothing else need have been opened before.
TEST_F(NoticeTest, TheLoginAnnouncementIsAddedToTheOpenBoard) {
    openNotice2();
    reply("CSAnnouncementRsp", R"(content { title: "A" })");
    EXPECT_TRUE(*bridge::call("sendLoginAnnouncementReq").as<bool>());
    EXPECT_EQ(client.sentCount("CSLoginAnnouncementReq"), 1);
    reply("CSLoginAnnouncementRsp",
          R"(content { title: "B" context { text: "a" fontsize: 9 } context { text: "b" }
                        context { text: "c" fontsize: 9 } })");
    // Unlike the board's own announcements, these runs get a row each. The run without a size is
    // shown with size 0 instead of ending a paragraph, and no cut line follows.
    EXPECT_THAT(board(), ElementsAre("[A]", "--", "[B]", "a/9 ", "b/0 ", "c/9 "));
}

TEST_F(NoticeTest, TheLoginAnnouncementHasAScreenOfItsOwn) {
    openNotice2();
    openNotice1();
    EXPECT_EQ(client.sentCount("CSLoginAnnouncementReq"), 1);
    // The second reply replaces the first rows instead of adding to them, so the title appears
    // once.
    for (int time = 0; time < 2; ++time)  // when the host has asked as well
        reply("CSLoginAnnouncementRsp", R"(content { title: "A" context { text: "a" fontsize: 9 } })");
    EXPECT_THAT(loginRows(), ElementsAre("[A]", "a/9 "));
    // The board is open too, but while Notice1 is there the login announcement goes to that screen
    // alone.
    EXPECT_THAT(board(), IsEmpty());
    // The extra part of the chat toolbar is off while Notice1 is open, and its close button has to
    // bring it back.
    EXPECT_FALSE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
    client.tap("NOTICE1_BUTTON_CLOSE");
    EXPECT_EQ(RIDUD::UIManager::sharedManager()->getUILayout("Notice1"), nullptr);
    EXPECT_TRUE(MainMenuLayer::getMainMenuLayer()->chatToolbar().extra);
    // The board hasn't been closed here, and still the stack is empty.
    EXPECT_EQ(screenStackSize(), 0);
}

TEST_F(NoticeTest, BothOpenAfreshWhenTheHostHasEndedTheSceneBelowThem) {
    openNotice1();
    openNotice2();
    // The logout takes the scene away without a tap on either close button, so the screens must
    // notice by themselves that they are gone.
    client.logout();
    EXPECT_FALSE(isNotice2Loaded());
    client.login();
    // Drops the messages of the login, so the two requests below can come from nothing but the new
    // openings.
    client.takeSent();
    openNotice1();
    openNotice2();
    EXPECT_THAT(client.takeSent(), ElementsAre("CSLoginAnnouncementReq", "CSAnnouncementReq"));
    // The buttons must belong to the new screens, not to those lost with the old scene.
    client.tap("NOTICE1_BUTTON_CLOSE");
    client.tap("NOTICE2_BUTTON_CLOSE");
}
}  // namespace
