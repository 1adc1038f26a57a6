/*
 * Collects the attributes of an equipment from two tables and turns them into text. A reading
 * walks the whole of EquipIntensify, so getEquipInfo does it once for each id and keeps the result
 * in EquipInfoTable. Reading and text both go by AttrIndex, which ties a column to the key of its
 * name.
 */
#include "Script/Equipment/EquipInfo.h"

#include <algorithm>
#include <unordered_map>

#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/Equipment/EquipCost.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::unordered_map<int, EquipInfo>> EquipInfoTable;

// By the Type of a row in EquipIntensify.
bool unlocksAttributes(int64_t type) { return type == 3; }
bool tellsGrowth(int64_t type) { return type == 1 || type == 2 || type == 5; }

EquipInfo readEquipInfo(int equipId) {
    EquipInfo info;
    Table::Row base = EquipQuality[equipId];
    // Leaves out columns that the table lacks and values of 0, so basicInfo holds what the piece
    // really has, in the order of AttrIndex.
    for (const EquipAttribute& attribute : AttrIndex)
        if (EquipQuality.hasColumn(attribute.column))
            if (int64_t value = base.number(attribute.column)) info.basicInfo.push_back({attribute, value, 0});

    // Of several growth rows the first counts. A flag is needed because a growth of 0 is a valid
    // result and can't tell whether a row was seen.
    bool growthKnown = false;
    for (Table::Row row : EquipIntensify) {
        if (row.number("ID") != equipId) continue;
        const int64_t type = row.number("Type");
        if (unlocksAttributes(type)) {
            const int level = toInt(row.number("Intensify_Level"));
            for (const EquipAttribute& attribute : AttrIndex)
                if (int64_t value = row.number(attribute.column)) info.lockedInfo.push_back({attribute, value, level});
        } else if (tellsGrowth(type) && !growthKnown) {
            growthKnown = true;
            // Growth goes just to attributes already listed, so the base values must be read
            // before this loop; growth of any other attribute is dropped.
            for (EquipInfo::Basic& basic : info.basicInfo) basic.growth = row.number(basic.attribute.column);
        }
    }
    return info;
}
}  // namespace

std::optional<std::string> getEquipAttrStrByTableIndex(std::string_view column) {
    auto* found = std::ranges::find(AttrIndex, column, &EquipAttribute::column);
    if (found == std::end(AttrIndex)) return std::nullopt;
    return localized(found->nameKey);
}

std::string getEquipAttrFormatStr(std::string_view column, int64_t value) {
    if (!column.ends_with("_Ratio")) return std::to_string(value);
    // A stored 150 becomes 1.5; dividing as double keeps the fraction.
    return fillText("%s%%", {static_cast<double>(value) / 100});  // stored in hundredths of a percent
}

std::string getEquipAttrLine(const EquipAttribute& attribute, int64_t value) {
    return localized(attribute.nameKey) + "+" + getEquipAttrFormatStr(attribute.column, value);
}

// The reference stays good when other ids are added later, as an unordered_map doesn't move its
// elements. An id without rows is kept too, with empty lists.
const EquipInfo& getEquipInfo(int equipId) {
    auto known = EquipInfoTable->find(equipId);
    if (known == EquipInfoTable->end()) known = EquipInfoTable->emplace(equipId, readEquipInfo(equipId)).first;
    return known->second;
}

Table::Row getEquipStarInfo(int part, int quality, int64_t starLevel) {
    constexpr int kNoSuchLevel = -1;
    // With a limit of 5, star level 6 is looked up as -1, so the part's rows for higher stars
    // aren't given to a quality that can't reach them.
    return findByTypeAndLevel(Star_Equip, part, starLevel <= getEquipStarLimit(quality) ? starLevel : kNoSuchLevel);
}
