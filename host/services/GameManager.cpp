/*
 * Logs the hero's errands, the auto-attack switch and the joystick switch. GameManager alone has
 * state here, whether there is a hero, and is held in a RunState; the other two singletons are
 * plain statics without fields.
 */
#include "host/services/GameManager.h"

#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

void StopHeroMove() { hostLog("StopHeroMove"); }
void autoSearchPathToInstance(int instanceId) { logCall("autoSearchPathToInstance", instanceId); }

void Hero::MoveToSpriteTranspoint(bool normal) {
    hostLog(normal ? "the hero walks to the normal dungeons" : "the hero walks to the elite dungeons");
}

GameManager* GameManager::Get() {
    static RunState<GameManager> manager;
    return &manager.get();
}

GameDataManager* GameDataManager::Get() {
    static GameDataManager manager;
    return &manager;
}

void GameDataManager::setHeroAutoAttack(bool on) { logCall("setHeroAutoAttack", on); }

HSJoystick* HSJoystick::Get() {
    static HSJoystick joystick;
    return &joystick;
}

void HSJoystick::setIsEnable(bool enabled) { logCall("HSJoystick setIsEnable", enabled); }
