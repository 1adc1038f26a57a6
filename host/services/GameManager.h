// The hero on the map. The stand-in writes his errands to the log.
#pragma once

void StopHeroMove();                            // halts the hero's walk before a HUD button opens a screen
void autoSearchPathToInstance(int instanceId);  // sends the hero to the dungeon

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

class GameDataManager {
public:
    static GameDataManager* Get();
    void setHeroAutoAttack(bool on);  // false when a battle ends
};

// The joystick on the screen.
class HSJoystick {
public:
    static HSJoystick* Get();
    void setIsEnable(bool enabled);
};
