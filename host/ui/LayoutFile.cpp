/*
 * Parses layout files into one LayoutLine per control or directive and hands the result to a cache
 * keyed by full path. Faulty lines and words are logged with their line number and skipped, so the
 * rest of the file stays usable.
 */
#include "host/ui/LayoutFile.h"

#include <fstream>
#include <iomanip>
#include <sstream>

#include "host/services/GameResourceManager.h"
#include "runtime/FileCache.h"
#include "runtime/Log.h"

namespace {
using Lines = std::optional<std::vector<LayoutLine>>;

Lines readLines(const std::string& fullPath, const std::string& relativePath) {
    std::ifstream file(fullPath);
    // A file that can't be opened gives no value, while an empty one gives an empty list.
    if (!file) return std::nullopt;
    std::vector<LayoutLine> lines;
    int number = 0;
    for (std::string raw; std::getline(file, raw);) {
        ++number;
        LayoutLine line;
        // Depth is the number of leading spaces; tabs don't count. A blank line has no valid depth
        // but is dropped below.
        line.depth = static_cast<int>(raw.find_first_not_of(' '));
        std::istringstream words(raw);
        if (!(words >> line.kind) || line.kind.front() == '#') continue;
        if (!(words >> line.name)) {
            Log::error(relativePath + ", line " + std::to_string(number) + ": a control needs a name");
            continue;
        }
        std::vector<float> numbers;
        // Skipping blanks before the test keeps trailing spaces from yielding an empty word. Text,
        // handler, "hidden" and numbers may come in any order; only the order among the numbers
        // matters.
        for (words >> std::ws; words && !words.eof(); words >> std::ws) {
            if (words.peek() == '"') {
                words >> std::quoted(line.text);
                continue;
            }
            std::string word;
            words >> word;
            if (word == "->") {
                words >> line.handler;
                continue;
            }
            if (word == "hidden") {
                line.hidden = true;
                continue;
            }
            std::istringstream digits(word);
            // The whole word must be a number: "80" is taken, "80px" is logged.
            if (float value; digits >> value && digits.eof())
                numbers.push_back(value);
            else
                Log::error(relativePath + ", line " + std::to_string(number) + ": can't read " + word);
        }
        // Missing numbers become 0 and those past the fourth are dropped. "320 120" gives that
        // position and a size of 0 by 0, which the layout replaces with the usual size.
        numbers.resize(4);
        line.position = {numbers[0], numbers[1]};
        line.size = {numbers[2], numbers[3]};
        lines.push_back(std::move(line));
    }
    return lines;
}
}  // namespace

Lines readLayoutFile(const std::string& relativePath) {
    static FileCache<Lines> layouts;
    const std::string path = GameResourceManager::sharedManager()->storedFullPathFromRelativePath(relativePath);
    return *layouts.get({path}, [&] { return readLines(path, relativePath); });
}
