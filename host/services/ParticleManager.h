// Effects. The stand-in writes each to the log and gives a sprite whose picture names it, such as "effect 442".
#pragma once
#include <string>

#include "host/engine/Node.h"

class ParticleManager {
public:
    static ParticleManager* Get();
    // The playing effect or null; callers pass "", 100000, 1.
    Node* createEffectSpriteAndPlay(int effectId, const std::string& name, int a, int b, bool loop);
};

class ParticleManagerX {
public:
    static ParticleManagerX* sharedManager();
    Node* getParticles_uieffect(const std::string& name);  // new particles or null
};

class SkeletonAnimRcsManager {
public:
    static SkeletonAnimRcsManager* Get();
    void LoadOneRoleRcsOnly(int effectId);  // loads an effect ahead of its use
};
