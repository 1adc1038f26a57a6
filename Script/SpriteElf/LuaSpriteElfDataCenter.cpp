/*
 * Holds a state for each elf of the table, keyed by its place in the list, and derives from these
 * states the hero's bonuses, the total potential and the elves still open to exploring. InitData
 * has to run first, since a state set for an elf without an entry is dropped. RevertData locks the
 * entries but keeps them, so a new login needs no second InitData. Sums are worked out from the
 * table at each call, so a change of state needs no refresh here.
 */
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "host/services/UserData.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct Bonus {
    const char *column, *caption;
    std::string line(int64_t value) const { return elfText(caption) + "+" + std::to_string(value); }
};

constexpr Bonus kSortTips[] = {{"potential", "M_FAIRY_POTENTIAL"},  {"PhyAttack", "M_CARD_PHYATTACK"},
                               {"MagAttack", "M_CARD_MAGATTACK"},   {"SkiAttack", "M_CARD_SKIATTACK"},
                               {"PhyDefense", "M_CARD_PHYDEFENCE"}, {"MagDefense", "M_CARD_MAGDEFENCE"},
                               {"SkiDefense", "M_CARD_SKIDEFENCE"}, {"HP", "M_ATTRIBUTE_LIFE"}};

// The panel writes these lines to its labels in this order. The size is fixed by
// SumAttributeLabelCount, so raising that without adding a row here would leave an entry with null
// pointers.
constexpr Bonus kSumSortTips[LuaSpriteElfDataCenter::SumAttributeLabelCount] = {
    {"HP", "M_ATTRIBUTE_LIFE"},
    {"SkiAttack", "M_ATTRIBUTE_SKIATTACK"},
    {"SkiDefense", "M_ATTRIBUTE_SKIDEFENCE"},
    {"PhyAttack", "M_ATTRIBUTE_PHYATTACK"},
    {"PhyDefense", "M_ATTRIBUTE_PHYDEFENCE"},
    {"MagAttack", "M_ATTRIBUTE_MAGATTACK"},
    {"MagDefense", "M_ATTRIBUTE_MAGDEFENCE"}};

int positionOf(Table::Row elf) { return toInt(elf.number("show_order")); }

std::vector<int> elvesGotBy(ElfGetWay way) {
    std::vector<int> ids;
    for (Table::Row elf : fairys)
        if (GetFairyGetWay(elf.key()) == way) ids.push_back(elf.key());
    return ids;
}
}  // namespace

LuaSpriteElfDataCenter& LuaSpriteElfDataCenter::get() {
    static RunState<LuaSpriteElfDataCenter> centre;
    return *centre;
}

void LuaSpriteElfDataCenter::InitData() {
    // Assigning replaces an entry, so a repeated call locks the elf again. Rows need distinct
    // show_order values: of two with the same one, the later would take the place of the earlier.
    for (Table::Row elf : fairys) items_[positionOf(elf)] = {.elfId = elf.key()};
}

void LuaSpriteElfDataCenter::RevertData() {
    for (auto& [position, item] : items_) item.elfState = ElfState::locked;
    battleFairyIndex = 0;
}

void LuaSpriteElfDataCenter::SetFairyState(int elfId, ElfState state) {
    if (const auto position = GetIndexByFairyId(elfId)) items_[*position].elfState = state;
}

const spriteElfDataItem* LuaSpriteElfDataCenter::itemAt(int position) const {
    const auto found = items_.find(position);
    return found == items_.end() ? nullptr : &found->second;
}

std::optional<int> LuaSpriteElfDataCenter::GetIndexByFairyId(int elfId) const {
    const int position = positionOf(fairys[elfId]);
    const spriteElfDataItem* item = itemAt(position);
    // The id is compared too, so a position that holds another elf gives no value instead of that
    // elf's entry.
    return item && item->elfId == elfId ? std::optional(position) : std::nullopt;
}

bool LuaSpriteElfDataCenter::IsOneElfExistInElfDataTable(int elfId) const {
    const auto position = GetIndexByFairyId(elfId);
    return position && itemAt(*position)->elfState != ElfState::locked;
}

bool LuaSpriteElfDataCenter::IsHasNewStateElf() const {
    return std::ranges::any_of(items_, [](const auto& entry) { return entry.second.elfState == ElfState::newlyGot; });
}

int64_t LuaSpriteElfDataCenter::sumOverOwned(const char* column) const {
    int64_t sum = 0;
    for (const auto& [position, item] : items_)
        if (item.elfState != ElfState::locked) sum = plus(sum, fairys[item.elfId].number(column));
    return sum;
}

std::vector<std::string> LuaSpriteElfDataCenter::GetAllFairyAddAttributes() const {
    std::vector<std::string> lines;
    for (const Bonus& bonus : kSumSortTips) lines.push_back(bonus.line(sumOverOwned(bonus.column)));
    return lines;
}

std::vector<std::string> GetOneFairyAddAttributes(int elfId) {
    std::vector<std::string> lines;
    // The order of kSortTips decides which bonuses are shown. Zeros take no line and the loop
    // stops at five, so an elf with all eight bonuses loses MagDefense, SkiDefense and HP.
    for (const Bonus& bonus : kSortTips) {
        if (const int64_t value = fairys[elfId].number(bonus.column)) lines.push_back(bonus.line(value));
        if (std::ssize(lines) == LuaSpriteElfDataCenter::AttributeLabelCount) break;
    }
    return lines;
}

std::vector<int> GetExploreElfTabel() {
    std::vector<int> ids = elvesGotBy(ElfGetWay::exploration);
    std::erase_if(ids, [level = UserData::GetUserLevel()](int id) {
        // At level 30, an elf that unlocks at 30 stays and one at 31 goes. An elf without an
        // unlock level stays as well, because an empty optional is never greater than a number.
        return GetOneElfUnLockLevel(id) > level || LuaSpriteElfDataCenter::get().IsOneElfExistInElfDataTable(id);
    });
    return ids;
}

std::vector<int> GetExchangeAbleElfTabel() { return elvesGotBy(ElfGetWay::exchange); }

BRIDGE_FUNCTION_AS("InitSpriteElfDataCenter", [] { LuaSpriteElfDataCenter::get().InitData(); });
