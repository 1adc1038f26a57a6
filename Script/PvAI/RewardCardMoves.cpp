/*
 * Plays the two turns of a reward card as actions on its animation node: face down with a shuffle,
 * and later face up. In both, the picture is swapped by a second action that runs beside the flip.
 */
#include "Script/PvAI/RewardCardMoves.h"

#include "Script/Common/ItemSlot.h"
#include "host/engine/Action.h"

namespace {
constexpr float kFlipTime = 0.4f;

void halfWayThroughFlip(Node& card, std::function<void()> changeFace) {
    card.runAction(sequence({delay(kFlipTime / 2), callFunction(std::move(changeFace))}));
}

// The cards start their spins one after the other, and leave together.
Action* shuffle(int number, Point middle, Point home) {
    // The two waits of a card add up to 0.375 s whatever its number: card 1 waits 0 and then
    // 0.375, card 4 the reverse. So all four head home at the same moment.
    constexpr float kStagger = 0.125f;
    return sequence({moveTo(0.5f, middle), delay(kStagger * static_cast<float>(number - 1)), rotateBy(1.5f, 1440),
                     delay(kStagger * static_cast<float>(kRewardCards - number)), moveTo(0.5f, home)});
}

Action* beat() {
    return repeatForever(sequence({delay(1.2f), easeOut(scaleTo(0.2f, 1.1f, 1.1f), 1.5f), scaleTo(0.2f, 1, 1)}));
}
}  // namespace

void flipCardToBack(Button& card, int number, Point midPos, std::function<void()> ready) {
    Node& moving = *card.getAnimationNode();
    moving.setTag(number);
    const Point home = moving.getPosition(), place = card.getCurrentNode()->getPosition();
    const Point middle{home.x + midPos.x - place.x, home.y + midPos.y - place.y};
    halfWayThroughFlip(moving, [&card] {
        card.setIconSprite(Sprite::createFromFile("UI/ui_turncard.png"));
        showCount(card, "");
    });
    // The beat never ends, so it has to be last in the sequence.
    moving.runAction(sequence({flip(kFlipTime, 0, 180), shuffle(number, middle, home), callFunction(std::move(ready)),
                               delay(0.6f * static_cast<float>(number - 1)), beat()}));
}

void flipCardToFront(Button& card, std::function<void()> showFace, std::function<void()> turned) {
    Node& moving = *card.getAnimationNode();
    // The beat would run on for ever and can be stopped while the card is enlarged, so the scale
    // is reset before the flip.
    moving.stopAllActions();
    moving.setScale(1, 1);
    halfWayThroughFlip(moving, std::move(showFace));
    moving.runAction(sequence({flip(kFlipTime, 180, 360), callFunction(std::move(turned))}));
}
