// The level board: each spin turns a dial, and the hero's head walks as far as it shows. It opens by its tag.
#include "Script/Common/Kit.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/LevelLottery/LevelBoard.h"
#include "host/engine/Action.h"
#include "host/services/UserData.h"

namespace {
constexpr int kDialFaces = 6;

// The last point stays stored when the board is closed during a lap's last spin: that lap is over. The slot machine
// keeps its reward level in the same field; that is no point of the board.
int storedStep() {
    // Only the low 16 bits are read as the step, so the result is never negative.
    constexpr int kStepBits = 0xffff;
    const int step = UserData::GetUserInfo().m_level_lottery_type & kStepBits;
    return step < kLastBoardPoint ? step : 0;
}

// Writes both fields into a copy of the hero's record and puts it back whole. The step replaces
// the entire field, including the bits that storedStep masks out.
void storeStep(int step, int spinsUsed) {
    UserInfo hero = UserData::GetUserInfo();
    hero.m_level_lottery_type = step;
    hero.m_level_lottery_time = toInt(minus(hero.m_level_lottery_time, spinsUsed));
    UserData::SetUserInfo(hero);
}

float dialTurn(int fromNumber, int toNumber) {  // in degrees, clockwise; the numbers go round the other way
    constexpr int kFullTurns = 7;
    // In C++ the remainder of a negative number is negative, hence the second addition and
    // remainder. From 1 to 3, -2 becomes 4 faces, so the dial turns 2520 + 240 = 2760 degrees; for
    // the same number again it makes just the seven full turns.
    const int faces = ((fromNumber - toNumber) % kDialFaces + kDialFaces) % kDialFaces;
    return static_cast<float>(kFullTurns * 360 + faces * 360 / kDialFaces);
}

// Keeps the reply's order, on which the choice of the next prize depends, and takes only the first
// reward of a point. Points without rewards are skipped silently.
std::vector<BoardPrize> readPrizes(const Message& reply) {
    std::vector<BoardPrize> prizes;
    for (const Message point : reply.messages("rewards")) {
        const int64_t pos = point.number("pos");
        const MessageList rewards = point.messages("rewards");
        // Checked in 64 bits, before toInt narrows the value.
        if (pos < 0 || pos > kLastBoardPoint)
            hostLog(numbered("the level board has no point ", pos));
        else if (!rewards.empty())
            prizes.push_back({toInt(pos), readItem(rewards[0])});
    }
    return prizes;
}

// A spin runs from askForSpin through onSpin, the dial's turn and walk to onArrived, with the
// button disabled all the way. If it ends the lap, onPanel finishes it. Meanwhile the stored step
// is already the target, while curStep_ stays on the old point until the head sets off.
class LevelLottery : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("goBtn", [this] { askForSpin(); });
        onTap("helpBtn", [] { showHelp("LevelLottery"); });
        showPictureFile(picture("bg"), "UI/new_chess.png");
        // Built here and not with the screen, because it looks up the points in the layout. It has
        // to exist before the handlers below can use it.
        board_.emplace(*this, *layer());
        board_->standOn(curStep_);
        board_->refreshStep(curStep_);
        refreshLeftTime();

        // Uses curStep_ and not the stored step: while the dial turns, the path must not light up
        // ahead of the head.
        onEvent(PB_ATTR_LEVEL_SPINNER_STATUS, [this] { board_->refreshStep(curStep_); });
        onEvent(PB_ATTR_LEVEL_SPINNER_SURPLUS, [this] { refreshLeftTime(); });
        onMessage("CSLVLSRTurnSpinnerRsp", [this](const Message& reply) { onSpin(reply.number("ret")); });
        onMessage("CSLVLSRPanelInfoRsp", [this](const Message& reply) { onPanel(reply); });
        onMessage("CSLVLSRNextLevelRsp", [this](const Message& reply) {
            label("nextTime").setString(localized("M_CLASS_TURNTABLE_GET", reply.number("level")));
        });
        sendAndWait("CSLVLSRPanelInfoReq");
        sendAndWait("CSLVLSRNextLevelReq");
    }

    // The picture has room for two digits.
    void refreshLeftTime() {
        constexpr float kGap = 3;
        Node& holder = nodeOf("timeLeft");
        Node* digits = Node::create();
        putAtCentre(holder, digits, 0, /*tag=*/1);
        const int spins = UserData::GetUserInfo().m_level_lottery_time;
        if (spins < 0 || spins > 99) return;
        auto addDigit = [digits](int digit, float side) {
            Sprite* sprite = frameOf(KUI_BIN_2, numbered("map_ui2_FRAME_EXPEDITION_NUMBER_", digit));
            if (sprite) sprite->setPosition({side * (sprite->getContentSize().width + kGap) / 2, 0});
            digits->addChild(sprite);
        };
        // A single digit stands in the middle. For 42, the 4 goes left and the 2 right, each by
        // half of its width plus the gap, which leaves 3 between digits of equal width.
        if (spins < 10) return addDigit(spins, 0);
        addDigit(spins / 10, -1);
        addDigit(spins % 10, 1);
    }

    void refreshBoard() {
        board_->refreshStep(curStep_);
        board_->refreshRewardInfo(rewardInfo_, curStep_);
    }

    void askForSpin() {
        if (UserData::GetUserInfo().m_level_lottery_time <= 0) return tell("ERR_errcode_110019");
        // Blocks a second spin until this one is refused or the head has arrived; at the end of a
        // lap, until the new prizes are there.
        button("goBtn").setEnabled(false);
        sendAndWait("CSLVLSRTurnSpinnerReq");
    }

    void onSpin(int64_t roll) {
        constexpr float kDialSeconds = 3;
        // A positive value is the number rolled; zero or less means that there was no spin, so
        // nothing is stored and the button comes back.
        if (roll <= 0) {
            button("goBtn").setEnabled(true);
            return tell("ERR_errcode_110019");
        }
        picture("curNumber").setSprite(nullptr);
        // The last point stops the walk: from 28, a roll of 5 becomes 2 steps, and the dial is
        // turned to 2 as well.
        const int from = curStep_, steps = std::min(toInt(roll), kLastBoardPoint - from);
        reachEnd_ = from + steps == kLastBoardPoint;
        // Stored before the animation starts, so a board closed while the dial turns opens again
        // on the new point.
        storeStep(from + steps, 1);
        refreshLeftTime();
        // The exchange yields the number the dial shows now and remembers the new one as the start
        // of the next turn.
        const float degrees = dialTurn(std::exchange(lastStepIndex_, steps), steps);
        nodeOf("chess").runAction(sequence({easeSineInOut(rotateBy(kDialSeconds, degrees)),
                                            callFunction(whileOpen([this, from, steps] { walk(from, steps); }))}));
    }

    void walk(int from, int steps) {
        if (steps >= 1 && steps <= kDialFaces)
            picture("curNumber").setSprite(frameOf(KUI_BIN_2, numbered("map_ui2_FRAME_NEW_CHESS_NUMBER", steps)));
        curStep_ = from + steps;
        board_->walk(from, curStep_, whileOpen([this] { onArrived(); }));
    }

    void onArrived() {
        refreshBoard();
        // The lap is over: the head waits on the last point and the button stays disabled until
        // onPanel brings the next lap.
        if (reachEnd_) {
            sendAndWait("CSLVLSRPanelInfoReq");
            return;
        }
        board_->standOn(curStep_);
        button("goBtn").setEnabled(true);
    }

    void onPanel(const Message& reply) {
        rewardInfo_ = readPrizes(reply);
        // The same reply serves the opening of the screen and the start of a new lap. Only the
        // latter moves the head back to 0, and clearing the flag keeps a later reply from doing so
        // again. No spin is charged here, since onSpin has counted it.
        if (std::exchange(reachEnd_, false)) {
            curStep_ = 0;
            storeStep(curStep_, 0);
            board_->standOn(curStep_);
        }
        button("goBtn").setEnabled(true);
        refreshBoard();
    }

    std::optional<LevelBoard> board_;
    std::vector<BoardPrize> rewardInfo_;
    int curStep_ = storedStep();
    int lastStepIndex_ = 1;  // the number that the dial shows
    bool reachEnd_ = false;  // the spin ends the lap, and the next one's prizes have not come yet
};

const ScreenStyle LevelLottery::style{.tag = UITagTable::LevelLotteryUILayer,
                                      .file = "LevelLotteryUI",
                                      .layout = "LevelLottery",
                                      .zOrder = 10,
                                      .closesOn = ClosesOn::nothing};

const Route route{UITagTable::LevelLotteryUILayer, [] { openScreen<LevelLottery>(); }};
}  // namespace
