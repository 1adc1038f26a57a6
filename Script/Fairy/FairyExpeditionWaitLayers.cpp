/*
 * Shows two kinds of waiting: for an expedition that isn't open yet, the days on which it opens,
 * and for one under way, the time left. Both dialogs read their data once in InitLayer and send no
 * requests. The first is a still picture of the expedition's description, while the second
 * rewrites its label from a countdown timer.
 */
#include "Script/Fairy/FairyExpeditionWaitLayers.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyExpeditionDialog.h"

namespace {
// Joins the names of the days behind a leading text, without a space after the comma.
std::string openDaysText(const std::vector<int>& days) {
    std::string text = localized("M_EXPEDITION_UNOPEN_OPENDAY");
    const char* separator = "";
    // The exchange gives back the old separator and leaves a comma for the next round. Days 1 and
    // 3 therefore become the first name, a comma and the third name, with no comma in front.
    for (int day : days) text += std::exchange(separator, ",") + GetLuaLocalization(numbered("M_EXPEDITION_DAY_", day));
    return text;
}

class FairyExpeditionPreopenLayer : public FairyExpeditionDialog {
public:
    static const ScreenStyle style;
    using FairyExpeditionDialog::FairyExpeditionDialog;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        showIconAndName();
        const auto expedition = record();
        // Opened by its tag the dialog has no expedition, and the layout's own contents remain.
        if (!expedition) return;
        label("openTimeLabel").setString(openDaysText(expedition->open_date));
        picture("positivePic").setSprite(getExpeditionElementIcon(expedition->positive_element));
        picture("negativePic").setSprite(getExpeditionElementIcon(expedition->negative_element));
        showDuration(expedition->duration);
    }
};

class FairyExpeditionCountDownLayer : public FairyExpeditionDialog {
public:
    static const ScreenStyle style;
    using FairyExpeditionDialog::FairyExpeditionDialog;

private:
    // The state is checked again here, since time is the end of a run only while the status is
    // running. In any other status the dialog shows icon and name but starts no timer.
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        showIconAndName();
        const auto run = state();
        if (!run || run->status != ExpeditionStatus::running) return;
        // The timer belongs to this dialog alone; the slots of the expedition screen use the
        // numbers after it.
        countdown(TIMER_EXPEDITION_START, run->time, [this](int left) { showTimeLeft(left); });
        // Fills the label at once instead of waiting for the first call of the timer.
        showTimeLeft(minus(run->time, serverTime()));
    }

    // At zero the last text stays. Asking the server whether the run has ended is left to the
    // countdown on the expedition screen.
    void showTimeLeft(int64_t seconds) {
        if (seconds > 0) label("timeLabel").setString(durationText(seconds));
    }
};

const ScreenStyle FairyExpeditionPreopenLayer::style =
    dialogStyle(UITagTable::FairyExpeditionPreopenLayer, "FairyExpeditionPreopenUI", "FairyExditionPreopenLayout");
const ScreenStyle FairyExpeditionCountDownLayer::style = dialogStyle(
    UITagTable::FairyExpeditionCountDownLayer, "FairyExpeditionCountDownUI", "FairyExditionCountDownLayout");

const Route preopenRoute{UITagTable::FairyExpeditionPreopenLayer, [] { openScreen<FairyExpeditionPreopenLayer>(); }};
const Route countDownRoute{UITagTable::FairyExpeditionCountDownLayer,
                           [] { openScreen<FairyExpeditionCountDownLayer>(); }};
}  // namespace

void openFairyExpeditionPreopenLayer(int expeditionId) { openScreen<FairyExpeditionPreopenLayer>(expeditionId); }
void openFairyExpeditionCountDownLayer(int expeditionId) { openScreen<FairyExpeditionCountDownLayer>(expeditionId); }
