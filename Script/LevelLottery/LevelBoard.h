// The drawing of the level board: its path, the hero's head on it, and the prizes along the way.
#pragma once
#include <array>
#include <functional>
#include <vector>

#include "Script/Common/Controls.h"
#include "Script/GameConfig/Cells.h"

inline constexpr int kLastBoardPoint = 30;  // the points count from 0

struct BoardPrize {
    int pos;
    ItemPair item;
};

class LevelBoard {
public:
    LevelBoard(const Controls& layout, Node& over);

    void refreshStep(int curStep) const;
    void refreshRewardInfo(const std::vector<BoardPrize>& prizes, int curStep) const;

    void standOn(int point) const;                                     // marker and head; the head bobs
    void walk(int from, int to, std::function<void()> arrived) const;  // the marker jumps ahead; the head ends still

private:
    void addPath(const Controls& layout);
    Node* addPiece(Node* look) const;
    void addPrize(const BoardPrize& prize, int stepsToGo, bool isNext) const;

    std::array<Point, kLastBoardPoint + 1> points_;  // on the screen
    std::vector<Node*> lightLineArr_;                // by the point that the segment leaves
    std::vector<Node*> lightStarArr_;                // by point
    Node *activeLayer_, *curStepPoint_, *myselfHead_, *prizes_;
};
