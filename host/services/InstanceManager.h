// The hero's progress through the dungeons, and the special entrances.
#pragma once
#include <unordered_map>

#include "host/engine/Node.h"

class InstanceManager {
public:
    static InstanceManager* Get();
    void onEnterSpecialEntrance(int entrance);  // takes the hero to a special entrance's map
    void onLeaveSpecialEntrance(int entrance);  // leaves that map
    bool isInBestFighter() const;               // whether the hero stands in the best-fighter arena
    // Compared with LevelManager::getCurMapId.
    int getSpecialEnteranceMapId(int entrance) const { return 900000 + entrance; }
    int getOneInstanceStars(int instanceId) const;  // -1 when the dungeon is not open
    bool checkInstanceCanEnter(int instanceId) const { return getOneInstanceStars(instanceId) != -1; }

    // ---- only in the stand-in

    void setEntrance(int entrance) { entrance_ = entrance; }                             // 0: the hero is in none
    void setOneInstanceStars(int instanceId, int stars) { stars_[instanceId] = stars; }  // -1 closes a dungeon again

private:
    int entrance_ = 0;
    std::unordered_map<int, int> stars_;
};

class InstanceListLayer {
public:
    static InstanceListLayer* Get();
    void showInstanceInfo(Layer* over, int instanceId, int type, Point centre);  // dungeon details over that screen
};
