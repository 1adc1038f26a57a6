/*
 * Shows the eight-day gift window and sends its claims. The window reads and writes the shared
 * record of SevenDaysData: a tap on a day cell sets selectDay, showDay redraws from it, and the
 * claim buttons send that day to the server. A successful answer redraws an open window, while the
 * masks that mark a day as taken arrive separately with the attributes. Those are asked for again
 * whenever one of the two events at the end of the file fires.
 */
#include "Script/DailyLogin/SevenDaysUI.h"

#include "Script/Common/Kit.h"
#include "Script/DailyLogin/SevenDaysData.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "host/ui/ControlNames.h"

namespace {
constexpr const char* kCell = "map_ui_7day_FRAME_7DAY_DAY1_REWARDBACK";
constexpr const char* kSelectedCell = "map_ui_7day_FRAME_7DAY_DAY1_REWARDBACK_SELECT";
constexpr int kSlots = 6, kFirstVipSlot = 5;

// Sends nothing unless the normal gift of the selected day is claimable. Before the first
// attributes arrive selectDay is 0, which stateOf reports as locked.
void claim() {
    const SevenDaysData& data = sevenDaysData();
    if (data.normalGift(data.selectDay) == GiftState::claimable)
        send_message("CSGetLoginRewardReq", {{"someday", data.selectDay}});
}

// Both gifts share one request, and the VIP one is told apart by the offset: day 3 goes out as
// 1003, where the normal gift sends 3.
void claimVip() {
    constexpr int kVipDayOffset = 1000;
    if (UserData::GetVipLevel() < 1) return tell("M_7DAY_VIPNOTENOUGH");
    send_message("CSGetLoginRewardReq", {{"someday", kVipDayOffset + sevenDaysData().selectDay}});
}

// whenClaimable is used in the claimable state alone, so each button passes its own wording for
// it.
std::string captionOf(GiftState state, const std::string& whenClaimable) {
    if (state == GiftState::taken) return localized("M_LOGINREWARD_ALREADYGOT");
    return state == GiftState::locked ? "Locked" : whenClaimable;
}

class SevenDaysLayer : public Screen {
public:
    static const ScreenStyle style;

    // The claim buttons follow selectDay, which at the opening may be another day than the one shown.
    void showDay(int shown) {
        // Runs over the cells that exist, so it can be called before setupContent has built them.
        // The shown day gets no normal image, and its selection picture stands in its place.
        for (const auto& [day, cell] : cells_) {
            cell.button->setImages(day == shown ? nullptr : frameOf(kSevenDaySheet, kCell),
                                   frameOf(kSevenDaySheet, kSelectedCell));
            if (cell.selection) cell.selection->setVisible(day == shown);
            // One mark stands for both gifts: a day whose normal bundle is taken but whose VIP
            // bundle is not stays unmarked.
            if (cell.takenMark)
                cell.takenMark->setVisible(data_.normalGift(day) == GiftState::taken &&
                                           data_.vipGift(day) == GiftState::taken);
        }
        showRewards(eightDayRewards(shown));
        enableClaims();
        label("btn_gettext").setString(captionOf(data_.normalGift(data_.selectDay), localized("Dailytask_WaitReward")));
        label("btn_gettextVip").setString(captionOf(data_.vipGift(data_.selectDay), "Claim"));
        for (int day = 1; day <= kGiftDays; ++day) setVisible(numbered("bar_mark", day), day == shown);
    }

private:
    struct DayCell {
        Button* button = nullptr;
        Sprite *selection = nullptr, *takenMark = nullptr;
    };

    void InitLayer() override {
        // Each opening starts at the current day, whatever was selected when the window last
        // closed.
        data_.selectDay = data_.currDay;
        onTap("closeBtn", [this] { destroy(); });
        onTap("getBtn", claim);
        onTap("getBtnVip", claimVip);
        onTap("buyDiamondBtn", [this] { buyDiamonds(); });
        enableClaims();
        showProgress();
        // With the day still unknown there are no cells and no rewards; the window then has only
        // its buttons and an empty bar.
        if (data_.currDay > 0) setupContent();
    }

    // Also called from InitLayer, because showDay does not run there while the day is unknown.
    void enableClaims() {
        button("getBtn").setEnabled(data_.normalGift(data_.selectDay) == GiftState::claimable);
        button("getBtnVip").setEnabled(data_.vipGift(data_.selectDay) == GiftState::claimable);
    }

    void showProgress() {
        constexpr Color3 kNotReached{116, 113, 119};
        showBar(picture("bar"), data_.currDay, kGiftDays);
        for (int day = 1; day <= kGiftDays; ++day)
            label(numbered("text_daynum", day)).setColor(day <= data_.currDay ? kWhite : kNotReached);
    }

    void setupContent() {
        for (int day = kGiftDays; day >= 1; --day) addDay(day);  // the list fills from the right
        // Slots 5 and 6 get a frame and a VIP picture of their own. This is done once, by slot and
        // not by what a day's bundles hold.
        for (int slot = kFirstVipSlot; slot <= kSlots; ++slot)
            Row(nodeOf(numbered("reward_btn", slot)), kSevenDaySheet,
                numbered("map_ui_7day_FRAME_7DAY_FRAME_REWARD", slot))
                .picture(numbered("map_ui_7day_FRAME_7DAY_VIP", slot));
        // While the second day's bundle waits, the list opens at its beginning.
        const int firstShown = data_.normalGift(2) == GiftState::claimable ? 1 : data_.currDay;
        // With currDay 5 and the second day's gift waiting, the list opens at day 1 while
        // selectDay stays 5, so the claim buttons still act on day 5.
        scrollTo(firstShown);
        showDay(firstShown);
    }

    void addDay(int day) {
        constexpr int kTouchPriority = -132;
        const Row row = Row::tappable(list("scrollList"), kSevenDaySheet, kCell, kSelectedCell, kTouchPriority);
        nameControl(row.self(), numbered("sevenDay", day));
        onTap(row.self(), [this, day] {
            // selectDay must change before showDay runs, which takes the state and caption of the
            // claim buttons from it.
            data_.selectDay = day;
            showDay(day);
        });
        // The entry is made before the picture is looked up, so a cell without a picture can still
        // be selected; showDay checks the pointers that may be null.
        DayCell& cell = cells_[day];
        cell.button = &row.self();
        cell.selection = row.picture(kCell, kSelectedCell);
        Sprite* dayPicture = Sprite::createFromFile(numbered("UI/ui_7day_reward", day) + ".png");
        if (!dayPicture) return;  // such a cell has no caption and no mark either
        row.picture("map_ui_7day_FRAME_7DAY_DAY1_REWARDPIC", dayPicture);
        row.label("map_ui_7day_FRAME_7DAY_DAY1_TEXT", localized(numbered("M_SEVEN_DAY_", day)),
                  {.size = 16, .align = Align::centre});
        cell.takenMark = row.picture("map_ui_7day_FRAME_7DAY_DAY1_GOTMARK");
    }

    void scrollTo(int day) {
        UIScrollList& days = list("scrollList");
        // Measures from the end where day 8 lies up to and including the given day, and scrolls by
        // what the view cannot hold. With a content width of 800 and a view of 300, day 5 gives
        // 400 and an offset of 100; days 6 to 8 fit without one.
        const float upToDay = days.getContentSize().width / kGiftDays * static_cast<float>(kGiftDays + 1 - day);
        if (const float beyond = upToDay - days.getViewSize().width; beyond > 0) days.setStartOffset({beyond, 0});
    }

    void showRewards(const std::vector<ItemPair>& rewards) {
        for (int slot = 1; slot <= kSlots; ++slot) {
            const std::string icon = numbered("reward_btn", slot), count = numbered("reward_num", slot);
            // Four rewards fill slots 1 to 4 and hide 5 and 6; rewards past the sixth are not
            // shown.
            const bool filled = slot <= std::ssize(rewards);
            setVisible({icon, count}, filled);
            if (!filled) continue;
            const ItemPair reward = rewards[static_cast<size_t>(slot - 1)];
            showItem(button(icon), reward, {.count = ItemCount::never});
            label(count).setString(amountText(reward.count));
        }
    }

    void buyDiamonds() {
        MainMenuLayer::getMainMenuLayer()->ShowChargeLayer(true);
        destroy();
    }

    void onClosed(CloseWay way) override {
        if (way != kByHost) XLogicManager::sharedManager()->notifyShowNextAppearUI();
    }

    // A reference to the shared record, so new masks and clearData are seen here without copying.
    SevenDaysData& data_ = sevenDaysData();
    std::map<int, DayCell> cells_;  // by day
};

const ScreenStyle SevenDaysLayer::style{.tag = UITagTable::SevenDaysLayer,
                                        .file = "SevenDaysUI",
                                        .layout = "SevenDaysUI",
                                        .onStack = true,
                                        .closesOn = ClosesOn::layerCloseAndDisconnect};

const Route route{UITagTable::SevenDaysLayer, openSevenDaysUI};

// The day shows as taken only once the server has sent the new mask.
void onClaimAnswered(const Message& reply) {
    if (!reply.flag("succ")) return;
    tell("M_GET_SUCCESS");
    // Taken by reference, so the step from day 2 to 3 is kept in the shared record even when no
    // window is open.
    int& selectDay = sevenDaysData().selectDay;
    if (selectDay == 2) selectDay = 3;  // only the second day moves on by itself
    if (auto window = findScreen<SevenDaysLayer>()) window->showDay(selectDay);
}

bool registSevenDaysRewardRspAndSendReq() {
    addMsgCallBack("CSGetLoginRewardRsp", onClaimAnswered);
    askForSevenDaysData();
    return true;
}
}  // namespace

void openSevenDaysUI() { openScreen<SevenDaysLayer>(); }

// Not a pure query: it moves the selection back to the current day, which an open window's claim
// buttons would then act on. Only the normal gift counts, and an unknown day gives false.
bool SevenDaysUI::getEnabeReWard() {
    SevenDaysData& data = sevenDaysData();
    data.selectDay = data.currDay;
    return data.normalGift(data.currDay) == GiftState::claimable;
}

// Overwrites the record in place, so references to it, such as the window's data_, stay valid.
void SevenDaysUI::clearData() { sevenDaysData() = {}; }

BRIDGE_FUNCTION(registSevenDaysRewardRspAndSendReq);

// A change of VIP level asks again as well as entering the mainland does, so the day and both
// masks are renewed then.
MODULE_WITH(kHudModule, "Script/UILayer/SevenDaysUI") {
    for (const int event : {GM_E_ENTER_MAINLAND, GM_ATTR_VIP_LEVEL_CHANGE})
        onEvent(module, event, registSevenDaysRewardRspAndSendReq);
}
