/*
 * Turns a companion's level and experience into totals and bar progress, and picks the spare
 * companions to feed to another one.
 */
#include "Script/FairyLayer/FairyExperience.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyDataCenter.h"

int64_t FairyExperience::total() const { return plus(getExpFairyLevelUpNeed(level, quality), exp); }

int64_t FairyExperience::span(int levels) const {
    return getExpFairyLevelUpNeed(toInt(plus(level, levels)), quality) - getExpFairyLevelUpNeed(level, quality);
}

LevelProgress FairyExperience::progress() const {
    const int64_t whole = span(1);
    // 30 of 120 gives 0.25; 150 of 120, or a span of 0, gives 1.
    return {level, exp < whole && whole > 0 ? static_cast<double>(exp) / static_cast<double>(whole) : 1};
}

std::vector<int> bestFeedFor(int levelledPos, size_t most) {
    std::vector<std::pair<int64_t, int>> candidates;
    for (const auto& [pos, fairy] : peekFairyRoster()) {
        const int quality = getFairyQualityById(fairy.fairyId);
        if ((quality == 1 || quality == 2) && pos != levelledPos && isNormalFairy(pos))
            candidates.emplace_back(getExpFairyApply(fairy.fairyLevel, quality, fairy.fairyId), pos);
    }
    // Equal experience is ordered by position, so the choice does not depend on the roster's
    // order.
    std::ranges::sort(candidates);
    std::vector<int> feed;
    // Starts at the last `most` candidates. With 5 candidates and most 3 it takes places 2 to 4;
    // with 2 it starts at 0, since the min keeps the unsigned subtraction from wrapping.
    for (size_t place = candidates.size() - std::min(candidates.size(), most); place < candidates.size(); ++place)
        feed.push_back(candidates[place].second);
    return feed;
}
