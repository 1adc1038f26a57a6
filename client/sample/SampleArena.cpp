// What the host does by itself around the fights of tower and arena, for the sample replies and the console.
#include "host/services/MainMenuLayer.h"
#include "host/services/PvAIManager.h"
#include "runtime/bridge/Bridge.h"

namespace {
void arenaCounts(int triesLeft, int triesBought, int64_t coolDownEnd) {
    PvAIManager::Get()->setCounts(triesLeft, triesBought, coolDownEnd);
}

// A new fight takes the screens of the last one away.
void nextFight() {
    if (const MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer())
        for (const Weak<Layer>& screen : menu->battleScreens())
            if (screen) screen->removeFromParent();
}
}  // namespace

BRIDGE_FUNCTION(arenaCounts);
BRIDGE_FUNCTION(nextFight);
