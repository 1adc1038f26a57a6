// After a defeat the game shows one tip on what would make the hero stronger, with a button that leads there.
#include <algorithm>
#include <utility>

#include "Script/Common/Drawing.h"
#include "Script/Common/Modules.h"
#include "Script/Common/Screen.h"
#include "Script/GameConfig/Table.h"
#include "Script/UILayerRouter.h"
#include "host/services/Dialogs.h"
#include "host/services/InstanceManager.h"
#include "host/services/LevelManager.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// What can be improved: the tip's text, its icon, and the screen or action behind its button.
const Table End_Prompt{"End_Prompt", "End_Prompt"};

struct Death {
    bool isBackToTown = false;  // the hero comes back to town after dying
};
RunState<Death> death;

template <size_t count>
bool isOneOf(const std::string_view (&names)[count], std::string_view name) {
    return std::ranges::find(names, name) != std::end(names);
}

// Some tips only advise. Those that send the hero on a journey leave an empty place on the screen stack.
void openImprovement(const std::string& name) {
    static constexpr std::string_view withoutScreen[] = {"ElfExploerLayer", "DailyTaskLayer", "SkillSelectLayer"};
    static constexpr std::string_view journeys[] = {"NormalFBTranspoint", "EliteFBTranspoint", "EnterUnderCity"};
    if (name.empty()) return;
    if (isOneOf(withoutScreen, name)) return hostLog("no screen for the tip: " + name);
    showUILayerByName(name, true);
    if (isOneOf(journeys, name)) PushOneLayer(nullptr);
}

bool showTip(const Message& reply) {
    Table::Row tip = End_Prompt[reply.number("imp_item")];
    if (!tip) return false;
    PopupRewardLayer::ShowByIconName(
        std::string(tip.text("Text")), systemIconFrame(tip.text("LookFace")), "M_CONFIRM", false, false,
        [screen = std::string(tip.text("OpenLayerName"))] { openImprovement(screen); }, nullptr, 6);
    return true;
}

bool isSpecialArena(int mapId) {
    auto* instances = InstanceManager::Get();
    return mapId == instances->getSpecialEnteranceMapId(ENTERANCE_WORLDBOSS) ||
           mapId == instances->getSpecialEnteranceMapId(ENTERANCE_BESTFIGHTER);
}

void enteredTown() {
    const bool cameBack = std::exchange(death->isBackToTown, false);
    if (!cameBack || UserData::getHeroHp() != 0 || isSpecialArena(LevelManager::sShareInstance()->getCurMapId()))
        return;
    addMsgCallBack("CSPlayerMayImproveRsp", showTip);  // stays for the run
    send_message("CSPlayerMayImproveReq", {});
}
}  // namespace

BRIDGE_FUNCTION_AS("DeathTipSystem_SetBackToTown", [] { return death->isBackToTown = true; });

MODULE_WITH(kHudModule, "Script/DeathTip/DeathTipSystem") {
    onEvent(module, GM_E_ENTER_MAINLAND_COLOR_LAYER_OVER, enteredTown);
}
