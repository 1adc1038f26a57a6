/*
 * Looks up one number of the companion at a position by its name, first among the plain names and
 * then among those that end in a digit. An empty position is answered from a blank record, so an
 * unknown name throws there as well.
 */
#include "client/fields/FairyFields.h"

#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyExperience.h"
#include "client/ClientError.h"

namespace {
int skillLevel(const PlayerFairyInfo& fairy, int series) {
    // The series is the id without its last three digits: 3002 belongs to series 3. The first
    // skill that matches counts.
    for (const FairySkill& skill : fairy.fairySkill)
        if (skill.id / 1000 == series) return skill.lv;
    return 0;
}
}  // namespace

int64_t fairyField(int pos, std::string_view name) {
    const PlayerFairyInfo fairy = getUserFairyByPos(pos).value_or(PlayerFairyInfo{});
    if (name == "id") return fairy.fairyId;
    if (name == "level") return fairy.fairyLevel;
    if (name == "grade") return fairy.fairyGrade;
    if (name == "status") return fairy.fairyStatus;
    if (name == "exp") return fairy.fairyExp;
    if (name == "nextExp") return fairy.fairyNextLvExp;
    if (name == "evolve") return fairy.evolveState;
    if (name == "power") return fairy.fairyEffectiveness;

    // "attr2" splits into "attr" and 2. For an empty name the length wraps round, and substr still
    // gives an empty text.
    const std::string_view series = name.substr(0, name.size() - 1);
    const int digit = name.empty() ? 0 : name.back() - '0';
    if (series == "attr") return attributeOf(fairy.fairyAttr, digit);
    if (series == "trained") return attributeOf(fairy.fairyTrainAttr, digit);
    if (series == "skill") return skillLevel(fairy, digit);
    if (series == "span") {
        const FairyExperience now{getFairyQualityById(fairy.fairyId), fairy.fairyLevel};
        return now.span(digit + 1) - now.span(digit);
    }
    throw ClientError("a companion has no " + std::string(name));
}
