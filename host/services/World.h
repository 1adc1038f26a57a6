// The hero in the world, and the places he can be sent to. The stand-in writes each errand to the log.
#pragma once
#include <map>

#include "host/engine/Node.h"

void StopHeroMove();  // halts the hero's walk before a HUD button opens a screen

class Hero {
public:
    void MoveToSpriteTranspoint(bool normal);  // walks to the normal (true) or elite dungeon transfer point
};

class GameManager {
public:
    static GameManager* Get();
    Hero* getHero() { return hasHero_ ? &hero_ : nullptr; }  // null when there is none
    void setHasHero(bool there) { hasHero_ = there; }

private:
    Hero hero_;
    bool hasHero_ = false;
};

class InstanceManager {
public:
    static InstanceManager* Get();
    void onEnterSpecialEntrance(int entrance);      // takes the hero to a special entrance's map
    bool isInBestFighter() const;                   // whether the hero stands in the best-fighter arena
    int getOneInstanceStars(int instanceId) const;  // -1 when the dungeon is not open

    void setEntrance(int entrance) { entrance_ = entrance; }
    void setStars(int instanceId, int stars) { stars_[instanceId] = stars; }

private:
    int entrance_ = 0;
    std::map<int, int> stars_;
};

class SpriteFactory {
public:
    static SpriteFactory* sharedFactory();
    Node* GetMainMenuLayerNode() const;          // the main-menu layer: one parent for all screens
    void ShowElfPanelWithBackPackLayer() const;  // training panel beside the bag
};
