/*
 * Builds the records and texts that the companion info screen shows. For a companion known only by
 * id, catalogueFairy computes a level 1 record from the tables, and the other functions accept
 * that record as they do an owned one. Where table rows are missing, the skill texts come back
 * empty as an optional, so the caller can leave its label alone.
 */
#include "Script/FairyLayer/FairyInfoTexts.h"

#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/FairyLayer/FairyMgr.h"
#include "Script/GameConfig/FairyTables.h"

namespace {
// A skill that is not among the companion's cultivated ones adds 0.
int cultivationOf(const PlayerFairyInfo& fairy, const Table::Row& skill) {
    for (const FairySkill& cultivated : fairy.fairySkill)
        if (cultivated.id == skill.number("skill_ID")) return cultivated.val;
    return 0;
}
}  // namespace

std::optional<PlayerFairyInfo> catalogueFairy(int fairyId) {
    constexpr double kFullIntensity = 10000;
    const Table::Row own = fairys[fairyId], common = Fairy_Quality[1], parameters = Fairy_Parameter[1];
    if (!own) return std::nullopt;
    PlayerFairyInfo fairy;
    fairy.fairyId = fairyId;
    fairy.fairyLevel = 1;
    const std::string intensity = numbered("Intensity", getFairyQualityById(fairyId));
    // If the shared rows or the intensity column are missing, the record is still returned with
    // its id and level but without computed attributes.
    if (!common || !parameters || !Fairy_Parameter.hasColumn(intensity)) return fairy;
    for (const FairyAttrRow& row : fairyAttrRows()) {
        const int64_t base = plus(common.number(row.column), own.number(row.column));
        // The companion's own value is added to the common one, then scaled by intensity: 100 and
        // 50 at an intensity of 12000 give 150 * 12000 / 10000 = 180.
        fairy.fairyAttr[row.key] = roundDown(times(base, parameters.number(intensity)) / kFullIntensity);
    }
    return fairy;
}

std::vector<FairyInfoLine> fetterLines(const PlayerFairyInfo& fairy) {
    std::vector<FairyInfoLine> lines;
    for (int id : getFairyBasicInfo(fairy.fairyId).getFetterTable())
        lines.push_back({getFetterNameById(id) + ": ", getFetterDescribeById(id), fairy.fairyFetters.contains(id)});
    return lines;
}

std::vector<FairyInfoLine> talentLines(const PlayerFairyInfo& fairy) {
    constexpr int kLastGrade = 10;
    std::vector<FairyInfoLine> lines;
    for (const auto& [grade, talent] : getTalentContentTable(fairy.fairyId))
        if (grade >= 1 && grade <= kLastGrade)
            lines.push_back({talent.caption, talent.content, grade <= fairy.fairyGrade});
    return lines;
}

std::optional<std::string> attackText(const PlayerFairyInfo& fairy, const FairyAttack& attack) {
    const bool isAwake = fairy.fairyGrade == kGodGrade;
    // At kGodGrade the awakening row supplies the description, but the damage still starts from
    // the normal skill. A skill of 120, cultivated by 30, with 50 from awakening gives 200. Both
    // rows are therefore needed.
    const Table::Row described = isAwake ? attack.awakening : attack.skill;
    if (!attack.skill || !described) return std::nullopt;
    int64_t hurt = plus(attack.skill.number("hurt"), cultivationOf(fairy, attack.skill));
    if (isAwake) hurt = plus(hurt, attack.awakening.number("hurt"));
    return localized(described.text("skill_description"), skillValueText(hurt));
}

std::optional<std::string> helpSkillText(int fairyId) {
    constexpr int kAttackBuff = 25, kDefenceBuff = 26, kHealingBuff = 27;
    const Table::Row skill = getFairySkillByFairyIDAndType(fairyId, FairySkillKind::help);
    const Table::Row buff = getFairySkillBufferByFairyID(fairyId);
    if (!skill || !buff) return std::nullopt;
    const std::string text = localized(skill.text("skill_description"));
    // The time is stored in thousandths, so 4500 becomes 4.5 seconds.
    const std::string seconds = numberText(buff.number("continue_time") / 1000.0);
    const auto percent = [&buff](const char* column) { return std::string(buff.text(column)) + "%"; };
    switch (buff.number("type")) {
        case kAttackBuff:
            return fillText(text, {percent("phyattack_influence"), percent("skiattack_influence"), seconds});
        case kDefenceBuff:
            return fillText(text, {percent("phydefense_influence"), percent("skidefense_influence"), seconds});
        case kHealingBuff:
            // This description may lack a placeholder, in which case it is returned unfilled.
            return text.find("%s") == text.npos ? text : fillText(text, {percent("hot_influence")});
        default:
            // A buff type without a case has no known set of values to fill in, so there is no
            // text.
            return std::nullopt;
    }
}

std::string rageSpeedText(const PlayerFairyInfo& fairy) {
    const Table::Row skill = getFairySkillByFairyIDAndType(fairy.fairyId, FairySkillKind::rage);
    // Without a rage skill the base speed stands alone.
    return skillValueText(baseRageSpeedOf(fairy.fairyId) + (skill ? cultivationOf(fairy, skill) : 0));
}
