/*
 * Works out from the game tables where a companion or an item can be had. findGetways joins two
 * sources: the maps whose drops contain the target, found by a search through Map_Basic, and the
 * links to other screens, which stand in the target's own row. getwayTargetOf should be applied
 * first, because a companion's fragment is looked up under the companion. whyNotToFollow then
 * tells whether the hero may use a link.
 */
#include "Script/Fairy/FairyGetway.h"

#include <algorithm>
#include <set>

#include "Script/Common/Numbers.h"
#include "Script/Equipment/EquipFragment.h"
#include "Script/Fairy/standsForCompanion.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/WorldTables.h"
#include "host/services/UserData.h"

namespace {
constexpr int kEquipFragmentType = 19, kMaterialType = 27;   // of Items
constexpr int kStory = 1, kChallenge = 5, kFairyTrial = 18;  // types of instances

// An id without a row gives 0, which equals none of the types tested here.
int64_t itemTypeOf(int id) { return Items[id] ? Items[id].number("Type") : 0; }

// The ids to look for in the drops of a map; 0 where there is none.
struct Wanted {
    int item = 0, fragment = 0, fairy = 0;
};

// Equipment and its fragment are wanted together whichever of the two is asked for, so a map that
// drops either one is found. An id of any other type, except a material, gives zeros throughout
// and so matches no map.
Wanted checkEquipmentId(int target) {
    if (EquipmentItems[target]) return {.item = target, .fragment = checkSingleFragByEquip(target)};
    if (itemTypeOf(target) == kEquipFragmentType)
        return {.item = checkSingleEquipfrag(target).equipId, .fragment = target};
    return {.item = itemTypeOf(target) == kMaterialType ? target : 0};
}

bool holds(Table::Row map, std::initializer_list<const char*> columns, int id) {
    // Zero means that nothing is wanted. Without this test it would match an entry that reads as
    // 0.
    if (id == 0) return false;
    for (const char* column : columns)
        for (std::string_view group : pieces(map.text(column), ';'))
            if (toNumber(group) == id) return true;
    return false;
}

// Story and challenge maps are searched for any target, trial maps just for companions, and maps
// of other types are left out. Companions are looked up in the spirit columns, items and fragments
// in the raid drops.
bool drops(Table::Row map, const Wanted& wanted) {
    const int64_t type = map.number("Type");
    if (type != kStory && type != kChallenge && (type != kFairyTrial || wanted.fairy == 0)) return false;
    const auto itemColumns = {"RaidDrops1", "RaidDrops2", "RaidDrops3", "RaidDrops4", "RaidDrops5"};
    return holds(map, itemColumns, wanted.item) || holds(map, itemColumns, wanted.fragment) ||
           holds(map, {"Spirit1", "Spirit2", "Spirit3"}, wanted.fairy);
}

// A card needs these columns, so a map lacking one of them is left out.
bool canBeShown(Table::Row map) {
    return map.find("Icon") && map.find("RaidName") && map.find("Chapter") && map.find("RaidID");
}

std::vector<GetwayInstance> instancesThatDrop(int target) {
    // The companion table is asked first, so an id found there is never treated as an item.
    const Wanted wanted =
        fairys[target] ? Wanted{.fragment = fragmentOfFairy(target), .fairy = target} : checkEquipmentId(target);
    std::vector<GetwayInstance> found;
    std::set<int64_t> met;
    // The insert must come last. Were a raid noted before the other tests, a map that fails them
    // would keep out a later map of the same raid that passes.
    for (const Table::Row map : Map_Basic)
        if (drops(map, wanted) && canBeShown(map) && met.insert(map.number("RaidID")).second)
            found.push_back({toInt(map.number("RaidID")), toInt(map.number("Type")), std::string(map.text("RaidName")),
                             std::string(map.text("Icon"))});
    // Sorts downwards by type, so trials (18) stand before challenges (5) and story maps (1).
    // Within a type the order of the table remains.
    std::ranges::stable_sort(found, std::greater{}, &GetwayInstance::type);
    return found;
}

// The links have to fill the columns without a gap: if the third is missing or 0, the fourth isn't
// read.
std::vector<GetwayLink> linksOf(Table::Row row) {
    constexpr int kMostLinks = 4;  // the table has columns for these
    std::vector<GetwayLink> links;
    for (int number = 1; number <= kMostLinks; ++number) {
        const std::string n = std::to_string(number);
        const std::string icon(row.find("Drop_system_icon" + n).value_or("0"));
        const std::string screen(row.find("Drop_system_UI" + n).value_or("0"));
        if (icon == "0" || screen == "0") break;
        links.push_back({icon, screen, toInt(row.number("Drop_system_level" + n))});
    }
    return links;
}
}  // namespace

int getwayTargetOf(int id) { return itemTypeOf(id) == kFairyFragmentType ? fairyOfItem(id) : id; }

// The order matters: what stands for a companion leads to the companion, even if its type is that
// of a material.
std::optional<int> getwayTargetOfMaterial(int id) {
    if (standsForCompanion(id)) return fairyOfItem(id);
    if (itemTypeOf(id) == kMaterialType) return id;
    return std::nullopt;
}

bool isEquipmentTarget(int target) { return EquipmentItems[target] || itemTypeOf(target) == kEquipFragmentType; }

// An empty result means that the table has no row for the target. A row without drops or links
// gives two empty lists instead.
std::optional<Getways> findGetways(int target) {
    const Table::Row row = Fairy_getway[target];
    if (!row) return std::nullopt;
    // The maps are searched only if the row allows it; the links are read either way.
    return Getways{row.number("Is_drop") == 1 ? instancesThatDrop(target) : std::vector<GetwayInstance>{},
                   linksOf(row)};
}

// The level is tested first, so a hero who lacks both level and guild is told about the level. The
// id of the guild has two halves, and both being zero means no guild.
const char* whyNotToFollow(const GetwayLink& link) {
    const UserInfo hero = UserData::GetUserInfo();
    if (hero.level < link.level) return "M_DAILYTARGET_LEVEL_ERROR";
    const bool needsGuild = link.screen == "GuildShopLayer" || link.screen == "GuildInstanceListLayer";
    return needsGuild && hero.m_guildId.high == 0 && hero.m_guildId.low == 0 ? "M_MUST_ADDSOCIATY" : nullptr;
}
