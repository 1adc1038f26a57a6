/*
 * Draws the path once, in the constructor, and afterwards only shows, hides, moves or rebuilds
 * what lies on it. Lines and stars are children of the layout's point pictures, while marker, head
 * and prizes live in a layer of their own and are placed by the screen positions in points_. The
 * two vectors run parallel to the points, so refreshStep can switch them by index. Neither
 * refreshStep nor refreshRewardInfo moves the head: the caller does that with standOn or walk.
 */
#include "Script/LevelLottery/LevelBoard.h"

#include <cmath>
#include <numbers>

#include "Script/Common/Kit.h"
#include "host/engine/Action.h"
#include "host/services/UserData.h"

namespace {
// A frame that the sheet lacks becomes an empty node, so callers can place, add and store the
// result without a null check, and the vectors keep one entry per index.
Node* boardFrame(const char* frame) {
    Sprite* sprite = frameOf(KUI_BIN_2, frame);
    return sprite ? sprite : Node::create();
}

// The anchor is the middle of the line's lower edge, so the turn pivots on the centre of the point
// and the far end swings towards the next one.
Node* addLine(Node& point, const char* frame, float degrees) {
    constexpr Point kFoot{13, 13};  // in the picture of the point
    Node* line = boardFrame(frame);
    line->setAnchor({0.5f, 0});
    line->setPosition(kFoot);
    point.addChild(line);
    line->runAction(rotateBy(0, degrees));
    return line;
}

Node* addAtCentre(Node& parent, Node* child, float lift = 0) {
    child->setPosition({centreOf(parent).x, centreOf(parent).y + lift});
    parent.addChild(child);
    return child;
}

// atan2 gets x before y, which measures from straight up instead of from the right: a neighbour 10
// to the right gives atan2(10, 0) = 90 degrees, one straight below gives 180.
float bearing(Point from, Point to) {  // clockwise from straight up
    return std::atan2(to.x - from.x, to.y - from.y) * 180 / std::numbers::pi_v<float>;
}

Sprite* greyIf(bool grey, Sprite* sprite) { return grey && sprite ? graylightWithCCSprite(sprite) : sprite; }

// Scales by width alone, so a picture 72 wide is halved. A missing icon or one without width is
// returned as it is, which also avoids a division by zero.
Sprite* prizeIcon(int64_t itemId, bool reached) {
    constexpr float kWidth = 36;
    Sprite* icon = greyIf(!reached, itemIcon(itemId));
    const float width = icon ? icon->getContentSize().width : 0;
    return width > 0 ? scaled(icon, kWidth / width) : icon;
}
}  // namespace

LevelBoard::LevelBoard(const Controls& layout, Node& over) : activeLayer_(Node::create()), prizes_(Node::create()) {
    constexpr int kDepth = 6;
    // All positions must be known before addPath runs, because it takes the bearing from each
    // point to the following one.
    for (int point = 0; point <= kLastBoardPoint; ++point) {
        const Node& picture = layout.nodeOf(numbered("chessPoint", point));
        points_[point] = picture.toScreen(centreOf(picture));
    }
    addPath(layout);
    over.addChild(activeLayer_, kDepth);
    curStepPoint_ = addPiece(boardFrame("map_ui2_FRAME_NEW_CHESS_PLAY"));
    myselfHead_ =
        addPiece(frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_SERVER_ROLE", UserData::GetUserType())));
    activeLayer_->addChild(prizes_);
}

void LevelBoard::addPath(const Controls& layout) {
    for (int point = 0; point <= kLastBoardPoint; ++point) {
        Node& picture = layout.nodeOf(numbered("chessPoint", point));
        // The last point has no successor: 31 points make 30 segments, and lightLineArr_ is one
        // entry shorter than lightStarArr_.
        if (point < kLastBoardPoint) {
            const float degrees = bearing(points_[point], points_[point + 1]);
            addLine(picture, "map_ui2_FRAME_NEW_CHESS_BRIGHT_LINE", degrees);
            lightLineArr_.push_back(addLine(picture, "map_ui2_FRAME_NEW_CHESS_BLACK_LINE", degrees));
        }
        addAtCentre(picture, boardFrame("map_ui2_FRAME_NEW_CHESS_NO_REACH_POINT"));
        lightStarArr_.push_back(addAtCentre(picture, boardFrame("map_ui2_FRAME_NEW_CHESS_REACH_POINT")));
    }
}

Node* LevelBoard::addPiece(Node* look) const {
    Node* piece = look ? look : Node::create();
    piece->setScale(uiScale(), uiScale());
    activeLayer_->addChild(piece);
    return piece;
}

// On point 3 the segments and stars 0 to 2 show; the point the hero stands on is not yet marked.
// On point 30 every segment shows, but the last star stays hidden.
void LevelBoard::refreshStep(int curStep) const {
    for (int point = 0; point <= kLastBoardPoint; ++point) {
        if (point < kLastBoardPoint) lightLineArr_[point]->setVisible(point < curStep);
        lightStarArr_[point]->setVisible(point < curStep);
    }
}

void LevelBoard::refreshRewardInfo(const std::vector<BoardPrize>& prizes, int curStep) const {
    prizes_->removeAllChildren();
    bool nextIsFound = false;
    for (const BoardPrize& prize : prizes) {
        // The first prize in list order beyond curStep is the next one, so the list has to come
        // sorted by position. On step 5, prizes at 3, 8 and 12 make 8 the next. The exchange runs
        // only for prizes still ahead, so reached ones don't use up the flag.
        const bool isNext = prize.pos > curStep && !std::exchange(nextIsFound, true);
        addPrize(prize, prize.pos - curStep, isNext);
    }
}

void LevelBoard::addPrize(const BoardPrize& prize, int stepsToGo, bool isNext) const {
    constexpr int kTouchPriority = -138, kFontSize = 14;
    constexpr float kIconLift = -6, kDistanceLift = 36, kGotMarkLift = 6;
    constexpr Color3 kDistanceColor{109, 203, 200};
    const bool reached = stepsToGo <= 0;
    Sprite* background = isNext ? frameOf(KUI_BIN_2, "map_ui2_FRAME_NEW_CHESS_NEXT_REWARD_ICON")
                                : greyIf(!reached, frameOf(KUI_BIN_2, "map_ui2_FRAME_NEW_CHESS_REWARD_ICON"));
    Sprite* icon = prizeIcon(prize.item.id, reached);
    // The next prize's icon is kept out of the button and added below by hand, because it sits
    // lower to leave room for the distance text.
    IconButton* button = IconButton::create(background, isNext ? nullptr : icon, nullptr, kTouchPriority);
    button->SetButtonName(numbered("prize", prize.pos));
    // The id is copied: the prize belongs to the caller's list, which may be replaced before the
    // tap comes.
    button->getMenuItem()->setTapHandler([button, id = prize.item.id](MenuItem*) { showItemTip(*button, id); });

    Node& node = *button->getCurrentNode();
    node.setScale(uiScale(), uiScale());
    // Used as an index without a check; readPrizes has already dropped positions outside the
    // board.
    node.setPosition(points_[prize.pos]);
    prizes_->addChild(&node);
    if (isNext) {
        if (icon) addAtCentre(node, icon, kIconLift);
        auto* distance = RIDUD::UILabelTTF::create(localized("M_CLASS_TURNTABLE_DISTANCE", stepsToGo), KJLinXin,
                                                   kFontSize, {110, 33}, static_cast<int>(Align::centre));
        distance->setColor(kDistanceColor);
        addAtCentre(node, distance, kDistanceLift);
    }
    if (reached)
        addAtCentre(node, boardFrame("map_ui2_FRAME_NEW_CHESS_GOT"), kGotMarkLift);
    else if (prize.item.count > 1)
        showCount(*button, numbered("x", prize.item.count), {.fontSize = kFontSize, .color = kGrey});
}

void LevelBoard::standOn(int point) const {
    constexpr float kBobSeconds = 0.5f, kBobHeight = 10;
    const Point at = points_[point];
    curStepPoint_->setPosition(at);
    // Ends an earlier bob or walk, which would otherwise go on pulling the head elsewhere.
    myselfHead_->stopAllActions();
    myselfHead_->setPosition(at);
    myselfHead_->runAction(
        repeatForever(sequence({moveTo(kBobSeconds, {at.x, at.y + kBobHeight}), moveTo(kBobSeconds, at)})));
}

void LevelBoard::walk(int from, int to, std::function<void()> arrived) const {
    constexpr float kSecondsAMove = 0.8f;
    curStepPoint_->setPosition(points_[to]);
    std::vector<Action*> moves;  // the first sets the bobbing head down where it stands
    // Walking from 4 to 6 makes three moves, to 4, 5 and 6, and takes 2.4 seconds. With from equal
    // to to there is still one move, and arrived is still called.
    for (int point = from; point <= to; ++point) moves.push_back(moveTo(kSecondsAMove, points_[point]));
    moves.push_back(callFunction(std::move(arrived)));
    // The bob repeats forever and would fight with the walk.
    myselfHead_->stopAllActions();
    myselfHead_->runAction(sequence(std::move(moves)));
}
