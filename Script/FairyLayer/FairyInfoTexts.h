// What the info screen says about a companion. No text: the tables lack a row, and the label keeps what it has.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "Script/Fairy/PlayerFairyInfo.h"
#include "Script/FairyLayer/FairySkillManager.h"

// One that nobody owns, as the catalogue shows it: level 1, grade 0, nothing active or cultivated.
std::optional<PlayerFairyInfo> catalogueFairy(int fairyId);

struct FairyInfoLine {
    std::string caption, content;
    bool isActive = false;
};
std::vector<FairyInfoLine> fetterLines(const PlayerFairyInfo& fairy);
std::vector<FairyInfoLine> talentLines(const PlayerFairyInfo& fairy);

std::optional<std::string> attackText(const PlayerFairyInfo& fairy, const FairyAttack& attack);
std::optional<std::string> helpSkillText(int fairyId);
std::string rageSpeedText(const PlayerFairyInfo& fairy);
