// The hero on the map. The stand-in writes his errands to the log.
#pragma once

void StopHeroMove();  // halts the hero's walk before a HUD button opens a screen

class Hero {
public:
    void MoveToSpriteTranspoint(bool normal);  // walks to the normal (true) or elite dungeon transfer point
};

class GameManager {
public:
    static GameManager* Get();
    Hero* getHero() { return hasHero_ ? &hero_ : nullptr; }  // null when there is none

    // ---- only in the stand-in

    void setHasHero(bool there) { hasHero_ = there; }

private:
    Hero hero_;
    bool hasHero_ = false;
};
