/*
 * Passes requests for a boss battle, and changes to the player's controls and the battle's pace,
 * on to the host. Nothing is remembered here, so whoever disables the controls must enable them
 * again.
 */
#include "Script/Instance/BattleControls.h"

#include "Script/Common/Requests.h"
#include "Script/UILayerRouter.h"
#include "host/engine/Scheduler.h"
#include "host/services/GameManager.h"

void askForBossBattle() {
    constexpr int kBossBattle = 290000;
    sendAndWait("CSBattleCreateReq", {{"battle_id", kBossBattle}, {"map_id", 0}});
}

void stopAutoAttack() { GameDataManager::Get()->setHeroAutoAttack(false); }

void setBattleControlsEnabled(bool enabled) {
    if (enabled)
        ShowOneLayerByTag(UITagTable::BattleUILayer);
    else
        HideOneLayerByTag(UITagTable::BattleUILayer);
    HSJoystick::Get()->setIsEnable(enabled);
}

void resumeNormalSpeed() { Scheduler::setTimeScale(1); }
