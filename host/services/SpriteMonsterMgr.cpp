/*
 * Draws a monster's remaining health on the overlay named WorldBossHPUI and does nothing while
 * that overlay is absent. Preparing a monster ahead of a fight only leaves a log line.
 */
#include "host/services/SpriteMonsterMgr.h"

#include <algorithm>

#include "host/ui/Control.h"
#include "host/ui/Layout.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

SpriteMonsterMgr* SpriteMonsterMgr::Get() {
    static RunState<SpriteMonsterMgr> manager;
    return &manager.get();
}

void SpriteMonsterMgr::CreateCacheMonster(int monsterId) { logCall("CreateCacheMonster", monsterId); }

void SpriteMonsterMgr::updateSpecialMonsterHPLayer(int monsterId, int64_t hp, int64_t fullHp, int kind) {
    logCall("updateSpecialMonsterHPLayer", monsterId, hp, fullHp, kind);
    const Layout* overlay = RIDUD::UIManager::sharedManager()->getUILayout("WorldBossHPUI");
    if (!overlay) return;
    const bool isCity = kind == 3;
    // A full health of 0 gives an empty bar without dividing. The clamp keeps the scale in range:
    // 150 of 100 draws as 1.
    const float left = fullHp > 0 ? std::clamp(static_cast<float>(hp) / static_cast<float>(fullHp), 0.f, 1.f) : 0;
    if (auto* bar = overlay->FindChildObjectByName<Picture>(isCity ? "cityHPBar" : "bossHPBar"))
        bar->getCurrentNode()->setScale(left, 1);
    // The city has no number.
    if (auto* number = isCity ? nullptr : overlay->FindChildObjectByName<Label>("bossHPNum"))
        number->setString(std::to_string(hp) + "/" + std::to_string(fullHp));
}
