// After login the screens that have something for the player appear one after another. The host asks for the next one
// whenever one of them has closed.
#include "Script/Common/callFeature.h"
#include "Script/GameConfig/InterfaceTables.h"
#include "Script/UILayerRouter.h"
#include "host/services/GameManager.h"
#include "host/services/MonthCardManager.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/RunState.h"

namespace {
struct State {
    bool AutoAppear = false;  // from the first screen until there is no further one
    int AutoApearUInum = 0;   // place in Controls that was tried last
};
RunState<State> state;

constexpr int kPromotion = 105, kArenaReward = 6003;

struct AppearUI {
    int id;
    bool (*isDue)();
    void (*open)();
};
const AppearUI screens[] = {
    {101, [] { return callFeature<bool>("SevenDaysUI.getEnabeReWard"); },
     [] { callFeature("on7dayRewardButtonClicked"); }},
    {102, [] { return callFeature<bool>("ThreeDaysUI.getEnabeReWard"); },
     [] { callFeature("ThreeDaysUI.CreateLayer"); }},
    {103, [] { return callFeature<bool>("DailyRewardMainLayer.IsOneButtonCanClick", kArenaReward); },
     [] { callFeature("DailyRewardPvaiLayer.CreateLayer"); }},
    {100, [] { return true; }, [] { callFeature("onNotice2"); }},
    {104, [] { return MonthCardManager::Get()->hasMonthCard(); },
     [] { showUILayerByTag(UITagTable::MonthCardRewardLayer, true); }},
};

void setLoginNum(int num) {
    hostLog("automatic screens begin anew, login " + std::to_string(num));
    state->AutoApearUInum = 0;
}

bool IsLoadAutoAppear() { return state->AutoAppear; }

// The screen at that place, or 0 when the hero's level doesn't see it.
int64_t getEnterAppearUI(int position) {
    const Table::Row row = Controls[position];
    const int64_t unlockLevel = row.number("UnlockLevel");
    return unlockLevel && UserData::GetUserLevel() >= unlockLevel ? row.number("ID") : 0;
}

void EnterFristAppearUI() {
    while (++state->AutoApearUInum <= Controls.rowCount()) {
        const int64_t id = getEnterAppearUI(state->AutoApearUInum);
        if (id == kPromotion) return XLogicManager::sharedManager()->qorPromotion();
        for (const AppearUI& screen : screens) {
            if (screen.id != id || !screen.isDue()) continue;
            StopHeroMove();
            state->AutoAppear = true;
            return screen.open();
        }
    }
    state->AutoAppear = false;
}
}  // namespace

BRIDGE_FUNCTION(setLoginNum);
BRIDGE_FUNCTION(IsLoadAutoAppear);
BRIDGE_FUNCTION(EnterFristAppearUI);
