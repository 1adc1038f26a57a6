// A picture that is a file of its own, not a frame of a sheet.
#pragma once
#include <string>

#include "host/ui/Control.h"

// When the file doesn't load, the layout's own picture stays.
inline void showPictureFile(Picture& picture, const std::string& path) {
    if (Sprite* sprite = Sprite::createFromFile(path)) picture.setSprite(sprite);
}
