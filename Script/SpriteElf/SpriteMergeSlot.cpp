/*
 * Draws one slot of the merge area, which is either free, with a pulsing add mark, or filled, with
 * the icon and the coloured name of a companion. After hideName or flyToMergeArea, call showFree
 * before show: only showFree makes the name visible again and puts the icon back.
 */
#include "Script/SpriteElf/SpriteMergeSlot.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/ItemSlot.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "host/engine/Action.h"

namespace {
// From each slot to where the five meet, in widths and heights of the slot.
constexpr Point kFlights[SpriteMergeSlot::kCount] = {{0, -1.8f}, {2, -0.6f}, {-2.1f, -0.6f}, {2, 0.9f}, {-2.1f, 0.9f}};

std::string frameOfSlot(int number) { return numbered("map_ui_FRAME_MERGE_ICON_FRAME", number); }

RIDUD::UILabelTTF& addNameText(const Controls& screen, int number) {
    const std::string frame = numbered("map_ui_FRAME_MERGE_ICON", number) + "_NAME";
    return Row(screen.nodeOf(numbered("mergeIconBtnName", number)), KUI_BIN, frame)
        .label(frame, "", {.size = 18, .align = Align::centre});
}

Action* breathing() { return repeatForever(sequence({scaleTo(0.7f, 0.8f, 0.8f), scaleTo(0.7f, 1, 1)})); }
}  // namespace

// Members are built in the order of their declaration: row_ has to come before icon_ and addMark_,
// since both are made from it.
SpriteMergeSlot::SpriteMergeSlot(const Controls& screen, int number)
    : number_(number),
      name_(addNameText(screen, number)),
      row_(screen.nodeOf(numbered("spriteIcon", number)), KUI_BIN, frameOfSlot(number)),
      icon_(row_.button(numbered("slotIcon", number), frameOfSlot(number), {})),
      addMark_(row_.cell()) {
    screen.picture(numbered("spriteIcon", number)).setSprite(frameOf(KUI_BIN, frameOfSlot(number)));
    addMark_.picture(frameOfSlot(number), frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_LOCK_ADD"));
    addMark_.node()->runAction(breathing());
}

void SpriteMergeSlot::show(const PlayerFairyInfo& fairy) const {
    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    icon_.setIconSprite(fairy.icon());
    name_.setString(kind.name);
    name_.setColor(fairyQualityColor(kind.quality));
    addMark_.node()->setVisible(false);
}

void SpriteMergeSlot::showFree() const {
    icon_.setIconSprite(nullptr);
    // A flight leaves the icon displaced and at scale 0, so without this reset the next
    // companion's icon would stay out of sight.
    icon_.getCurrentNode()->setPosition({0, 0});
    icon_.getCurrentNode()->setScale(1, 1);
    name_.setString("");
    name_.setVisible(true);
    addMark_.node()->setVisible(true);
}

void SpriteMergeSlot::flyToMergeArea(float seconds) const {
    const Size size = icon_.getButtonSize();
    // Slots count from 1, the array from 0. Slot 2 reads {2, -0.6f}: with a button of 100 by 100
    // its icon moves to (200, -60).
    const Point flight = kFlights[number_ - 1];
    icon_.getCurrentNode()->runAction(moveTo(seconds, {flight.x * size.width, flight.y * size.height}));
    icon_.getCurrentNode()->runAction(scaleTo(seconds, 0, 0));
}
