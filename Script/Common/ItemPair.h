// Items and their counts as the tables write them: "416015/10;416001/500".
#pragma once
#include <algorithm>
#include <string_view>

#include "Script/GameConfig/Table.h"

struct ItemPair {
    int64_t id = 0;
    int64_t count = 0;
};

// Takes the first pair off the list. A part without a slash, as the "0" that stands for none, is no item.
inline ItemPair takeItemPair(std::string_view& list) {
    std::string_view pair = list.substr(0, list.find(';'));
    list.remove_prefix(std::min(pair.size() + 1, list.size()));
    size_t slash = pair.find('/');
    if (slash == std::string_view::npos) return {};
    return {toNumber(pair), toNumber(pair.substr(slash + 1))};
}
