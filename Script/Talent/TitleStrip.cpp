/*
 * Draws the strip of title icons around a middle title and plays its move to the next.
 * showTitleStrip puts each slot at rest from the title's id alone. playTitleUnlock starts from
 * that state, then beats the middle icon and scrolls. The scroll leaves the icons out of their
 * places, so the sequence has to end with showTitleStrip for the following title.
 */
#include "Script/Talent/TitleStrip.h"

#include "Script/Common/Drawing.h"
#include "Script/CommonDefine.h"
#include "Script/GameConfig/HeroTables.h"
#include "Script/Talent/TalentMgr.h"
#include "host/engine/Action.h"

namespace {
constexpr int kSlots = 5, kMiddle = 3;
constexpr float kScales[kSlots] = {0, 0.7f, 1, 0.7f, 0};  // the outer slots are there to scroll out of and into
constexpr int kLockZ = 10, kLockTag = 1001;
constexpr int kUnlockEffect = 448;
constexpr float kBeatSeconds = 0.2f, kScrollSeconds = 0.5f;

Picture& slotOf(const Controls& screen, int slot) { return screen.picture(numbered("titleIcon", slot)); }
float scaleOf(int slot) { return kScales[slot - 1] * uiScale(); }
// Neighbouring slots hold neighbouring ids: with 492005 in the middle, slot 2 holds 492004 and
// slot 5 holds 492007.
int titleIn(int slot, int middleTitle) { return middleTitle + slot - kMiddle; }

Point placeOf(int slot) {
    const std::string frame = numbered("map_ui2_FRAME_GENIUS_ICON_TITLE", slot);
    return framePosition(KUI_BIN_2, frame);
}

void setScale(Node& node, float scale) {
    node.setScale(scale, scale);
    node.setVisible(scale > 0);
}

// Grows to double size and back in 0.4 seconds, which fits into the 0.5 that playTitleUnlock waits
// before it scrolls.
void beat(Node& node) {
    const float usual = uiScale();
    node.runAction(sequence({scaleTo(kBeatSeconds, 2 * usual, 2 * usual), scaleTo(kBeatSeconds, usual, usual)}));
}

void scroll(const Controls& screen, int middleTitle) {
    // Slot 1 has no place above it to move to, so the scroll begins with slot 2.
    for (int slot = 2; slot <= kSlots; ++slot) {
        if (!Title[titleIn(slot, middleTitle)]) continue;
        Node& node = *slotOf(screen, slot).getCurrentNode();
        // The last slot rests hidden at scale 0. Half size makes it visible before it grows into
        // slot 4.
        if (slot == kSlots) setScale(node, uiScale() / 2);
        const Point from = node.getPosition();
        const float step = (placeOf(slot - 1).y - placeOf(slot).y) * uiScale();
        node.runAction(moveTo(kScrollSeconds, {from.x, from.y + step}));
        node.runAction(scaleTo(kScrollSeconds, scaleOf(slot - 1), scaleOf(slot - 1)));
    }
}
}  // namespace

void showTitleStrip(const Controls& screen, int titleId) {
    for (int slot = 1; slot <= kSlots; ++slot) {
        // The first slot stays empty at rest. The others are empty when their id has no row, as
        // may happen at either end of the titles.
        const bool hasTitle = slot > 1 && Title[titleIn(slot, titleId)];
        const bool isLocked = hasTitle && slot >= kMiddle;
        Picture& icon = slotOf(screen, slot);
        Node& node = *icon.getCurrentNode();
        // A move still running would carry the icon away from the position set next.
        node.stopAllActions();
        node.setPosition(placeOf(slot));
        setScale(node, hasTitle ? scaleOf(slot) : 0);
        icon.setSprite(hasTitle ? GetTitleIconById(titleIn(slot, titleId)) : nullptr);
        Sprite* lock = isLocked ? frameOf(KUI_BIN_2, "map_ui2_FRAME_GENIUS_ICON_TITLE1LOCK") : nullptr;
        putAtCentre(node, lock, kLockZ, kLockTag);
    }
}

void playTitleUnlock(const Controls& screen, int titleId) {
    showTitleStrip(screen, titleId);
    Node* effect = createEffect(kUnlockEffect, false);
    putAtCentre(*slotOf(screen, kMiddle).getCurrentNode(), effect, kLockZ, kLockTag);

    // The timeline runs on another node than the icons, because showTitleStrip stops the icons'
    // actions. Stopping it first keeps two unlocks from running side by side. The steps capture by
    // value, as they run long after this call has returned.
    Node& timeline = screen.nodeOf("backPic");
    timeline.stopAllActions();
    timeline.runAction(sequence({
        delay(1),
        callFunction([screen] { beat(*slotOf(screen, kMiddle).getCurrentNode()); }),
        delay(0.5f),
        callFunction([screen, titleId] { scroll(screen, titleId); }),
        delay(kScrollSeconds),
        callFunction([screen, titleId] { showTitleStrip(screen, titleId + 1); }),
    }));
}
