// What the player sees after a won battle. The host itself leaves the battle from there.
#include "Script/Screen.h"
#include "host/bridge/Bridge.h"
#include "host/engine/Log.h"

namespace {
class BattleWin : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("backToTown", [] { hostLog("onWinToBack"); });
    }
};

const ScreenStyle BattleWin::style{.layout = "BattleWin"};
}  // namespace

MODULE("Script/UILayer/BattleWin") { attachToLayout<BattleWin>(); }
