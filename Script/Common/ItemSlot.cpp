/*
 * Puts items on buttons, with icon, count and tip, by asking the host's ItemManager. showItem sets
 * all three from one SlotStyle and leaves the count to showCount, which also serves alone.
 */
#include "Script/Common/ItemSlot.h"

#include "Script/Common/Numbers.h"
#include "Script/CommonDefine.h"
#include "host/services/ItemManager.h"
#include "host/ui/Widgets.h"

Sprite* itemIcon(int64_t itemId) { return ItemManager::Get()->getIconSpriteById(toInt(itemId)); }

std::string itemName(int64_t itemId) {
    const ItemInfo* info = ItemManager::Get()->getItemInfoById(toInt(itemId));
    return info ? info->m_name : "";
}

Color3 qualityColor(int quality) { return ItemManager::Get()->getLabelColorByQuality(quality); }
Color3 fairyQualityColor(int quality) { return ItemManager::Get()->getFairyLabelColorByQuality(quality); }

void showItemTip(const Button& tapped, int64_t itemId) {
    ItemManager::Get()->showItemTipsById(toInt(itemId), tapped.getMenuNode()->getTouchPoint());
}

void showCount(Button& slot, const std::string& count, const SlotStyle& style) {
    const Size size = slot.getButtonSize();
    // The offset is taken from the button's centre: on one of 80 by 60 the text ends at {40, -30}.
    slot.setTextLabel(count, style.fontSize ? style.fontSize : GameFontManager::smallFontSize(), style.color, KJLinXin,
                      {size.width / 2, -size.height / 2}, {1, 0});
}

void showItem(Button& slot, ItemPair item, const SlotStyle& style) {
    Sprite* icon = itemIcon(item.id);
    slot.setIconSprite(icon && style.grey ? graylightWithCCSprite(icon) : icon);
    const bool counted = style.count == ItemCount::always || (style.count == ItemCount::aboveOne && item.count > 1);
    // An empty text is set as well, so that a slot used again loses its old count.
    showCount(slot, counted ? std::to_string(item.count) : "", style);
    if (style.tip == kNoTip) return;
    // The id and the tip function are copied because the style may be a temporary; the slot is
    // held by reference and must outlive the handler.
    slot.getMenuItem()->setTapHandler([&slot, id = item.id, showTip = style.tip](MenuItem*) { showTip(slot, id); });
}
