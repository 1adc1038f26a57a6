// What the player sees after a won battle. The host itself leaves the battle from there.
#include "Script/Common/Screen.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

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
