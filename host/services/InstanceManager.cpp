/*
 * Tracks the special entrance the hero is in and the stars of each dungeon. Entering the
 * best-fighter arena also changes the current map and tells the logic.
 */
#include "host/services/InstanceManager.h"

#include "host/services/Constants.h"
#include "host/services/LevelManager.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

InstanceManager* InstanceManager::Get() {
    static RunState<InstanceManager> manager;
    return &manager.get();
}

void InstanceManager::onEnterSpecialEntrance(int entrance) {
    logCall("onEnterSpecialEntrance", entrance);
    // Set before the calls below, so isInBestFighter already answers true while the logic handles
    // them. The map is switched before them too.
    entrance_ = entrance;
    if (entrance == ENTERANCE_BESTFIGHTER) {
        LevelManager::sShareInstance()->setCurMapId(getSpecialEnteranceMapId(entrance));
        bridge::call("OnEnterBestFighterEntrance");
        bridge::call("ShowBestFighterRankListBtn", false);
    }
}

void InstanceManager::onLeaveSpecialEntrance(int entrance) {
    logCall("onLeaveSpecialEntrance", entrance);
    // Leaving an entrance other than the current one changes nothing.
    if (entrance_ == entrance) entrance_ = 0;
}

bool InstanceManager::isInBestFighter() const { return entrance_ == ENTERANCE_BESTFIGHTER; }

int InstanceManager::getOneInstanceStars(int instanceId) const {
    auto stars = stars_.find(instanceId);
    // Tells a dungeon without an entry from one that is open with 0 stars.
    return stars == stars_.end() ? -1 : stars->second;
}

InstanceListLayer* InstanceListLayer::Get() {
    static InstanceListLayer list;
    return &list;
}

void InstanceListLayer::showInstanceInfo(Layer*, int instanceId, int type, Point) {
    logCall("showInstanceInfo", instanceId, type);
}
