// The hero's progress through the dungeons.
#pragma once
#include <unordered_map>

class InstanceManager {
public:
    static InstanceManager* Get();

    int getOneInstanceStars(int instanceId) const;  // -1 when the dungeon is not open

    // What the stand-in reports: -1 closes a dungeon again.
    void setOneInstanceStars(int instanceId, int stars) { stars_[instanceId] = stars; }

private:
    std::unordered_map<int, int> stars_;
};
