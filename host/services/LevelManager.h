// The level that the hero is in.
#pragma once
#include <map>

#include "host/engine/Node.h"
#include "host/services/UserInfo.h"

// A fighter's figure.
class Figure {
public:
    bool IsHasFightElf(int slot) const { return elves_[slot == 1]; }  // slot 0 or 1; decides whether a rage gauge shows

    // ---- only in the stand-in

    void setFightElf(int slot, bool there) { elves_[slot == 1] = there; }

private:
    bool elves_[2] = {false, false};
};

class LevelLayer : public Layer {
public:
    Figure* getPlayer(PlayerId id);                               // a fighter's figure or null
    void EquipOnePlayerWeapon(int64_t userId, int weaponItemId);  // on that player's figure
    Node* getObjectLayer() const { return objects_; }             // child tag 109 is the world-boss portal

    // ---- only in the stand-in

    static LevelLayer* create() { return new LevelLayer; }
    void addPlayer(PlayerId id, Figure figure) { players_[id] = figure; }

private:
    LevelLayer() { addChild(objects_); }
    std::map<PlayerId, Figure> players_;
    Node* objects_ = Node::create();
};

// The kinds that a level can have; several may hold at once.
struct LevelKind {
    bool pve = false, underground = false, elite = false;
    bool ppve = false, cityDefend = false, guildInstance = false;             // every other player is a teammate
    bool pvp = false, mandPK = false, commonPK = false, bestFighter = false;  // teammates by side
    bool kingOfWar = false, worldBoss = false;
};

class LevelManager {
public:
    static LevelManager* sShareInstance();
    LevelLayer* getCurrentLevelLayer() const { return layer_.get(); }  // null outside a level
    int getCurMapId() const { return mapId_; }
    bool isCurrentPVELevel() const { return kind_.pve; }
    bool isCurrentUndergroundLevel() const { return kind_.underground; }
    bool isCurrentEliteLevel() const { return kind_.elite; }
    bool isCurrentPPVELevel() const { return kind_.ppve; }
    bool isCurrentCityDefendLevel() const { return kind_.cityDefend; }
    bool isCurrentGuildInstanceLevel() const { return kind_.guildInstance; }
    bool isCurrentPVPLevel() const { return kind_.pvp; }
    bool isCurrentMandPKLevel() const { return kind_.mandPK; }
    bool isCurrentCommonPKLevel() const { return kind_.commonPK; }
    bool isCurrentBestFighterLevel() const { return kind_.bestFighter; }
    bool isCurrentPVPKingOfWarLevel() const { return kind_.kingOfWar; }
    bool isCurrentWorldBossLevel() const { return kind_.worldBoss; }  // false in the gold-boss battle

    // ---- only in the stand-in

    void setCurMapId(int mapId) { mapId_ = mapId; }
    void enter(LevelLayer* layer, LevelKind kind);  // a null layer: outside a level

private:
    Weak<LevelLayer> layer_;
    LevelKind kind_;
    int mapId_ = 0;
};
