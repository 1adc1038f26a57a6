// The turntable's ten cells and the marker that runs around them. The first cell holds the grand prize.
#pragma once
#include <optional>
#include <vector>

#include "Script/Common/Controls.h"
#include "Script/Common/Row.h"

class LotteryWheel {
public:
    LotteryWheel(const Controls& screen, std::vector<ItemPair> prizes, std::optional<int64_t> effectId);

    bool isGrandPrize(ItemPair prize) const { return holds(1, prize); }
    bool markerIsOn(ItemPair prize) const { return holds(movePicIndex_, prize); }
    void moveMarker();  // one cell on
    void blinkMarker() const;
    void celebrateGrandPrize() const;

private:
    void addCell(int cell) const;
    bool holds(int cell, ItemPair prize) const;

    Controls screen_;
    std::vector<ItemPair> prizes_;  // may be fewer than the cells
    Row area_;
    Row marker_;        // empty until the first step, and on the first cell
    int movePicIndex_;  // the marker's cell, from 1
};
