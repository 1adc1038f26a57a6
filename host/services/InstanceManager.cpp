#include "host/services/InstanceManager.h"

#include "host/bridge/RunState.h"

InstanceManager* InstanceManager::Get() {
    static RunState<InstanceManager> manager;
    return &manager.get();
}

int InstanceManager::getOneInstanceStars(int instanceId) const {
    auto known = stars_.find(instanceId);
    return known == stars_.end() ? -1 : known->second;
}
