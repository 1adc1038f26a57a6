/*
 * Translates a screen's name into the number of its help topics and remembers the last one found,
 * which the help screen reads when it opens. The name must therefore be set before the screen is
 * shown, as showHelp() does.
 */
#include "Script/HelpUI/HelpManager.h"

#include <map>

#include "Script/UILayerRouter.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
const std::map<std::string, int> HelpUIDefine{
    {"AlchemyUILayer", 1},   {"ElfExploerLayer", 2},      {"CardUILayer", 3},    {"EnchaseUILayer", 4},
    {"SpriteElfLayer", 5},   {"FairyExpeditionLayer", 6}, {"PeakArenaLayer", 7}, {"SpriteMergeLayer", 8},
    {"DragonHeartLayer", 9}, {"ManorWarLayer", 10},       {"LevelLottery", 11},
};
RunState<int> recentHelpIndex;
}  // namespace

bool setRecentHelpIndex(const std::string& screen) {
    auto feature = HelpUIDefine.find(screen);
    if (feature == HelpUIDefine.end()) return false;
    *recentHelpIndex = feature->second;
    return true;
}

int getRecentHelpIndex() { return *recentHelpIndex; }

void showHelp(const std::string& screen) {
    // The result is ignored: an unknown name still opens the help screen, with the feature that
    // was named last.
    setRecentHelpIndex(screen);
    showUILayerByTag(UITagTable::HelpUILayer, true);
}

BRIDGE_FUNCTION(setRecentHelpIndex);
BRIDGE_FUNCTION(getRecentHelpIndex);
