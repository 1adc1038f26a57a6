// The nodes that show a picture.
#include <utility>

#include "host/engine/AspriteManager.h"
#include "host/engine/Node.h"

Sprite* Sprite::create(std::string picture, Size size) {
    auto* sprite = new Sprite;
    sprite->picture_ = std::move(picture);
    sprite->setContentSize(size);
    return sprite;
}

// The stand-in ships no pictures, only the list of those that there are.
Sprite* Sprite::createFromFile(const std::string& path) {
    // "/data/UI/a.png" is looked up as "UI/a.png"; a path without "/UI/" is passed on as it is.
    const size_t folder = path.rfind("/UI/");  // of a full path
    return AspriteManager::getInstance()->getOneFrame("UI/pictures.bin",
                                                      folder == path.npos ? path : path.substr(folder + 1));
}

// Null when no sheet is found for the frame, so callers must check the result.
Sprite* Sprite::createFromFrameName(const std::string& frame) {
    const std::string sheet = AspriteManager::getInstance()->sheetOf(frame);
    return sheet.empty() ? nullptr : AspriteManager::getInstance()->getOneFrame(sheet, frame);
}

Sprite* Sprite::createNineSlice(const std::string& path, Size size) { return create(path, size); }

// Takes over the name only if it is found as a frame or as a picture file; otherwise the old
// picture stays. The content size does not change in either case.
void Sprite::setFrame(const std::string& frame) {
    if (!AspriteManager::getInstance()->sheetOf(frame).empty() || createFromFile(frame)) picture_ = frame;
}

// Gives a new sprite of the same size and leaves the one passed in as it was.
Sprite* graylightWithCCSprite(Sprite* sprite) {
    return sprite ? Sprite::create(sprite->picture() + " (grey)", sprite->getContentSize()) : nullptr;
}

NumberLabel* NumberLabel::create(std::string digits, const std::string&, int glyphWidth, int glyphHeight, int) {
    auto* label = new NumberLabel;
    // The width is measured before the digits are moved away: "125" with glyphs 20 wide makes 60.
    label->setContentSize(
        {static_cast<float>(glyphWidth) * static_cast<float>(digits.size()), static_cast<float>(glyphHeight)});
    label->digits_ = std::move(digits);
    return label;
}
