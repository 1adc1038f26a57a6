// The companion that a screen saw at a position. Requests name only the position, and the server's automatic placement
// may put another companion there.
#pragma once
#include <cstdint>
#include <tuple>

#include "Script/Fairy/FairyDataCenter.h"

class FairySighting {
public:
    explicit FairySighting(int pos) : pos_(pos), seen_(whoIsAt(pos)) {}

    int pos() const { return pos_; }
    bool isStillThere() const { return whoIsAt(pos_) == seen_; }

private:
    using Identity = std::tuple<int, int64_t, int>;  // what stays the same while a companion grows or moves

    static Identity whoIsAt(int pos) {
        const PlayerFairyInfo* fairy = peekFairy(pos);
        return fairy ? Identity{fairy->fairyId, fairy->fairyBornTime, fairy->firstPos} : Identity{};
    }

    int pos_;
    Identity seen_;
};
