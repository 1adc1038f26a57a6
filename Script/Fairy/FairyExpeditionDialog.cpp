/*
 * Looks up the expedition a dialog was opened for and draws the parts its derived dialogs share:
 * icon and name, duration, and the two kinds of reward. record() gives the fixed description of
 * the expedition, state() what the player currently has of it, and both are looked up anew at
 * every call. The drawing methods fill controls of the dialog's own layout, whose names end in a
 * slot number that starts at 1.
 */
#include "Script/Fairy/FairyExpeditionDialog.h"

#include <algorithm>

#include "Script/Common/BasicRewards.h"
#include "Script/Common/Kit.h"

namespace {
Sprite* digitFrame(int64_t digit) { return frameOf(KUI_BIN_2, numbered("map_ui2_FRAME_EXPEDITION_NUMBER_", digit)); }
}  // namespace

// Empty for a dialog without an expedition, so callers have to test the result before they draw.
std::optional<FairyExpeditionInfo> FairyExpeditionDialog::record() const {
    return expeditionId != 0 ? getBasicExpeditionInfo(expeditionId) : std::nullopt;
}

std::optional<PlayerActivatedExpeditionInfo> FairyExpeditionDialog::state() const {
    return expeditionId != 0 ? getActivatedExpeditonInfo(expeditionId) : std::nullopt;
}

void FairyExpeditionDialog::showIconAndName() {
    const auto expedition = record();
    if (!expedition) return;
    // Without a frame of that name the picture stays as it was, and the name is still set.
    if (Sprite* icon = frameIfAny(KICON_BIN, expedition->iconName)) picture("fairyHeadPic").setSprite(icon);
    label("nameLabel").setString(expedition->name);
}

// Hours are rounded down: 45000 seconds are 12.5 hours and show as 1 and 2. Below ten hours the
// tens picture isn't touched and keeps what it showed before.
void FairyExpeditionDialog::showDuration(int64_t seconds) {
    const int64_t hours = std::clamp<int64_t>(seconds / 3600, 0, 99);  // there is room for two digits
    if (hours >= 10) picture("timePic1").setSprite(digitFrame(hours / 10));
    picture("timePic2").setSprite(digitFrame(hours % 10));
}

// An item outside the table leaves the slot's icon and number unchanged, and a slot the layout
// doesn't have is passed over. The count comes as text because one caller has a whole number and
// another a scaled one.
void FairyExpeditionDialog::showBasicReward(int slot, int64_t itemId, const std::string& count) {
    static constexpr struct {
        int itemId;
        const char *sheet, *frame;
    } kIcons[] = {{kCoinItem, kInBattleSheet, "map_ui_inbattle_FRAME_ICON_COIN"},
                  {kFragStoneItem, KUI_BIN, "map_ui_FRAME_STRENGTHENEQUIPAGE_COST_FRAGMENT"},
                  {kPotentialItem, kInBattleSheet, "map_ui_inbattle_FRAME_ICON_POTENTIAL"},
                  {kDiamondItem, kInBattleSheet, "map_ui_inbattle_FRAME_ICON_DIAMOND"}};
    if (!has(numbered("basicRewardIcon", slot))) return;
    for (const auto& icon : kIcons) {
        if (icon.itemId != itemId) continue;
        picture(numbered("basicRewardIcon", slot)).setSprite(frameOf(icon.sheet, icon.frame));
        label(numbered("basicRewardNum", slot)).setString(count);
    }
}

void FairyExpeditionDialog::showAdditionalReward(int slot, ItemPair reward, bool grey) {
    Sprite* icon = grey ? graylightWithCCSprite(itemIcon(reward.id)) : itemIcon(reward.id);
    // A single item gets no number. The text goes on after the greying, onto the sprite that is
    // really shown.
    if (reward.count > 1) addCornerText(icon, std::to_string(reward.count), kCornerFontSize);
    picture(numbered("addRewardIcon", slot)).setSprite(icon);
    Button& tipButton = button(numbered("addRewardBt", slot));
    // The id is copied because reward ends with this call, while the tap comes later.
    onTap(tipButton, [&tipButton, id = reward.id] { showItemTip(tipButton, id); });
    setAdditionalSlotVisible(slot, true);
}

void FairyExpeditionDialog::setAdditionalSlotVisible(int slot, bool visible) {
    setVisible({numbered("addRewardBt", slot), numbered("addRewardIcon", slot)}, visible);
}
