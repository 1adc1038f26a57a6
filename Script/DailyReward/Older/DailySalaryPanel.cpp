// The salary panel of the older hub. The host sets it up by running its module while the hub is open.
#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/DailyReward/Older/Dailyreward.h"

namespace {
class DailySalaryPanel : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("DAILYSALARY_BUTTON_GET", [] { sendGetDailyRewardReq(kSalaryPanelKey); });
        onTap("DAILYSALARY_BUTTON_CLOSE", BackToDailyReWard);
        showCaptions(*this, {{"DAILYSALARY_TEXT_TITLE", "Dailyreceive_6000_name"},
                             {"DAILYSALARY_TEXT_GET", "Dailytask_WaitReward"},
                             {"DAILYSALARY_TEXT_DESCRIPTION", "M_DAILYSALARY_DESCRIPTION"}});
    }
};

const ScreenStyle DailySalaryPanel::style{.layout = "DailySalary"};
}  // namespace

MODULE("Script/DailySalary") { attachToLayout<DailySalaryPanel>(); }
