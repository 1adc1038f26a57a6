/*
 * Opens a plain layout in which only the close button is wired, and leads back to the hub of the
 * daily rewards afterwards.
 */
#include "Script/DailyReward/vipReward.h"

#include "Script/Common/Kit.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"

namespace {
class vipReward : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("BUTTON_CLOSE", [this] { destroy(); });
    }

    void onClosed(CloseWay way) override {
        // A close by the host itself doesn't bring up the hub; every other way of closing does.
        if (way != kByHost) showDailyRewardHub(true);
    }
};

const ScreenStyle vipReward::style{.tag = UITagTable::vipReward,
                                   .file = "vipReward",
                                   .layout = "vipRewardPanel",
                                   .onStack = true,
                                   .showsChatAfter = kByPlayer | kByBroadcast,
                                   .watchesForTheRun = true};
}  // namespace

void openVipReward() { openScreen<vipReward>(); }
