// The panel that trains the hero's courage, charm and trick. The host builds it, beside the bag.
#pragma once
#include <cstdint>

class Layer;

void GlobalCreateElfStengthenLayer(Layer* parent);  // which may be null

// How far the three can be trained. The server enforces it, not the panel.
int64_t GetMaxForce();
int64_t GetMaxIntelligence();
int64_t GetMaxSkill();
