/*
 * Turns a companion's id into the record shared by its kind, built from the configuration table
 * when first asked for and then kept. Callers get references into one unordered map, which stay
 * valid as it grows because its elements do not move. An id without a row is kept as a blank
 * record, so it is not looked up in the table again. The icon functions find their frames by name
 * or by element number.
 */
#include "Script/Fairy/FairyBasicInfo.h"

#include <unordered_map>

#include "Script/Common/Drawing.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/GameConfig/FairyTables.h"
#include "runtime/bridge/RunState.h"

namespace {
// Outlasts logout: callers keep references into it.
RunState<std::unordered_map<int, FairyBasicInfo>> FairyBasicInfoTable;
}  // namespace

FairyBasicInfo FairyBasicInfo::create(int fairyId) {
    FairyBasicInfo info;
    info.fairyId = fairyId;
    if (const Table::Row row = fairys[fairyId]) {
        info.name = GetLuaLocalization(row.text("Name"));
        info.quality = toInt(row.number("Quality"));
        info.element = toInt(row.number("Element"));
        info.icon = systemIconFrame(row.text("icon"));
        // An icon named X gives X_EVOLVE. Without a table row both names stay empty.
        info.icon_evolve = info.icon + "_EVOLVE";
    }
    return info;
}

Sprite* FairyBasicInfo::getFairyIcon(int evolveState) const {
    return frameIfAny(KICON_BIN, getFairyIconName(evolveState));
}

const std::vector<int>& FairyBasicInfo::getFetterTable() const {
    // An empty result is remembered too, as the optional then holds an empty list. A companion
    // without fetters thus costs one scan of the table.
    if (!fetterTable) fetterTable = getFettersByFairyId(fairyId);
    return *fetterTable;
}

const FairyBasicInfo& getFairyBasicInfo(int fairyId) {
    auto known = FairyBasicInfoTable->find(fairyId);
    if (known == FairyBasicInfoTable->end())
        known = FairyBasicInfoTable->emplace(fairyId, FairyBasicInfo::create(fairyId)).first;
    return known->second;
}

Sprite* fairyIcon(int64_t fairyId, int evolveState) {
    return getFairyBasicInfo(toInt(fairyId)).getFairyIcon(evolveState);
}

std::string getFairyQualityStr(int quality) { return localized("M_FAIRY_QUALITY") + " " + std::to_string(quality); }

Sprite* getExpeditionElementIcon(int element) {
    // Must stay in the order of the FairyElement numbers: water, 1, takes index 0 and thunder, 5,
    // takes index 4.
    constexpr const char* frames[] = {
        "map_ui2_FRAME_EXPEDITION_ELEMENT_WATER",   "map_ui2_FRAME_EXPEDITION_ELEMENT_FLAME",
        "map_ui2_FRAME_EXPEDITION_ELEMENT_WIND",    "map_ui2_FRAME_EXPEDITION_ELEMENT_SOIL",
        "map_ui2_FRAME_EXPEDITION_ELEMENT_THUNDER",
    };
    // Has to come before the lookup, since none, 0, would give index -1.
    if (!FairyElement::isReal(element)) return nullptr;
    return frameIfAny(KUI_BIN_2, frames[element - FairyElement::water]);
}
