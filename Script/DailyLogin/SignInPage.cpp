/*
 * Runs the sign-in page: up to 28 day cells, a button to sign today and one to make up a missed
 * day. The page sends a request, and each reply is only a signal to read the hero's record again.
 * SignInState derives the counts and the permissions from that record, and setSignTimes puts them
 * on the page. After a sign-in or a make-up the reward is also announced, taken from the table row
 * of the newest signed day.
 */
#include "Script/DailyLogin/SignInPage.h"

#include <algorithm>
#include <ctime>

#include "Script/Common/Kit.h"
#include "Script/Common/controlIn.h"
#include "Script/GameConfig/RewardTables.h"
#include "host/services/UserData.h"

namespace {
constexpr int kCells = 28;
constexpr int kResignPrice = 20;  // only named here: the server takes it

// By the calendar of the device, not of the server.
bool isToday(int64_t time) {
    // The two fields are copied out at once because localtime may return the same storage at each
    // call. The year is needed too, as the day of the year alone repeats.
    const auto dateOf = [](std::time_t seconds) {
        const std::tm* local = std::localtime(&seconds);
        return local ? std::optional(std::pair(local->tm_year, local->tm_yday)) : std::nullopt;
    };
    return dateOf(time) == dateOf(serverTime());
}

// The host brings the hero's record up to date before it hands on a reply, so the replies themselves are never read.
struct SignInState {
    // With now_day 10 and signed_day 7, three days are missed. If today is unsigned, one of the
    // three is today and two can be made up. With signed_day 9 the only missed day is today, so
    // there is nothing to make up.
    explicit SignInState(const UserInfo& hero)
        : signedDays(hero.m_signin_signed_day),
          missedDays(std::max<int64_t>(0, minus(hero.m_signin_now_day, signedDays))),
          canSign(!isToday(hero.m_signin_last_signtime)) {}
    bool canResign() const { return missedDays > (canSign ? 1 : 0); }  // today counts as missed until it is signed

    // Must stay declared before missedDays, whose initializer reads it: members are initialized in
    // the order of declaration.
    int signedDays;
    int64_t missedDays;
    bool canSign;
};

// Both ends of each range are excluded, so 442001 and 442999 are no fragments while 442002 and
// 442998 are.
bool isFragment(int64_t itemId) { return (itemId > 442001 && itemId < 442999) || (itemId > 491000 && itemId < 491999); }

void addDoubleMark(Node& cell, Table::Row day, int64_t itemId) {
    // The mark is picked by the VIP level from which the day doubles; a level without a frame
    // leaves the cell unmarked.
    Sprite* mark =
        frameIfAny(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_DOUBLE_VIP", day.number("Vip_number")));
    if (!mark) return;
    const float shift = isFragment(itemId) ? 9 : 0;  // a fragment's icon has a wider rim
    mark->setPosition({centreOf(cell).x + shift, centreOf(cell).y + shift});
    cell.addChild(mark);
}

// Relies on the count having been raised already: when it has gone from 6 to 7, row 7 is the day
// just signed. A count without a row announces nothing.
void showGetRewardTips() {
    const Table::Row day = Sing_in[UserData::GetUserInfo().m_signin_signed_day];
    if (!day) return;
    // Doubling needs both the flag and the level. With Vip_number 3, a hero of level 3 sees a
    // reward of 5 as x10, one of level 2 as x5.
    const bool doubled = day.number("SDouble") == 1 && UserData::GetVipLevel() >= day.number("Vip_number");
    for (const ItemPair reward : itemPairs(day.text("Reward")))
        if (const std::string name = itemName(reward.id); !name.empty())
            ShowMessage(
                fillText("%s %sx%d", {localized("M_PK_INTRODUCTION_2"), name, times(reward.count, doubled ? 2 : 1)}));
}

class SignInPage : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        label("resign_text").setString(localized("M_SING_IN_TEXT1"));
        onPage<Label>("sign_text").setString(localized("M_SING_IN_TEXT"));
        // Shows the captions without numbers until the first reply has been handled.
        showCounts("", "");
        onTap(onPage<Button>("signBtn"), [] { sendAndWait("CSSignInReq"); });
        onTap("reSignBtn",
              [this] { ask(localized("M_SING_IN_TEXT2", kResignPrice), [] { sendAndWait("CSSignInAgainReq"); }); });
        // A number without a row in the table gets no cell setup here, and so no entry in
        // signGotFlag.
        for (int number = 1; number <= kCells; ++number)
            if (const Table::Row day = Sing_in[number]) addCell(day);

        sendAndWait("CSListSignInInfoReq");
        onMessage("CSListSignInInfoRsp", [this](const Message&) { setSignTimes(); });
        for (const char* reply : {"CSSignInRsp", "CSSignInAgainRsp"})
            onMessage(reply, [this](const Message&) {
                setSignTimes();
                showGetRewardTips();
            });
    }

    // For the names that the window's tab bears too, which the layout finds first.
    template <class T>
    T& onPage(const std::string& name) const {
        return controlIn<T>(container("SignInLayer"), name);
    }

    void addCell(Table::Row day) {
        constexpr int kTakenMarkTag = 1;
        Button& cell = button(numbered("checkBtn", day.key()));
        cell.setImages(frameOf(kSevenDaySheet, "map_ui_7day_FRAME_CHECK_ICON"),
                       frameOf(kSevenDaySheet, "map_ui_7day_FRAME_CHECK_ICON_ON"));
        const std::vector<ItemPair> rewards = itemPairs(day.text("Reward"));
        // The rewards are copied into the handler, which outlives this call. A tap shows a tip for
        // each reward, though the cell pictures only the first.
        onTap(cell, [&cell, rewards] {
            for (const ItemPair reward : rewards) showItemTip(cell, reward.id);
        });
        if (rewards.empty()) return;
        showItem(cell, rewards.front(), {.tip = kNoTip, .fontSize = 18});
        if (day.number("SDouble") == 1) addDoubleMark(*cell.getCurrentNode(), day, rewards.front().id);
        if (Sprite* mark = frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_GOT")) {
            // Starts hidden, as the number of signed days may not be known yet; setSignTimes
            // reveals it.
            mark->setVisible(false);
            putAtCentre(*cell.getCurrentNode(), mark, 0, kTakenMarkTag);
            signGotFlag[day.key()] = mark;
        }
    }

    void showCounts(const std::string& signedDays, const std::string& missedDays) {
        label("sign_times_text").setString(localized("M_SING_IN_NUMBER") + signedDays);
        label("notsign_times_text").setString(localized("M_NOT_SING_IN_NUMBER") + missedDays);
    }

    void setSignTimes() {
        const SignInState state(UserData::GetUserInfo());
        showCounts(std::to_string(state.signedDays), std::to_string(state.missedDays));
        // Cells are signed from the first onwards without gaps: with 5 signed days the marks of
        // cells 1 to 5 show. A made-up day therefore extends the run and does not fill a certain
        // date.
        for (const auto& [number, mark] : signGotFlag) mark->setVisible(number <= state.signedDays);
        onPage<Button>("signBtn").setEnabled(state.canSign);
        button("reSignBtn").setEnabled(state.canResign());
        // The tab is marked while either action is open, so signing today does not clear the mark
        // if earlier days can still be made up.
        setMark(button("signBtn"), state.canSign || state.canResign());  // the window's tab
    }

    std::map<int, Sprite*> signGotFlag;  // by cell
};

const ScreenStyle SignInPage::style{.layout = "ThreeDaysUI"};
}  // namespace

void attachSignInPage() { attachToLayout<SignInPage>(); }
