/*
 * Feeds announcements and advertisements to the client as server messages, lets time pass with
 * client.tick and reads text, colour, visibility and height of the band back from the UI tree.
 * What arrives waits in a queue that the layer looks at once a second. The layer then opens the
 * band, holds the line and either goes on to the next one or closes. The lengths of the ticks are
 * chosen to land inside or after one of these phases, so a change of the timings reaches many
 * tests.
 */
#include "Script/GameConfig/Localization.h"
#include "Script/Marquee/MarqueeDataCenter.h"
#include "Script/Marquee/MarqueeLabel.h"
#include "Script/Marquee/MarqueeMessage.h"
#include "host/engine/Scheduler.h"
#include "host/ui/Layout.h"
#include "host/ui/Widgets.h"
#include "runtime/protobuf/ProtobufCodec.h"
#include "tests/ClientTest.h"

using testing::ElementsAre;

namespace {
constexpr Color3 kPlayer{46, 208, 255}, kText{255, 255, 204}, kNumber{204, 0, 255}, kNotice{255, 255, 0};

// One coloured run of text. Equality covers text and colour, and the stream operator makes a
// failed comparison readable.
struct Piece {
    std::string text;
    Color3 color;
    friend bool operator==(const Piece&, const Piece&) = default;
    friend std::ostream& operator<<(std::ostream& out, const Piece& piece) {
        return out << piece.text << " in " << piece.color.r << "/" << piece.color.g << "/" << piece.color.b;
    }
};

class MarqueeTest : public ClientTest {
protected:
    MarqueeTest() { initMarqueeData(); }

    // Encoding the fields to bytes first takes the message through the client's decoding as well.
    void announce(const std::string& fields) {
        client.receiveBytes("CSMarqueeRsp", ProtobufCodec::fromText("CSMarqueeRsp", fields));
    }
    // Sends one part without a colour. The priority travels in opt, and a higher number shows
    // earlier.
    void advertise(const std::string& text, int priority = 0) {
        client.receive("CSMaAdvertisingRsp", {{"content", std::vector<Fields>{{{"text", text}}}}, {"opt", priority}});
    }

    // Null as long as the layout doesn't exist.
    static Node* band() {
        Layout* layout = RIDUD::UIManager::sharedManager()->getUILayout("MarqueeLayout");
        return layout ? layout->FindChildObjectByName("frameBG")->getCurrentNode() : nullptr;
    }
    // Needs an existing layout, since band() is used directly. The labels hang below the band's
    // first child, and nodes of other kinds are skipped.
    static std::vector<Piece> pieces() {
        std::vector<Piece> all;
        if (band()->getChildren().empty()) return all;
        for (Node* node : band()->getChildren().front()->getChildren())
            if (auto* label = dynamic_cast<RIDUD::UILabelTTF*>(node)) all.push_back({label->text(), label->color()});
        return all;
    }
    static std::string text() {  // "" while the band is hidden
        std::string all;
        if (band() && band()->isVisible())
            for (const Piece& piece : pieces()) all += piece.text;
        return all;
    }
    // What the band shows one after another until that time has passed.
    std::vector<std::string> watch(double seconds) {
        // Samples twenty times a second and records changes. A hidden band adds no entry, so the
        // same text before and after a gap counts once.
        std::vector<std::string> seen;
        for (; seconds > 0; seconds -= 0.05) {
            client.tick(0.05);
            if (std::string now = text(); !now.empty() && (seen.empty() || seen.back() != now)) seen.push_back(now);
        }
        return seen;
    }
};

TEST_F(MarqueeTest, TemplatesAreFilledAndColoured) {
    // Besides the regular templates, a player named %s stays literal, item 7 adds no piece, the
    // slashes in player1 of 3000 split it into three parts, and id 5 opens the band without a
    // piece.
    const struct {
        const char* fields;
        std::vector<Piece> line;
    } cases[] = {
        {R"(marquee_id: 101 player1: "Mira" item_id: 400112)",
         {{"Mira", kPlayer}, {" has had incredible luck and won ", kText}, {"Heartwood Crown", {200, 100, 255}}}},
        {R"(marquee_id: 301 player1: "Mira" player2: "Bo" item_id: 500010)",
         {{"Mira", kPlayer},
          {" has ambushed the escort of ", kText},
          {"Bo", {255, 255, 0}},
          {" and carried off ", kText},
          {"Gift Box", {200, 100, 255}}}},
        {R"(marquee_id: 201 player1: "Mira" item_id: 2001)",
         {{"A light appears in the sky! The Fae ", kText},
          {GetLuaLocalization("FAIRY_2001_NAME"), kNumber},
          {" has chosen to follow ", kText},
          {"Mira", kPlayer},
          {". Congratulations!", kText}}},
        {R"(marquee_id: 401 player1: "Mira" number: 12)",
         {{"Mira", kPlayer},
          {" has won ", kText},
          {"12", kNumber},
          {" duels in a row! Who can stop this hero?", kText}}},
        {R"(marquee_id: 3000 player1: "Maintenance/2:00/4:00")",
         {{"[Notice] ", kNotice},
          {"Maintenance", kNotice},
          {" - ", kNotice},
          {"2:00", kNotice},
          {" - ", kNotice},
          {"4:00", kNotice}}},
        {R"(marquee_id: 101 player1: "%s" item_id: 7)",
         {{"%s", kPlayer}, {" has had incredible luck and won ", kText}}},
        {R"(marquee_id: 5 player1: "Mira")", {}},
    };
    for (const auto& [fields, line] : cases) {
        announce(fields);
        // Up to a second until the layer looks and 0.2 seconds to open fit into 1.5.
        client.tick(1.5);
        EXPECT_TRUE(band()->isVisible()) << fields;
        EXPECT_EQ(pieces(), line) << fields;
        // Outlasts the rest of the display, so the next case starts with a closed band.
        client.tick(5);
        EXPECT_FALSE(band()->isVisible()) << fields;
    }
}

TEST_F(MarqueeTest, AdvertisementsBringTheirOwnText) {
    // Without content the band stays closed, whatever the priority.
    client.receive("CSMaAdvertisingRsp", {{"opt", 5}});
    client.tick(1.5);
    EXPECT_FALSE(band()->isVisible());
    // The percent sign must come out literally, and colour fields that are left out count as 0.
    client.receive("CSMaAdvertisingRsp",
                   {{"content", std::vector<Fields>{{{"red", 1}, {"green", 2}, {"blue", 3}, {"text", "100%d"}},
                                                    {{"text", " fun"}}}}});
    client.tick(1);
    EXPECT_THAT(pieces(), ElementsAre(Piece{"100%d", {1, 2, 3}}, Piece{" fun", {0, 0, 0}}));
}

TEST_F(MarqueeTest, ALoneAnnouncementOpensTheBandStaysForTwoHoldsAndCloses) {
    // Times count from the first visible frame. The band has its full height by 0.2, keeps it
    // until 4 and is hidden by 4.8, when a tenth of the height is left.
    const struct {
        double until;
        bool visible;
        float height;
    } steps[] = {{0.1, true, 0.75f}, {0.2, true, 1},     {4, true, 1},
                 {4.4, true, 0.55f}, {4.6, true, 0.19f}, {4.8, false, 0.1f}};
    advertise("A");
    while (!band()->isVisible()) client.tick(0.05);  // the layer looks for announcements once a second
    double now = 0;
    for (const auto& step : steps) {
        client.tick(step.until - now);
        now = step.until;
        EXPECT_EQ(band()->isVisible(), step.visible) << now;
        EXPECT_NEAR(band()->getScaleY(), step.height, 0.001) << now;
    }
    // The closing left the height at 0.1, so the next line has to bring it back to 1.
    advertise("B");
    client.tick(1.3);
    EXPECT_EQ(text(), "B");
    EXPECT_EQ(band()->getScaleY(), 1);
}

TEST_F(MarqueeTest, TheTenNewestWaitAndTheMostImportantShowsFirst) {
    advertise("first");
    client.tick(1.5);
    // The queue keeps the ten newest of these twelve, so 1 and 2 are dropped. 7 and 11 have
    // priority 5, and among equals the older one goes first.
    for (int number = 1; number <= 12; ++number) advertise(std::to_string(number), number == 7 || number == 11 ? 5 : 0);
    EXPECT_THAT(watch(4), ElementsAre("first", "7"));
    // Overtakes 11, which came earlier, but doesn't interrupt 7, which is already on the band.
    advertise("urgent", 9);
    EXPECT_THAT(watch(40), ElementsAre("7", "urgent", "11", "3", "4", "5", "6", "8", "9", "10", "12"));
    EXPECT_EQ(text(), "");
}

// From the second hold on the next one may take its place, on a band that is open already.
TEST_F(MarqueeTest, AWaitingAnnouncementFollowsWithoutReopeningTheBand) {
    advertise("A");
    client.tick(1.5);
    advertise("B");
    // A band that closed in between would make text() empty, which ends the loop and fails the
    // last check.
    while (text() == "A") {
        client.tick(0.05);
        EXPECT_TRUE(band()->isVisible());
        EXPECT_EQ(band()->getScaleY(), 1);
    }
    EXPECT_EQ(text(), "B");
}

// The timers meet that way only when frames are late, so the test holds the band in its own hands.
TEST_F(MarqueeTest, AnAnnouncementThatMeetsTheClosingBandOpensItAgain) {
    Node* node = Node::create();
    Display::getRunningScene()->addChild(node);
    MarqueeLabel label(node);
    label.setLabel({});
    while (node->getScaleY() != 1) client.tick(0.05);
    // The label is updated by hand until the height leaves 1, the moment at which the closing has
    // begun.
    while (node->getScaleY() == 1) {
        label.update();
        client.tick(0.05);
    }
    // The opening starts from 0 at once. A closing that still ran on would shrink or hide the band
    // again, which the last two checks would show.
    label.setLabel({});
    EXPECT_EQ(node->getScaleY(), 0);
    client.tick(0.3);
    EXPECT_EQ(node->getScaleY(), 1);
    EXPECT_TRUE(node->isVisible());
}

TEST_F(MarqueeTest, ItComesBackAfterTheHostRemovedItsLayer) {
    advertise("A");
    client.tick(1.5);
    // The count has to be the same after the return: the lost layer's timer must not run on beside
    // the new one.
    const int timers = Scheduler::timerCount();
    // Both still wait when the layer goes and are shown afterwards, so the queue has to outlive
    // the layer.
    for (const char* lost : {"B", "C"}) advertise(lost);
    client.hostRemoves("MarqueeUILayer");
    client.tick(0.1);
    EXPECT_TRUE(client.isOpen("MarqueeUILayer"));
    EXPECT_EQ(Scheduler::timerCount(), timers);
    EXPECT_THAT(watch(20), ElementsAre("B", "C"));
}

TEST_F(MarqueeTest, LogoutDropsWhatWaitsAndALaterLoginShowsEachAnnouncementOnce) {
    advertise("A");
    clearMarqueeData();
    client.logout();
    advertise("B");  // waits for the next login
    client.tick(3);
    client.login();
    initMarqueeData();
    announce(R"(marquee_id: 1101)");
    advertise("C");
    // The three are B from before the login, announcement 1101 and C. A was dropped with the old
    // data.
    EXPECT_THAT(watch(20), testing::SizeIs(3));
    EXPECT_EQ(text(), "");
}
}  // namespace
