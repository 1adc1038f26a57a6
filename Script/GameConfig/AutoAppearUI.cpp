// After login the screens that have something for the player appear one after another. The host asks for the next one
// whenever one of them has closed.
#include "Script/DailyLogin/SevenDaysUI.h"
#include "Script/DailyLogin/ThreeDaysUI.h"
#include "Script/DailyReward/dailyRewardMainLayerDataCenter.h"
#include "Script/DailyRewardPVAI/DailyRewardPvaiLayer.h"
#include "Script/GameConfig/InterfaceTables.h"
#include "Script/Notice2.h"
#include "Script/UILayerRouter.h"
#include "host/services/GameManager.h"
#include "host/services/MonthCardManager.h"
#include "host/services/UserData.h"
#include "host/services/XLogicManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct State {
    bool AutoAppear = false;  // from the first screen until there is no further one
    int AutoApearUInum = 0;   // place in EnterAppearUI that was tried last
};
RunState<State> state;

constexpr int kPromotion = 105;

struct AppearUI {
    int id;
    bool (*isDue)();
    void (*open)();
};
const AppearUI screens[] = {
    {101, SevenDaysUI::getEnabeReWard, openSevenDaysUI},
    {102, ThreeDaysUI::getEnabeReWard, openThreeDaysUI},
    {103, [] { return IsOneButtonCanClick(kArenaRewardRow); }, [] { openDailyRewardPvaiLayer(); }},
    {100, [] { return true; }, [] { openNotice2(); }},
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
    const Table::Row row = EnterAppearUI[position];
    const int64_t unlockLevel = row.number("UnlockLevel");
    return unlockLevel && UserData::GetUserLevel() >= unlockLevel ? row.number("ID") : 0;
}

void EnterFristAppearUI() {
    while (++state->AutoApearUInum <= EnterAppearUI.rowCount()) {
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
