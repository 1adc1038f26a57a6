/*
 * Finds the place and size of named frames in text lists and makes sprites from them. A request
 * goes through find, which reads a sheet at its first use and keeps it in the manager; read merges
 * the sheet's own list with those in its folder, one line a frame. A missing frame gives null or
 * empty results to the caller.
 */
#include "host/engine/AspriteManager.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <fstream>
#include <functional>

#include "host/services/GameResourceManager.h"
#include "runtime/FileCache.h"
#include "runtime/Log.h"
#include "runtime/bridge/RunState.h"

namespace {
// The size of frames whose line gives none.
constexpr Size kUsualSize{60, 60};

// Takes the next number off the front.
bool take(std::string_view& text, float& number) {
    // The search gives npos when only blanks are left; the minimum turns that into the whole
    // length. The blanks must go because from_chars doesn't skip them.
    text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
    const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    text.remove_prefix(static_cast<size_t>(rest - text.data()));
    return error == std::errc();
}

// The sheet's own file, then those of the features: in order, so that a frame that stands twice is the same on every
// machine.
std::vector<std::string> listsOf(const std::string& sheet) {
    namespace fs = std::filesystem;
    const auto* resources = GameResourceManager::sharedManager();
    std::vector<std::string> lists{resources->storedFullPathFromRelativePath(sheet)};
    const std::string folder = resources->storedFullPathFromRelativePath(fs::path(sheet).replace_extension());
    // With an error code the iterator is simply empty when there is no folder; without one it
    // would throw.
    std::error_code noFolder;
    for (const auto& entry : fs::directory_iterator(folder, noFolder)) lists.push_back(entry.path());
    // The sheet's own file stays first. The rest need sorting because a directory is listed in no
    // fixed order.
    std::sort(lists.begin() + 1, lists.end());
    return lists;
}
}  // namespace

AspriteManager* AspriteManager::getInstance() {
    static RunState<AspriteManager> manager;
    return &manager.get();
}

void AspriteManager::readInto(Sheet& sheet, std::istream& list) {
    for (std::string line; std::getline(list, line);) {
        const size_t end = line.find(' ');
        // Skips empty lines, comments and lines that begin with a space, which have no name.
        if (end == 0 || line.empty() || line.front() == '#') continue;
        Frame about{{}, kUsualSize};
        std::string_view numbers = std::string_view(line).substr(std::min(end, line.size()));
        // Each pair counts only when both numbers are there: "BACK 10 20 30" sets the position to
        // 10, 20 and keeps the usual size. A line with just a name is valid too.
        if (Point at; take(numbers, at.x) && take(numbers, at.y)) about.position = at;
        if (Size size; take(numbers, size.width) && take(numbers, size.height)) about.size = size;
        // A later line for the same frame replaces the earlier one, so a feature's file wins over
        // the sheet's own.
        sheet[line.substr(0, end)] = about;
    }
}

std::shared_ptr<const AspriteManager::Sheet> AspriteManager::read(const std::string& name) {
    const std::vector<std::string> lists = listsOf(name);
    static FileCache<Sheet> sheets;
    return sheets.get(lists, [&] {
        Sheet sheet;
        for (const std::string& path : lists) {
            std::ifstream list(path);
            // The sheet's own file may be missing when its folder has lists; only a sheet with
            // neither is reported.
            if (!list && lists.size() == 1) hostLog("can't open the sheet " + name);
            readInto(sheet, list);
        }
        return sheet;
    });
}

const AspriteManager::Frame* AspriteManager::find(const std::string& sheet, const std::string& frame) {
    auto known = sheets_.find(sheet);
    // A sheet that couldn't be opened is kept as well, as an empty one, so later requests don't
    // read it again. The pointer returned points into the kept sheet and must not outlive it.
    if (known == sheets_.end()) known = sheets_.emplace(sheet, read(sheet)).first;
    auto found = known->second->find(frame);
    return found == known->second->end() ? nullptr : &found->second;
}

Sprite* AspriteManager::getOneFrame(const std::string& sheet, const std::string& frame) {
    return getOneFrameAndPosition(sheet, frame).sprite;
}

SheetFrame AspriteManager::getOneFrameAndPosition(const std::string& sheet, const std::string& frame) {
    const Frame* about = find(sheet, frame);
    if (!about) return {};
    return {Sprite::create(frame, about->size), about->position, about->size};
}

Point AspriteManager::getFramesRelativePos(const std::string& sheet, const std::string& frame,
                                           const std::string& background, Point anchor) {
    const Frame *inner = find(sheet, frame), *outer = find(sheet, background);
    if (!inner || !outer) return {};
    // The centres' distance is moved to the background's lower left corner, then to the anchor
    // within the frame. Centres at x 100 and 80 and a background 200 wide give 20 + 100 = 120;
    // with anchor x 0 and a frame 40 wide it is 100.
    return {inner->position.x - outer->position.x + outer->size.width / 2 + (anchor.x - 0.5f) * inner->size.width,
            inner->position.y - outer->position.y + outer->size.height / 2 + (anchor.y - 0.5f) * inner->size.height};
}

// A frame carries its sheet in its name: map_ui2_FRAME_BACK lies in "UI/ui2.bin".
std::string AspriteManager::sheetOf(const std::string& frame) {
    const size_t end = frame.find("_FRAME_");
    if (!frame.starts_with("map_") || end == std::string::npos) return "";
    const std::string sheet = "UI/" + frame.substr(4, end - 4) + ".bin";
    return find(sheet, frame) ? sheet : "";
}

int AspriteManager::getResourceIDByName(const std::string& frame) {
    // The number is made from the name alone. The mask keeps it from 0 to 0xffffff, so it can't be
    // mistaken for -1, but two names may share one.
    return sheetOf(frame).empty() ? -1 : static_cast<int>(std::hash<std::string>{}(frame)&0xffffff);
}
