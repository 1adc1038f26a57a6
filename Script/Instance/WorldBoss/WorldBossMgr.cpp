// Joins the host's world-boss mode, its entrance map and its battle, to the screens.
#include "Script/Common/Kit.h"
#include "Script/Instance/BattleControls.h"
#include "Script/Instance/WorldBoss/WorldBossDamageLayer.h"
#include "Script/Instance/WorldBoss/WorldBossFailLayer.h"
#include "Script/Instance/WorldBoss/WorldBossOverLayer.h"
#include "Script/Instance/WorldBoss/WorldBossRemainTimeLayer.h"
#include "host/services/LevelManager.h"

namespace {
void onDefeat(const Message& notice) {
    // The notice may arrive when the player is no longer in the boss's level, and then there is
    // nothing to revive for.
    if (!LevelManager::sShareInstance()->isCurrentWorldBossLevel()) return;
    showWorldBossFailLayer({notice.number("coin"), notice.number("reputation"), notice.number("revival_time")});
}

void onEnd(const Message& notice) {
    WorldBossResult result;
    // The rows are keyed by rank, so their order in the notice does not matter; if a rank came
    // twice, the later row would win.
    for (const Message& row : notice.messages("ranking"))
        result.ranking.insert_or_assign(row.number("rank"), WorldBossRanking::of(row));
    result.selfRanking = WorldBossRanking::of(notice.message("self_ranking"));
    result.lastKill = WorldBossRanking::of(notice.message("last_killer"));
    showWorldBossOverLayer(std::move(result));
}

// Serves the entrance map and the battle; the flag picks the form of both overlays. The handlers
// are registered before the request goes out, so that onEnd is in place for a CSWBRewardRsp.
void OnEnterWorldBoss(bool inBattle) {
    showWorldBossRemainTimeLayer(inBattle);
    showWorldBossDamageLayer(inBattle);
    addMsgCallBack("CSWBPlayerFailRsp", onDefeat);
    addMsgCallBack("CSWBRewardRsp", onEnd);
    send_message("CSWBRewardReq", {});
    // The health bars and the button back to town belong to the battle alone.
    if (!inBattle) return;
    showUILayerByTag(UITagTable::WorldBossHPLayer, true);
    Controls::of("BattleUI").setVisible("backToTown", false);
}

// Whether the boss has started is asked of the overlay with the remaining time, so while that is
// not open the portal answers that it is closed.
bool OnPressWorldBossPortal() {
    if (isWorldBossStarted())
        askForBossBattle();
    else
        tell("M_WORLDBOSS_NOTOPEN");
    return true;
}

// Does nothing when there is no level at the moment or the level has no portal.
void SetPortalVisible(bool visible) {
    constexpr int kPortalTag = 109;
    const LevelLayer* level = LevelManager::sShareInstance()->getCurrentLevelLayer();
    if (Node* portal = level ? level->getObjectLayer()->getChildByTag(kPortalTag) : nullptr)
        portal->setVisible(visible);
}

bool GetWorldBossViewPlayer() {
    send_message("CSWBViewPlayersReq", {});
    return true;
}

// The defeat screen disabled the battle controls when it opened, so they are enabled again here.
bool HideWorldBossFailLayer() {
    closeWorldBossFailLayer();
    setBattleControlsEnabled(true);
    return true;
}
}  // namespace

BRIDGE_FUNCTION(OnEnterWorldBoss);
BRIDGE_FUNCTION(OnPressWorldBossPortal);
BRIDGE_FUNCTION(SetPortalVisible);
BRIDGE_FUNCTION(GetWorldBossViewPlayer);
BRIDGE_FUNCTION(HideWorldBossFailLayer);

MODULE("Script/Instance/WorldBossMgr") {}  // its entry points are there from the start
