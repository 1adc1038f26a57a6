// The rows in which a hero's attributes are listed, the player's own and another's.
#pragma once
#include <span>
#include <string>

#include "host/services/UserInfo.h"
#include "host/ui/ScrollList.h"
#include "host/ui/Widgets.h"

struct HeroAttribute {
    int event;         // comes when the player's own value has changed
    std::string name;  // key of its text; the description's key goes on from it
    int64_t (*value)(const UserInfo& hero);
};
std::span<const HeroAttribute> heroAttributes();  // in the order of the list: combat power first

// Gives the label of the number. Without its texts the row is left out, and the answer is null.
RIDUD::UILabelTTF* addAttributeRow(UIScrollList& rows, const HeroAttribute& attribute, int64_t number, Color3 color);
