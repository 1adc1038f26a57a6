// The size of a frame, for the few screens that measure what they draw.
#pragma once
#include <string>

#include "host/engine/AspriteManager.h"

inline Size frameSize(const char* sheet, const std::string& frame) {  // 0 by 0 for one that the sheet lacks
    return AspriteManager::getInstance()->getOneFrameAndPosition(sheet, frame).size;
}
