/*
 * Fills controls that the screens of the territory war have in common, finding them by a name and
 * a number counted from 1. A troop is drawn over locked slots, so nothing of an earlier troop
 * stays behind.
 */
#include "Script/Guild/ManorTroop.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/PeakArena/FairyTroop.h"

namespace {
void showSlot(Button& slot, Sprite* icon, const std::string& grade) {
    slot.setIconSprite(icon);
    showCount(slot, grade, {.fontSize = 18, .color = kWhite});
}
}  // namespace

std::vector<int> readPositions(const Message& wire) {
    std::vector<int> positions;
    for (int64_t pos : wire.numbers("pos")) positions.push_back(toInt(pos));
    return positions;
}

void lockSlots(const Controls& screen, const std::string& slots) {
    for (int slot = 1; slot <= kTroopSlots; ++slot)
        showSlot(screen.button(numbered(slots, slot)), frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_LOCK"),
                 "");
}

bool showManorTroop(const Controls& screen, const std::string& slots, const std::string& elementIcon,
                    const std::vector<int>& positions) {
    // Slots without a companion keep this lock. Positions {12, 7} fill slots 1 and 2, and the
    // others stay locked.
    lockSlots(screen, slots);
    bool showsFairy = false;
    for (int slot = 1; slot <= kTroopSlots && slot <= std::ssize(positions); ++slot) {
        const PlayerFairyInfo* fairy = peekFairy(positions[slot - 1]);
        // An unknown position leaves its own slot locked; the later ones do not move up.
        if (!fairy) continue;
        // Grade 0 shows as "+0", while a negative grade shows no text.
        showSlot(screen.button(numbered(slots, slot)), fairy->icon(),
                 fairy->fairyGrade >= 0 ? numbered("+", fairy->fairyGrade) : "");
        showsFairy = true;
    }
    screen.picture(elementIcon).setSprite(G_getFairyCampPropertyAndIcon(positions, true).icon);
    return showsFairy;
}

void showFirstItems(const Controls& screen, const std::string& icons, const std::string& counts,
                    const std::vector<ItemPair>& items, int most) {
    // Places beyond the end of the items are left as they were: with two items and a most of 3,
    // the third is not touched.
    for (int place = 1; place <= most && place <= std::ssize(items); ++place) {
        const ItemPair item = items[place - 1];
        screen.picture(numbered(icons, place)).setSprite(scaled(itemIcon(item.id), 0.5f));
        screen.label(numbered(counts, place)).setString(amountText(item.count));
    }
}
