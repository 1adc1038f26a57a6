/*
 * Looks up what is known of an elf by its id, joining the elf table with the skill table and
 * turning text keys into shown text through elfText. Where a function returns an optional, an
 * absent cell can be told from one that holds 0. Part of the lookups go to the host as bridge
 * functions, along with fixed numbers for the follower's movement.
 */
#include "Script/SpriteElf/ElfConfig.h"

#include "Script/Common/Drawing.h"
#include "Script/Common/fillText.h"
#include "Script/GameConfig/FairyTables.h"
#include "Script/GameConfig/Localization.h"
#include "runtime/bridge/Bridge.h"

namespace {
std::string textOf(int elfId, std::string_view column) { return elfText(fairys[elfId].text(column)); }

// Without a cell the name stays empty, rather than being built from nothing by systemIconFrame.
std::string iconOf(int elfId, std::string_view column) {
    const auto icon = fairys[elfId].find(column);
    return icon ? systemIconFrame(*icon) : "";
}

std::optional<int64_t> numberOf(int elfId, std::string_view column) {
    const auto cell = fairys[elfId].find(column);
    return cell ? std::optional(toNumber(*cell)) : std::nullopt;
}

// Takes the first row of fairyskill with the elf's skill_ID: a hurt of 35 gives "35%". An elf
// without that cell matches no row, because an empty optional equals no number, and the text is
// empty.
std::string skillDamage(int elfId) {
    const auto skillId = numberOf(elfId, "skill_ID");
    for (Table::Row skill : fairyskill)
        if (skill.number("skill_ID") == skillId) return std::to_string(skill.number("hurt")) + "%";
    return "";
}

// Null means that there is no such elf; an empty string means an elf that is gained by something
// other than reputation.
std::optional<std::string> GetOneElfGetWayString(int elfId) {
    if (!fairys[elfId]) return std::nullopt;
    if (GetFairyGetWay(elfId) != ElfGetWay::reputation) return "";
    return GetLuaLocalization("ELF_CONFIGPARSE_LABEL1") + std::string(fairys[elfId].text("reputation")) +
           GetLuaLocalization("ELF_CONFIGPARSE_LABEL2");
}

// Hands out the cell's text as it stands, unlike the star count below, which is turned into a
// number.
std::optional<std::string_view> GetOneElfCoin(int elfId) { return fairys[elfId].find("coin"); }
std::optional<int64_t> GetOneElfStarts(int elfId) { return numberOf(elfId, "star"); }
}  // namespace

std::string elfText(std::string_view key) { return LanguageLocalization::GetLocalization(key, "SimpleChinese"); }

ElfGetWay GetFairyGetWay(int elfId) { return ElfGetWay{fairys[elfId].number("get_way")}; }
std::string GetOneElfName(int elfId) { return textOf(elfId, "Name"); }
std::string GetOneElfSkillName(int elfId) { return textOf(elfId, "skill_name"); }
std::string GetOneElfExistWhere(int elfId) { return textOf(elfId, "map_name"); }
std::string GetFairyGetWayDescription(int elfId) { return textOf(elfId, "getway_description"); }
std::string GetOneElfPotential(int elfId) { return std::string(fairys[elfId].text("potential")); }
int64_t GetOneElfNeedExpPoint(int elfId) { return fairys[elfId].number("points"); }
std::optional<int64_t> GetOneElfUnLockLevel(int elfId) { return numberOf(elfId, "unlocklevel"); }
std::string GetOneElfIcon(int elfId) { return iconOf(elfId, "icon"); }
std::string GetOneElfSkillIcon(int elfId) { return iconOf(elfId, "skill_icon"); }

// The percent sign comes with the damage, so a text "deals %s" and a hurt of 35 read "deals 35%".
// If no skill row is found, the place is filled with nothing.
std::string GetOneElfSkillDescription(int elfId) {
    return fillText(textOf(elfId, "skill_description"), {skillDamage(elfId)});
}

BRIDGE_FUNCTION(GetOneElfGetWayString);
BRIDGE_FUNCTION(GetOneElfCoin);
BRIDGE_FUNCTION(GetOneElfStarts);
BRIDGE_FUNCTION(GetOneElfUnLockLevel);

// How the host moves the follower behind the hero.
BRIDGE_FUNCTION_AS("GetElfToHeroFixedDistance", [] { return std::pair(-70, 5); });
BRIDGE_FUNCTION_AS("GetOuterCircleRadius", [] { return 160; });
BRIDGE_FUNCTION_AS("GetInnerCircleRadius", [] { return 80; });
BRIDGE_FUNCTION_AS("GetTotalAccTimer", [] { return 1.5; });
BRIDGE_FUNCTION_AS("GetStartSpeedCoefficient", [] { return 0; });
BRIDGE_FUNCTION_AS("GetMaxMoveSpeedCoefficient", [] { return 1.5; });
