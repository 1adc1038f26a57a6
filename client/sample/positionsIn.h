// A list of numbers as a sample reply hands it to a function.
#pragma once
#include <algorithm>
#include <sstream>
#include <string>
#include <vector>

inline std::vector<int> positionsIn(std::string list) {  // of "[3, 17]"
    std::ranges::replace_if(
        list, [](char c) { return c < '0' || c > '9'; }, ' ');
    std::istringstream words(list);
    std::vector<int> positions;
    for (int position; words >> position;) positions.push_back(position);
    return positions;
}
