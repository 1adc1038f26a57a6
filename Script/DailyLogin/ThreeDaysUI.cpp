/*
 * Shows the login reward window with its two tabs and handles the claim for consecutive login
 * days. The server's attributes set the current day and whether today's bundle is taken; the
 * window derives the look of all seven days from these two values. A claim goes out only for
 * today, and its answer sets the flag and redraws that day. The sign-in tab is handed over to
 * SignInPage, which is attached to the same layout.
 */
#include "Script/DailyLogin/ThreeDaysUI.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/DailyLogin/SignInPage.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "Script/GameConfig/AwardDaily.h"
#include "host/services/XLogicManager.h"

namespace {
constexpr int kDays = 7;  // every later day is the seventh again

struct ThreeDaysData {
    int currDay = 0;     // consecutive login days; 0 while unknown
    bool taken = false;  // today's bundle
};
RunState<ThreeDaysData> data;

// Changes of the flag go through here so that the hub's login row follows: it is passed 0 once
// today's bundle is taken and 1 while it waits.
void setTaken(bool taken) {
    data->taken = taken;
    IsOneKeyContainsDailyRewardId(kLoginRewardRow, taken ? 0 : 1);
}

// Only the first drop that is filled counts, also when it names no item.
ItemPair firstDropOf(Table::Row bundle) {
    // A slot holding "0" is empty and skipped. With "0" in the first slot and a filled second, the
    // second is the reward; later ones are ignored.
    for (int slot = 1; slot <= kDropsOfABundle; ++slot)
        if (const std::string_view drop = bundle.text(numbered("RaidDrops", slot)); drop != "0")
            return toItemPair(drop);
    return {};
}

// A day without a row gives an empty reward, whose id of 0 tells the caller to draw nothing.
ItemPair rewardOf(int day) {
    ItemPair reward;
    for (const Table::Row bundle : bundlesOf({Bundle::loginDay}))
        if (bundle.number("Type2") == day) reward = firstDropOf(bundle);  // the last row wins
    return reward;
}

std::string countText(int64_t count) {
    constexpr double kThousand = 1000;
    const auto number = static_cast<double>(count);
    // Strictly above a thousand: 1000 is written in full, while 2000 is divided down to 2 and gets
    // the "k".
    return number > kThousand ? numberText(number / kThousand) + "k" : numberText(number);
}

// Names the kind of reward but no day, since only the current day can be claimed.
void claim() {
    if (ThreeDaysUI::getEnabeReWard()) sendGetDailyRewardReq(PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME);
}

void showFitted(Node& holder, Sprite* icon) {
    constexpr int kIconTag = 1;
    putAtCentre(holder, icon, 0, kIconTag);
    if (!icon) return;
    const Size room = holder.getContentSize(), size = icon->getContentSize();
    // The smaller ratio keeps the whole icon inside without distorting it. A 50 by 200 icon in a
    // 100 by 100 holder gives 2 and 0.5, so 0.5 is used, then divided by the interface scale.
    const float scale = std::min(room.width / size.width, room.height / size.height) / uiScale();
    icon->setScale(scale, scale);
}

class ThreeDaysLayer : public Screen {
public:
    static const ScreenStyle style;

    // Shows exactly one of three looks. With currDay 3 and its bundle waiting, day 3 has the
    // button, days 1 and 2 the past picture and 4 to 7 the future one. Once it is taken, day 3
    // joins the past days. While currDay is 0, all seven are future.
    void updateShowBySelectDay(int day) {
        const bool claimable = day == data->currDay && !data->taken;
        setVisible(numbered("getBtn", day), claimable);
        button(numbered("getBtn", day)).setEnabled(claimable);
        setVisible(numbered("ThreeDaysBack", day) + "Pic", day <= data->currDay && !claimable);
        setVisible(numbered("ThreeDaysBackNot", day) + "Pic", day > data->currDay);
        const ItemPair reward = rewardOf(day);
        if (!reward.id) return;
        showFitted(nodeOf(numbered("ThreeDays", day) + "Get"), itemIcon(reward.id));
        label(numbered("threeDays", day) + "GetNum").setString(countText(reward.count));
    }

private:
    enum class Tab { login, signIn };

    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("landBtn", [this] { select(Tab::login); });
        onTap("signBtn", [this] { select(Tab::signIn); });
        showCaptions(*this, {{"land_text", "M_LOGIN_TEXT"}, {"sign_text", "M_SING_IN_TEXT"}});
        // The page works on containers and controls of this window's own layout, so it is attached
        // here and not opened as a screen.
        attachSignInPage();
        select(Tab::login);
        for (int day = 1; day <= kDays; ++day) {
            onTap(numbered("getBtn", day), claim);
            updateShowBySelectDay(day);
        }
    }

    // Switching only shows one container and hides the other; neither tab is rebuilt.
    void select(Tab tab) {
        button("landBtn").setSelected(tab == Tab::login);
        button("signBtn").setSelected(tab == Tab::signIn);
        setVisible("LoginRewardLayer", tab == Tab::login);
        setVisible("SignInLayer", tab == Tab::signIn);
        label("treeDaysTitle").setString(localized(tab == Tab::login ? "M_SING_IN_TITLE" : "M_SING_IN_TEXT"));
    }

    void onClosed(CloseWay way) override {
        if (way != kByHost) XLogicManager::sharedManager()->notifyShowNextAppearUI();
    }
};

const ScreenStyle ThreeDaysLayer::style{.tag = UITagTable::ThreeDaysUI,
                                        .file = "ThreeDaysUI",
                                        .layout = "ThreeDaysUI",
                                        .onStack = true,
                                        .closesOn = ClosesOn::layerCloseAndDisconnect};

const Route route{UITagTable::ThreeDaysUI, openThreeDaysUI};

void onAttributes(const Message& reply) {
    for (const auto [key, value] : attributesIn(reply)) {
        // The lower bound is 1 because 0 is kept for "unknown". A twelfth day in a row becomes 7.
        if (key == PB_ATTR_CONTINUE_LOGIN_TIMES) data->currDay = static_cast<int>(std::clamp<int64_t>(value, 1, kDays));
        // Despite the attribute's name, a value other than 0 means that the bundle is already
        // taken.
        if (key == PB_ATTR_GET_THREE_DAY_REWARD_ENABLE_FLAG) setTaken(value != 0);
    }
}

void onClaimAnswered(const Message& reply) {
    const auto window = findScreen<ThreeDaysLayer>();
    // Other daily rewards are answered by the same message, so the reply must be matched to this
    // claim before its result is used.
    if (!window || !answersClaim(reply, PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME) || !reply.flag("succ")) return;
    setTaken(true);
    tell("M_GET_SUCCESS");
    if (data->currDay != 0) window->updateShowBySelectDay(data->currDay);
}

bool registThreeDaysRewardRspAndSendReq() {
    addMsgCallBack("CSAttributesRsp", onAttributes);
    addMsgCallBack("CSGetDailyRewardRsp", onClaimAnswered);
    // Once the day is known, further calls send no request; after clearData the next call asks
    // again.
    if (data->currDay == 0)
        sendCSGetUserAttributesReq({PB_ATTR_CONTINUE_LOGIN_TIMES, PB_ATTR_GET_THREE_DAY_REWARD_ENABLE_FLAG});
    return true;
}
}  // namespace

void openThreeDaysUI() { openScreen<ThreeDaysLayer>(); }
bool ThreeDaysUI::getEnabeReWard() { return data->currDay != 0 && !data->taken; }
void ThreeDaysUI::clearData() { *data = {}; }

BRIDGE_FUNCTION(registThreeDaysRewardRspAndSendReq);
BRIDGE_FUNCTION_AS("clearThreeDaysData", ThreeDaysUI::clearData);
