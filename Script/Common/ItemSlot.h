// An item on a button: its icon, its count, and its tip at a tap.
#pragma once
#include <cstdint>
#include <string>

#include "Script/GameConfig/Cells.h"
#include "host/ui/Control.h"

void showItemTip(const Button& tapped, int64_t itemId);  // the host's tip, at the touch point

// What a tap on an item shows. A feature that puts more on the host's tip gives a function of its own.
using ItemTip = void (*)(const Button& tapped, int64_t itemId);
inline constexpr ItemTip kNoTip = nullptr;  // the button's tap is the caller's

enum class ItemCount { always, aboveOne, never };

struct SlotStyle {
    ItemTip tip = showItemTip;
    ItemCount count = ItemCount::always;  // at the lower right
    int fontSize = 0;                     // 0: the host's small font
    Color3 color = {};
    bool grey = false;
};

void showItem(Button& slot, ItemPair item, const SlotStyle& style = {});
void showCount(Button& slot, const std::string& count, const SlotStyle& style = {});  // at its lower right

Sprite* itemIcon(int64_t itemId);       // null for an unknown id
std::string itemName(int64_t itemId);   // "" for an unknown id
Color3 qualityColor(int quality);       // of the name of an item
Color3 fairyQualityColor(int quality);  // of the name of a companion
