/*
 * Holds the bits of world state that the logic asks about, the last entrance and the stars of each
 * dungeon, and turns the hero's errands into log lines without moving him.
 */
#include "host/services/World.h"

#include "host/bridge/RunState.h"
#include "host/engine/Log.h"
#include "host/services/Constants.h"
#include "host/services/MainMenuLayer.h"

void StopHeroMove() { hostLog("StopHeroMove"); }

void Hero::MoveToSpriteTranspoint(bool normal) {
    hostLog(normal ? "the hero walks to the normal dungeons" : "the hero walks to the elite dungeons");
}

GameManager* GameManager::Get() {
    static RunState<GameManager> manager;
    return &manager.get();
}

InstanceManager* InstanceManager::Get() {
    static RunState<InstanceManager> manager;
    return &manager.get();
}

void InstanceManager::onEnterSpecialEntrance(int entrance) {
    hostLog("onEnterSpecialEntrance " + std::to_string(entrance));
    // Stays until the next entrance or setEntrance replaces it; isInBestFighter only compares this
    // value.
    entrance_ = entrance;
}

bool InstanceManager::isInBestFighter() const { return entrance_ == ENTERANCE_BESTFIGHTER; }

int InstanceManager::getOneInstanceStars(int instanceId) const {
    auto stars = stars_.find(instanceId);
    // A dungeon stored with 0 stars gives 0, so "open but unbeaten" stays distinct from -1. The
    // look-up adds no entry.
    return stars == stars_.end() ? -1 : stars->second;
}

SpriteFactory* SpriteFactory::sharedFactory() {
    static SpriteFactory factory;
    return &factory;
}

Node* SpriteFactory::GetMainMenuLayerNode() const { return MainMenuLayer::getMainMenuLayer(); }
void SpriteFactory::ShowElfPanelWithBackPackLayer() const { hostLog("ShowElfPanelWithBackPackLayer"); }
