/*
 * Tests the mailbox against replies made by hand: the list of a page, the detail of one mail and
 * the confirmed changes of status. The screen asks for a page, then for a mail, and sends a change
 * when the player opens, takes or deletes. A change takes effect only when its confirmation comes,
 * and other replies may arrive in between; many of the tests play exactly that. In the status
 * values used here, 0 is unread, 2 read, 3 taken and 4 deleted.
 */
#include "Script/Common/Texts.h"
#include "Script/Mail/MailMsg.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {
// Mail n has the id 86400 / n and holds coins when n is odd.
class MailTest : public ClientTest {
protected:
    void openBox(int total) {
        client.hero("m_totalMailNum", total);
        client.tap("mailBtn");
    }
    static Fields mail(int n, Fields more) {
        more.insert(more.end(), {{"mail_id_high", 86400}, {"mail_id_low", n}});
        return more;
    }
    // The mails are sent from last to first, so the screen has to place them by their index and
    // not by their order in the reply.
    void list(int first, int last, int status = 2) {
        std::vector<Fields> mails;
        for (int n = last; n >= first; --n)
            mails.push_back({{"index", n}, {"mail", mail(n, {{"mail_status", status}, {"has_attach", n % 2 == 1}})}});
        client.receive("CSGetMailListRsp", {{"base_mails", mails}});
    }
    void detail(int n) {
        // The vector holds n % 2 copies, so an odd mail gets one item of 500 and an even one none.
        const std::vector<Fields> items(n % 2, {{"item_id", 416001}, {"item_num", 500}});
        client.receive("CSGetMailInfoRsp", {{"mail", mail(n, {{"from", "Mira"}, {"items", items}})}});
    }
    // Plays the server's confirmation, with a pair of mail number and new status for each mail.
    void changed(const std::vector<std::pair<int, int>>& changes) {
        std::vector<Fields> mails;
        for (const auto& [n, status] : changes) mails.push_back(mail(n, {{"new_status", status}}));
        client.receive("CSSetMailStatusRsp", {{"mails", mails}});
    }
    // Each change ends with a space, so taking mails 1 and 3 reads "1>3 3>3 ".
    std::string askedChanges() {  // "mail>status" for each
        std::string all;
        const MessageList changes = client.sent("CSSetMailStatusReq").messages("mails");
        for (const Message& each : changes)
            all += fillText("%d>%d ", {each.number("mail_id_low"), each.number("new_status")});
        return all;
    }
    std::string askedRange() { return client.sentText("CSGetMailListReq"); }
    bool asks(const char* key) { return client.show().find(localized(key)) != std::string::npos; }
};

TEST_F(MailTest, AnEmptyMailboxAsksForNothing) {
    openBox(0);
    client.tap("getALLBt");
    EXPECT_THAT(client.takeSent(), IsEmpty());
    for (const char* name : {"mailBt1", "getBt", "deleteBt", "NextPageBt", "LastPageBt"})
        EXPECT_FALSE(client.sees(name)) << name;
}

TEST_F(MailTest, NineMailsMakeThreePages) {
    openBox(9);
    // A page holds four mails, so nine make 4 + 4 + 1. The first step has no tap, because opening
    // the box asks for the first page by itself.
    const struct {
        const char* tap;
        int first, last;
        const char* page;
    } steps[] = {
        {"", 1, 4, "1/3"}, {"NextPageBt", 5, 8, "2/3"}, {"NextPageBt", 9, 9, "3/3"}, {"LastPageBt", 5, 8, "2/3"}};
    for (const auto& step : steps) {
        if (*step.tap) client.tap(step.tap);
        EXPECT_EQ(askedRange(), fillText("index_start: %d index_over: %d", {step.first, step.last}));
        list(step.first, step.last, 0);
        EXPECT_THAT(client.textsIn("pageNumLabel"), ElementsAre(step.page));
        EXPECT_EQ(client.sees("NextPageBt"), step.last < 9);
        EXPECT_EQ(client.sees("LastPageBt"), step.first > 1);
        EXPECT_EQ(client.sees("mailBt2"), step.last > step.first);
        // The first mail of a page is opened without a tap, and as it is unread, a change to read
        // goes out for it.
        EXPECT_EQ(askedChanges(), fillText("%d>2 ", {step.first}));
    }
    // Only mail 5 is confirmed as read, so its neighbour on the page keeps the picture of a new
    // mail.
    changed({{5, 2}});
    EXPECT_THAT(client.textOf("mailIcon1"), HasSubstr("MAIL_OPEN"));
    EXPECT_THAT(client.textOf("mailIcon2"), HasSubstr("MAIL_NEW"));
}

TEST_F(MailTest, AMailIsFetchedOnceALogin) {
    openBox(2);
    list(1, 2);
    detail(1);
    // The high half of the id is a time in seconds since 1970: 86400 is one day, which gives
    // January 2.
    EXPECT_THAT(client.textsIn("mailTimeLable"), ElementsAre("1970-1-2"));
    EXPECT_THAT(client.textsIn("mailAttachmentList"), ElementsAre("500"));
    // The detail is already there, so the tap asks for nothing more; the one request stems from
    // the opening of the page.
    client.tap("mailBt1");
    EXPECT_EQ(client.sentCount("CSGetMailInfoReq"), 1);
    client.logout();
    // A detail that arrives after the logout must not be kept for whoever logs in next.
    detail(1);
    EXPECT_FALSE(getMailDetailById({86400, 1}));
    EXPECT_THAT(getMailInfoList(), IsEmpty());
}

TEST_F(MailTest, OnlyAMailWithAttachmentsShowsTheirCaptionAndList) {
    openBox(3);
    list(1, 3);
    for (const auto& [n, hasAttachments] : {std::pair{1, true}, {2, false}, {3, true}}) {
        detail(n);
        for (const char* name : {"attachmentLable", "mailAttachmentList", "getBt"})
            EXPECT_EQ(client.sees(name), hasAttachments) << name << " of mail " << n;
        EXPECT_TRUE(client.sees("deleteBt"));
    }
}

TEST_F(MailTest, DeletingAsksOnlyAboutItemsAndTheQuestionStaysWithItsMail) {
    openBox(4);
    list(1, 4);
    detail(2);
    // Mail 2 holds nothing, so it is deleted without a question. Mail 1 holds coins and is asked
    // about first.
    client.tap("deleteBt");
    EXPECT_EQ(askedChanges(), "2>4 ");
    detail(1);
    client.tap("deleteBt");
    EXPECT_TRUE(asks("M_MESSAGE_DELETED_TIPS_2"));
    // The detail of mail 3 arrives while the question is open. The yes must still delete mail 1.
    detail(3);
    client.tap("yes");
    EXPECT_EQ(askedChanges(), "1>4 ");
}

TEST_F(MailTest, TheQuestionAfterATakeIsAboutTheMailTaken) {
    openBox(4);
    list(1, 4);
    detail(1);
    client.tap("getBt");
    EXPECT_EQ(client.sentText("CSSetMailStatusReq"), "mails { mail_id_high: 86400 mail_id_low: 1 new_status: 3 }");
    // Mail 3 is on show when the take of mail 1 is confirmed. The question is about mail 1, but
    // the mark of a taken mail must not appear on mail 3. Back on mail 1 the mark is there, and
    // the button to take can't be tapped any more.
    detail(3);
    changed({{1, 3}});
    EXPECT_TRUE(asks("M_MESSAGE_DELETED_TIPS_3"));
    EXPECT_FALSE(client.sees("alreadyGotPic"));
    client.tap("yes");
    EXPECT_EQ(askedChanges(), "1>4 ");
    client.tap("mailBt1");
    EXPECT_TRUE(client.sees("alreadyGotPic"));
    EXPECT_THROW(client.tap("getBt"), ClientError);
}

TEST_F(MailTest, TakeAllOffersToDeleteWhatItEmptied) {
    openBox(8);
    list(1, 4, 0);  // unread ones too
    client.tap("getALLBt");
    // Of mails 1 to 4 only the odd ones hold items, so only these are taken.
    EXPECT_EQ(askedChanges(), "1>3 3>3 ");
    changed({{1, 3}, {3, 3}});
    EXPECT_TRUE(asks("M_MESSAGE_DELETED_TIPS_4"));
    // Another page arrives under the open question, and the yes still means mails 1 and 3. The new
    // mails are already taken, so taking all again sends nothing.
    list(5, 8, 3);
    client.tap("yes");
    EXPECT_EQ(askedChanges(), "1>4 3>4 ");
    client.takeSent();
    client.tap("getALLBt");
    EXPECT_THAT(client.takeSent(), IsEmpty());
}

TEST_F(MailTest, ADeletionFetchesThePageAgainAndAsksNothing) {
    openBox(6);
    list(5, 6);
    client.tap("getALLBt");
    // One reply confirms both a take and a deletion. The deletion wins: the page is fetched again,
    // from 5 to 6 as there are six mails, and no question follows.
    changed({{5, 3}, {6, 4}});
    EXPECT_FALSE(asks("M_MESSAGE_DELETED_TIPS_4"));
    EXPECT_EQ(askedRange(), "index_start: 5 index_over: 6");
    // The page comes back empty, and the label returns to the first page.
    client.receive("CSGetMailListRsp", {});
    EXPECT_FALSE(client.sees("mailBt1"));
    EXPECT_THAT(client.textsIn("pageNumLabel"), ElementsAre("1/2"));
    client.tap("closeBt");
    // With the box closed a deletion still leads to a request, but for the range 0 to 0.
    changed({{1, 4}});
    EXPECT_EQ(askedRange(), "index_start: 0 index_over: 0");
}
}  // namespace
