/*
 * Turns the top level by which a room names its city into a name, an icon and a required power,
 * and draws the background that the list and the room share. The powers are copied from the table
 * of maps, so readCityPowers must run before requiredPower can give a real number.
 */
#include "Script/Rooms/CityInstanceList.h"

#include <algorithm>
#include <map>

#include "Script/Common/Kit.h"
#include "Script/GameConfig/WorldTables.h"
#include "host/services/GameResourceManager.h"

namespace {
RunState<std::map<int64_t, int64_t>> CityInstanceFightingList;  // by battle id; game data, so it outlasts a logout

// Needs an exact match: 20 finds city 1, while 25 gives null, and so no icon and a power of 0.
const City* cityAt(int64_t topLevel) {
    const auto city = std::ranges::find(CityInstanceList, topLevel, &City::top_level);
    return city == CityInstanceList.end() ? nullptr : &*city;
}
}  // namespace

std::string defendedCityName(int64_t topLevel) {
    constexpr int kLevelBeforeFirst = 10, kLevelsToACity = 10;
    // 20 gives (20 - 10) / 10 = 1 and 70 gives 6; the integer division makes 25 count as city 1.
    const int64_t number = minus(topLevel, kLevelBeforeFirst) / kLevelsToACity;
    return GetLuaLocalization(numbered("M_CITYDEFEND_CITY", number));  // the server may name a city that we lack
}

Sprite* defendedCityIcon(int64_t topLevel) {
    const City* city = cityAt(topLevel);
    return city ? frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_CITY", city->number)) : nullptr;
}

void readCityPowers() {
    constexpr int kCityDefence = 7;
    CityInstanceFightingList->clear();
    for (const Table::Row map : Map_Basic)
        if (map.number("Type") == kCityDefence)
            (*CityInstanceFightingList)[map.number("RaidID")] = map.number("Fighting_Condition");
}

int64_t requiredPower(int64_t topLevel) {
    const City* city = cityAt(topLevel);
    // For a city that the table lacks, operator[] adds an entry of 0 and returns it.
    return city ? (*CityInstanceFightingList)[city->battle_id] : 0;
}

void addCityBackground(Layer& layer) {
    Sprite* picture = Sprite::createFromFile(
        GameResourceManager::sharedManager()->storedFullPathFromRelativePath("UI/ui_loading_scene_5.png"));
    if (!picture) return;
    const Size screen = Display::getVisibleSize(), own = picture->getContentSize();
    const Point origin = Display::getVisibleOrigin();
    // Width and height are scaled separately to fill the screen, so the picture's proportions may
    // change.
    picture->setScale(screen.width / own.width, screen.height / own.height);
    picture->setPosition({origin.x + screen.width / 2, origin.y + screen.height / 2});
    layer.addChild(picture, -1);
}
