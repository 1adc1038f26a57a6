#include "Script/FairyLayer/FairyLevelUpLayer.h"

#include "Script/Common/fillText.h"
#include "Script/Common/notBuiltYet.h"
#include "host/services/GameApi.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Speed {
    double factor = 1;
};
RunState<Speed> speed;
}  // namespace

void openFairyLevelUpLayer(int, LastLayer) { notBuiltYet("openFairyLevelUpLayer"); }
int levelUpFairyPos() { return 0; }

void FairyLevelUpLayer::DebugExpSpeed(double number) {
    speed->factor = number / 50000;
    GameApi::showMessage(fillText("Set Exp Speed %s", {number}));
}

double FairyLevelUpLayer::expSpeed() { return speed->factor; }
