// The tip on the loading screen.
#include <optional>

#include "Script/Common/seedFromClock.h"
#include "Script/GameConfig/Localization.h"
#include "host/engine/Scheduler.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::optional<int>> tipCount;  // none until counted

std::string tip(int number) { return GetLuaLocalization("M_TIPS_" + std::to_string(number)); }

std::string LoadingTips_CalRandomTxt() { return tip(randomInt(1, 16)); }  // however many there are

int countTips() {
    int count = 0;
    while (!tip(count + 1).empty()) ++count;
    return count;
}

// Draws from all tips up to the first gap, anew each second.
std::string GetRandomTxt() {
    if (!*tipCount) *tipCount = countTips();
    if (*tipCount == 0) return "";
    seedFromClock();
    return tip(randomInt(1, **tipCount));
}
}  // namespace

BRIDGE_FUNCTION(LoadingTips_CalRandomTxt);
BRIDGE_FUNCTION_AS("LoadingTips.GetRandomTxt", GetRandomTxt);

MODULE("Script/Loading/loadingTips") { tipCount->reset(); }
