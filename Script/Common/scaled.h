// An icon or a frame at another size.
#pragma once
#include "host/engine/Node.h"

inline Sprite* scaled(Sprite* sprite, float scale) {  // null stays null
    if (sprite) sprite->setScale(scale, scale);
    return sprite;
}
