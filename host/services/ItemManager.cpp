/*
 * Keeps the item at each numbered position and answers questions about counts, table data, icons
 * and tips. setItem checks its arguments, store writes the slot, and the logic is then told of
 * changes in the bag or among the stones. The slots by position and the index of positions by item
 * id must always agree, so records are placed through store alone. Item data comes from the
 * logic's tables over the bridge and is cached after the first successful read.
 */
#include "host/services/ItemManager.h"

#include <algorithm>
#include <limits>
#include <optional>

#include "host/services/TipMgr.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"
#include "runtime/parseNumber.h"

namespace {
constexpr Size kIconSize{72, 72};
constexpr int kWeaponSlot = 3;
// Indexed by quality, 0 to 5; check with isQuality first.
constexpr Color3 kQualityColors[] = {{255, 255, 255}, {90, 220, 90},  {80, 160, 255},
                                     {200, 100, 255}, {255, 160, 40}, {255, 70, 70}};
// By attribute key, from 1.
constexpr const char* kAttributes[] = {"PHYATTACK",  "MAGATTACK", "SKIATTACK", "PHYDEFENCE", "MAGDEFENCE",
                                       "SKIDEFENCE", "LIFE",      "ACCURATE",  "DODGE",      "WRECK",
                                       "BLOCK",      "CRITICAL",  "TENACITY",  "SLAY",       "SPEED"};

constexpr int kFairyEvolveEquip = 4000;  // the logic learns these positions from the companions' records

// Bag items count in both totals and worn ones only in the full total. Gems and plots count in
// neither.
enum class Use { Bag, Worn, Gems, Plot };

// Pages of so many places each, a hundred positions apart; the places count from 1.
struct Area {
    int base, pages, places;
    Use use;
    bool alwaysKnown;  // gives a record before anything was put there
};
constexpr Area kAreas[] = {
    {0, 1, ItemManager::kBagPlaces, Use::Bag, true}, {kItemHeroEquip, 5, 6, Use::Worn, true},
    {kItemEnchaseEquip, 5, 6, Use::Gems, true},      {kAlchemyHeroEquip, 5, 8, Use::Worn, true},
    {kFairyEvolveEquip, 1, 99, Use::Worn, false},    {ItemManager::kGardenPlot, 1, 5, Use::Plot, false},
    {kNewEquipment, 1, 2, Use::Worn, true},          {kNewEquipEnchase, 2, 3, Use::Worn, true},
    {kNewEquipStorage, 1, 200, Use::Bag, true},      {kFairyFragment, 1, FAIRYFRAGMENTBAGCAPACITY, Use::Bag, false},
};

struct Place {
    const Area* area;
    int number;
};

// The base itself is no place: in an area with base 4000 and 99 places, 4001 is number 1 and 4099
// is number 99. On a second page, base + 103 is number 3 again.
std::optional<Place> placeOf(int position) {
    for (const Area& area : kAreas)
        for (int page = 0; page < area.pages; ++page)
            if (const int base = area.base + 100 * page; position > base && position <= base + area.places)
                return Place{&area, position - base};
    return std::nullopt;
}

bool holdsStones(int position) {
    const auto place = placeOf(position);
    return place && (place->area->base == kNewEquipEnchase || place->area->base == kNewEquipStorage);
}

// Both ends of a move are named; a change at one position passes it twice.
void tellOfStones(int from, int to) {
    constexpr const char* entry = "UpdateNewEquipmentStoneBag";
    if (bridge::knows(entry)) guarded(entry, [&] { bridge::call(entry, from, to); });
}

// The logic keeps a mirror of the hero's bag for smelting.
template <class... Arguments>
void tellMirror(const char* entry, const Arguments&... arguments) {
    if (bridge::knows(entry)) guarded(entry, [&] { bridge::call(entry, arguments...); });
}

// The mirror takes id and amount as one text: 5 pieces of item 101 become "101/5".
void tellOfStack(int position, const ItemRecord& record) {
    if (record.isEmpty) return tellMirror("removeItemForSmelt", position);
    tellMirror("addItemForSmelt", std::to_string(record.itemId) + "/" + std::to_string(record.amount), record.itemLevel,
               position);
}

// A row of the logic's table of items or of equipment.
struct TableRow {
    // A row holds no data, only the name of the lookup function and the id; each column read is a
    // call over the bridge.
    const char* lookUp;
    int id;
    std::string text(const char* column) const {
        return bridge::call(lookUp, id, column).as<std::string>().value_or("");
    }
    // A missing column or text that is no number reads as 0.
    int number(const char* column) const { return std::atoi(text(column).c_str()); }
    // A row counts as present when its name is not empty.
    bool exists() const { return !text("Name").empty(); }
};
TableRow itemRow(int id) { return {"getItemField", id}; }
TableRow equipmentRow(int id) { return {"getEquipmentField", id}; }

std::string localised(const std::string& key) {
    return bridge::call("getLocalizationString", key).as<std::string>().value_or("");
}

// The item table is asked first and the equipment table only if it has no such row. The two spell
// the description column differently, hence the choice below.
std::optional<ItemInfo> readInfo(int itemId) {
    const bool plain = itemRow(itemId).exists();
    const TableRow row = plain ? itemRow(itemId) : equipmentRow(itemId);
    if (!row.exists()) return std::nullopt;
    return ItemInfo{.m_name = localised(row.text("Name")),
                    .m_quality = row.number("Quality"),
                    .m_order = row.number("Order"),
                    .m_szDescription = localised(row.text(plain ? "description" : "Description")),
                    .m_type = row.number("Type")};
}

// The logic draws the tips of equipment. False for any other item.
bool showEquipmentTip(const char* entry, int idOrPosition, int itemId, Point at) {
    // On false nothing has been drawn, and the caller goes on to its own tip.
    if (!bridge::knows(entry) || !equipmentRow(itemId).exists()) return false;
    bridge::call(entry, idOrPosition, at.x, at.y);
    return true;
}

bool isQuality(int quality) { return quality >= 0 && quality < std::ssize(kQualityColors); }

// Item 101 at level 3 with grade "stars" reads "item 101 (stars 3)"; at level 0 only "item 101".
Sprite* iconOf(int itemId, const char* grade, int level) {
    std::string picture = "item " + std::to_string(itemId);
    if (level > 0) picture += std::string(" (") + grade + " " + std::to_string(level) + ")";
    return Sprite::create(std::move(picture), kIconSize);
}
}  // namespace

ItemManager* ItemManager::Get() {
    static RunState<ItemManager> manager;
    return &manager.get();
}

// A first look at an empty place can create its blank record, so this is not a pure read. Null
// comes back for a position outside the areas, or for an unfilled one in an area that is not
// alwaysKnown.
ItemRecord* ItemManager::findItemByPos(int position) {
    if (auto slot = slots_.find(position); slot != slots_.end()) return &slot->second.record;
    const auto place = placeOf(position);
    return place && place->area->alwaysKnown ? store(position, 0, 0) : nullptr;
}

ItemInfo* ItemManager::getItemInfoById(int itemId) {
    if (auto known = infos_.find(itemId); known != infos_.end()) return &known->second;
    auto info = readInfo(itemId);
    // Only a hit is cached, so an unknown id is looked up again next time.
    return info ? &(infos_[itemId] = std::move(*info)) : nullptr;
}

int ItemManager::getItemNumberById(int itemId) const { return count(itemId, true); }
int ItemManager::getItemNumberInOnlyInBag(int itemId) const { return count(itemId, false); }

int ItemManager::count(int itemId, bool withWorn) const {
    constexpr int64_t most = std::numeric_limits<int>::max();
    const auto positions = positions_.find(itemId);
    if (positions == positions_.end()) return 0;
    // The sum is 64 bits wide and capped at the end: two stacks of 2000000000 add up to 4000000000
    // and are returned as 2147483647.
    int64_t sum = 0;
    // The index holds filled positions only, each with a known area and an existing slot, so
    // neither lookup below needs a check.
    for (int position : positions->second)
        if (const Use use = placeOf(position)->area->use; use == Use::Bag || (withWorn && use == Use::Worn))
            sum += std::min(slots_.at(position).record.amount, most);
    return static_cast<int>(std::min(sum, most));
}

// Places of the hero's equipment are always known, so the record is there even without a weapon.
int ItemManager::getHeroWeaponId() { return findItemByPos(kItemHeroEquip + kWeaponSlot)->getItemId(); }

bool ItemManager::getCouldUpgradeStar(int itemId) const {
    const TableRow piece = equipmentRow(itemId);
    const int part = piece.number("Part"), quality = piece.number("Quality");
    const bool isArmourOrWeapon = part >= 1 && part <= 4;       // helmet, armour, weapon, shoes
    return isArmourOrWeapon && (quality == 3 || quality == 5);  // the qualities whose stars the table Wish prices
}

void ItemManager::checkBagEmptyItemNum() const { logCall("checkBagEmptyItemNum"); }

Sprite* ItemManager::getIconSpriteById(int itemId, int starLevel) {
    return getItemInfoById(itemId) ? iconOf(itemId, "stars", starLevel) : nullptr;
}

Sprite* ItemManager::getDragonHeartIconSpriteById(int itemId, int order) {
    return getItemInfoById(itemId) ? iconOf(itemId, "order", order) : nullptr;
}

Sprite* ItemManager::getIconFrame(int quality) const {
    // A quality outside the table gets no frame, whereas the label colour falls back to that of
    // quality 0.
    return isQuality(quality) ? Sprite::create("quality " + std::to_string(quality), kIconSize) : nullptr;
}

void ItemManager::showSpriteParticleEffect(Sprite* icon, int itemId, Point) const {
    if (icon) logCall("showSpriteParticleEffect", itemId);
}

Color3 ItemManager::getLabelColorByQuality(int quality) const {
    return kQualityColors[isQuality(quality) ? quality : 0];
}

// The qualities of companions go beyond those of items.
Color3 ItemManager::getFairyLabelColorByQuality(int quality) const {
    constexpr Color3 kGold{255, 215, 0};
    // From 6 upwards the colour is gold; a negative quality ends at white.
    return quality >= std::ssize(kQualityColors) ? kGold : getLabelColorByQuality(quality);
}

std::string ItemManager::getAttributionText(int attrKey, double value) const {
    // Keys run from 1 to 15 and the array from 0, so key 7 picks "LIFE" at index 6.
    if (attrKey < 1 || attrKey > std::ssize(kAttributes)) return "";
    // A negative value is given no sign here; zero gets a plus.
    return localised(std::string("M_ATTRIBUTE_") + kAttributes[attrKey - 1]) + (value < 0 ? "" : "+") +
           Value(value).describe();
}

void ItemManager::showItemTipsById(int itemId, Point at) {
    // The order matters: equipment is left to the logic, and showTip, which closes the open tip,
    // runs only when that did not happen.
    if (showEquipmentTip("showEquipmentTipById", itemId, itemId, at) || showTip(itemId, nullptr, at)) return;
    if (bridge::call("G_GetIsFairyById", itemId).as<bool>().value_or(false))
        bridge::call("showTipNotItem", itemId, at.x, at.y);  // the logic draws the tip of a companion
    else
        logCall("no tip for the item", itemId);
}

void ItemManager::showItemTipsByPos(int position, Point at) {
    const ItemRecord* record = findItemByPos(position);
    const int itemId = record ? record->getItemId() : 0;
    // The logic gets the position; the item id only decides whether this is equipment.
    if (showEquipmentTip("showEquipmentTipByPos", position, itemId, at)) return;
    if (!showTip(itemId, record, at)) logCall("no tip for the position", position);
}

// The record is null for a tip by id, which then shows neither stars nor level.
bool ItemManager::showTip(int itemId, const ItemRecord* record, Point at) {
    TipMgr* tip = TipMgr::Get();
    tip->close();  // even when none follows: buttons that were meant for this one must not reach an older tip
    const ItemInfo* info = getItemInfoById(itemId);
    if (!info) return false;
    tip->createTip(getIconSpriteById(itemId, record ? record->starLevel : 0), at);
    const std::string level = record && record->itemLevel > 0 ? " +" + std::to_string(record->itemLevel) : "";
    tip->add(info->m_name + level, getLabelColorByQuality(info->m_quality), 22);
    tip->add(info->m_szDescription, {}, 18);
    tip->addNodeDone();
    return true;
}

// Call this after showing the tip, since showTip first closes whatever was open.
void ItemManager::setTipLuaHander(std::function<void()> left, const std::string& leftText, bool leftShown,
                                  std::function<void()> right, const std::string& rightText, bool rightShown) {
    TipMgr::Get()->setButton("tipLeft", std::move(left), leftText, leftShown);
    TipMgr::Get()->setButton("tipRight", std::move(right), rightText, rightShown);
}

// The raw write: it checks nothing and tells the logic nothing. The position must lie in an area,
// because the result of placeOf is used unchecked.
ItemRecord* ItemManager::store(int position, int itemId, int64_t count) {
    Slot& slot = slots_[position];
    // Needs the old item id, so it must come before the slot is reset.
    positions_[slot.record.itemId].erase(position);
    slot = {};
    ItemRecord& record = slot.record;
    record.position = placeOf(position)->number;
    // An emptied place keeps its number but is not entered in the index.
    if (!itemId) return &record;
    record.isEmpty = false;
    record.amount = count;
    record.itemId = itemId;
    record.itemInfo = getItemInfoById(itemId);
    // Points into the same slot, so a copied record still refers to the equipment of the place it
    // came from. It is set only for ids with a row in the equipment table.
    if (equipmentRow(itemId).exists()) record.m_equipInfo = &slot.equipment;
    positions_[itemId].insert(position);
    return &record;
}

// Returns null and changes nothing for an unknown position, a negative count or an unknown item.
// Item 0 empties the place.
ItemRecord* ItemManager::setItem(int position, int itemId, int64_t count) {
    const auto place = placeOf(position);
    if (!place || count < 0 || (itemId && !getItemInfoById(itemId))) return nullptr;
    if (count == 0 && place->area->use != Use::Plot) itemId = 0;  // a plot's amount is a time
    // What the hero wears also gets a record at the same offset in the gem area: kItemHeroEquip +
    // 103 goes with kItemEnchaseEquip + 103. Gem places are not counted, so the piece still counts
    // once.
    if (place->area->base == kItemHeroEquip) store(position - kItemHeroEquip + kItemEnchaseEquip, itemId, count);
    ItemRecord* record = store(position, itemId, count);
    // The logic is told only after the write, so what it reads back is the new content.
    if (holdsStones(position)) tellOfStones(position, position);
    if (position <= kBagPlaces) tellOfStack(position, *record);
    return record;
}

// A place of the stone bag always does; a slot of a badge, once the badge has the level that opens it.
bool ItemManager::takesStones(int position) {
    if (!holdsStones(position)) return false;
    if (placeOf(position)->area->base == kNewEquipStorage) return true;
    // The hundreds give the badge: an offset of 102 belongs to badge 1, one of 203 to badge 2.
    const int badge = (position - kNewEquipment) / 100;
    const std::string opensAt = bridge::global("badgeunlock")[position]["Unlock_level"].as<std::string>().value_or("");
    // A level that cannot be read counts as 0.
    return findItemByPos(kNewEquipment + badge)->itemLevel >= wholeNumberOf(opensAt).value_or(0);
}

bool ItemManager::moveStone(int from, int to) {
    if (!takesStones(from) || !takesStones(to)) return false;
    // Copies, not pointers, because the first store overwrites the record at the target. An empty
    // target works too: its item id 0 then empties the source. Only id and amount travel.
    const ItemRecord moved = *findItemByPos(from), other = *findItemByPos(to);
    store(to, moved.itemId, moved.amount);
    store(from, other.itemId, other.amount);
    tellOfStones(from, to);
    return true;
}

// Gathers the bag's stock of the item into one stack; worn pieces stay. With 5 each at places 2
// and 9, place 1 taken and a number of 20, both stacks go and place 2 gets 20. False also means
// that the bag is full.
bool ItemManager::setItemNumber(int itemId, int number) {
    if (number < 0 || !getItemInfoById(itemId)) return false;
    // Iterates over a copy, since setItem removes positions from this very set.
    for (int position : std::set(positions_[itemId]))
        if (position <= kBagPlaces) setItem(position, 0, 0);
    for (int position = 1; position <= kBagPlaces; ++position)
        if (findItemByPos(position)->isEmpty) return setItem(position, itemId, number) != nullptr;
    return false;
}

// Records handed out earlier are gone after this. The cached item infos stay, as they describe the
// tables and not the hero's stock.
void ItemManager::clear() {
    slots_.clear();
    positions_.clear();
    tellMirror("reOrderItemForSmelt");
}
