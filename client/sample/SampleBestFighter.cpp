// The host's side of the match button in the best-fighter arena.
#include "host/ui/Layout.h"
#include "runtime/bridge/Bridge.h"

namespace {
void findMatch() {
    Layout* hud = RIDUD::UIManager::sharedManager()->getUILayout("MainMenu");
    if (auto* cancel = hud ? hud->FindChildObjectByName<Button>("cancelMatchBtn") : nullptr) {
        cancel->setVisible(true);
        cancel->setEnabled(true);
    }
    bridge::call("SendBestFighterJoinReq");
}
}  // namespace

BRIDGE_FUNCTION(findMatch);
