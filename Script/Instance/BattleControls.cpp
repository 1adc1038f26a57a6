#include "Script/Instance/BattleControls.h"

#include "Script/UILayerRouter.h"
#include "host/services/GameManager.h"

void setBattleControlsEnabled(bool enabled) {
    if (enabled)
        ShowOneLayerByTag(UITagTable::BattleUILayer);
    else
        HideOneLayerByTag(UITagTable::BattleUILayer);
    HSJoystick::Get()->setIsEnable(enabled);
}

void freezeBattle() {
    GameDataManager::Get()->setHeroAutoAttack(false);
    setBattleControlsEnabled(false);
}
