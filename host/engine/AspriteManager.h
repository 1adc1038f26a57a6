// Sprite sheets. The stand-in's sheet file, such as "UI/ui.bin", is a list: a frame a line with its name and, where the
// logic lays out by it, the frame's centre in the design layout and its size. The files in the folder of the same name,
// "UI/ui/", go on with that list, a file a feature.
#pragma once
#include <iosfwd>
#include <memory>
#include <string>
#include <unordered_map>

#include "host/engine/Node.h"

struct SheetFrame {
    Sprite* sprite = nullptr;  // null when the sheet lacks the frame: leave the element out
    Point position;            // of the frame's centre in the sheet's design layout
    Size size;                 // labels take it as their box
};

class AspriteManager {
public:
    static AspriteManager* getInstance();
    Sprite* getOneFrame(const std::string& sheet, const std::string& frame);  // a new sprite each call, or null
    SheetFrame getOneFrameAndPosition(const std::string& sheet, const std::string& frame);
    // Place of that point of the frame inside the background.
    Point getFramesRelativePos(const std::string& sheet, const std::string& frame, const std::string& background,
                               Point anchor = {0.5f, 0.5f});
    Point getFramesRelativePos2(const std::string& sheet, const std::string& frame, const std::string& background) {
        return getFramesRelativePos(sheet, frame, background);
    }
    int getResourceIDByName(const std::string& frame);  // -1 when no sheet has the frame

    // ---- only in the stand-in

    std::string sheetOf(const std::string& frame);  // "" when no sheet has the frame

private:
    struct Frame {
        Point position;
        Size size;
    };
    using Sheet = std::unordered_map<std::string, Frame>;
    static std::shared_ptr<const Sheet> read(const std::string& name);
    static void readInto(Sheet& sheet, std::istream& list);
    const Frame* find(const std::string& sheet, const std::string& frame);
    std::unordered_map<std::string, std::shared_ptr<const Sheet>> sheets_;
};

class TextureCache {
public:
    static void removeUnusedTextures() {}  // the stand-in holds no textures
};
