/*
 * Logs each effect request and answers those that need a node with a placeholder sprite, without
 * loading or playing anything. The three managers hold no state, so plain function statics are
 * enough.
 */
#include "host/services/ParticleManager.h"

#include "runtime/Log.h"

ParticleManager* ParticleManager::Get() {
    static ParticleManager manager;
    return &manager;
}

// The name and both numbers are ignored; the loop flag reaches only the log.
Node* ParticleManager::createEffectSpriteAndPlay(int effectId, const std::string&, int, int, bool loop) {
    logCall("createEffectSpriteAndPlay", effectId, loop);
    return Sprite::create("effect " + std::to_string(effectId), {});
}

ParticleManagerX* ParticleManagerX::sharedManager() {
    static ParticleManagerX manager;
    return &manager;
}

Node* ParticleManagerX::getParticles_uieffect(const std::string& name) {
    logCall("getParticles_uieffect", name);
    return Sprite::create("effect " + name, {});
}

SkeletonAnimRcsManager* SkeletonAnimRcsManager::Get() {
    static SkeletonAnimRcsManager manager;
    return &manager;
}

void SkeletonAnimRcsManager::LoadOneRoleRcsOnly(int effectId) { logCall("LoadOneRoleRcsOnly", effectId); }
