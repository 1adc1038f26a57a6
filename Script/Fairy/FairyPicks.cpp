// The companions that the logic picks for the host, as for a dungeon of one element. Only the host calls these.
#include <algorithm>
#include <tuple>

#include "Script/Fairy/FairyDataCenter.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"

namespace {
int G_GetFairyMaxGradeLevel(int fairyId) {
    int highest = -1;
    for (const auto& [pos, fairy] : peekFairyRoster())
        if (fairy.fairyId == fairyId) highest = std::max(highest, fairy.fairyGrade);
    return highest;
}

// The grade counts before the combat power. A copy without any power is never chosen.
int G_GetMaxEffectFairyPosById(int fairyId) {
    const int grade = G_GetFairyMaxGradeLevel(fairyId);
    int strongest = -1;
    int64_t power = 0;
    for (const auto& [pos, fairy] : peekFairyRoster()) {
        if (fairy.fairyId != fairyId || fairy.fairyGrade != grade || fairy.fairyEffectiveness <= power) continue;
        strongest = pos;
        power = fairy.fairyEffectiveness;
    }
    return strongest;
}

// The host passes the two numbers as they are or as text.
std::string G_GetIndexElementGradeFairys(const std::string& element, const std::string& grade) {
    std::vector<int> positions;
    for (const auto& [pos, fairy] : peekFairyRoster())
        if (getFairyElementById(fairy.fairyId) == toNumber(element) && fairy.fairyGrade >= toNumber(grade))
            positions.push_back(pos);
    return positionsList(positions);
}

bool G_SortPetElement(const PlayerFairyInfo& a, const PlayerFairyInfo& b, int element) {
    hostLog("fairyEffectivenessA = " + std::to_string(a.fairyEffectiveness));
    hostLog("fairyEffectivenessB = " + std::to_string(b.fairyEffectiveness));
    const auto merit = [element](const PlayerFairyInfo& fairy) {
        const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
        return std::tuple(kind.element == element, kind.quality, fairy.fairyGrade, fairy.fairyLevel, fairy.fairyId);
    };
    return merit(a) != merit(b) ? merit(a) > merit(b) : a.pos < b.pos;
}

// Two pairs would leave the troop without an element. Only the pair that was picked first is guarded.
bool makesSecondPair(const std::vector<int>& elements, int next) {
    return elements.size() == 3 && elements[0] == elements[1] && elements[2] == next && next != elements[0];
}

std::string G_GetSortedElementPet(int element) {
    constexpr size_t kPicks = 4;
    std::vector<const PlayerFairyInfo*> candidates;
    for (const auto& [pos, fairy] : peekFairyRoster()) candidates.push_back(&fairy);
    std::ranges::sort(candidates, [element](auto* a, auto* b) { return G_SortPetElement(*a, *b, element); });

    std::vector<int> positions, elements;
    std::set<int> ids;
    for (const PlayerFairyInfo* fairy : candidates) {
        if (positions.size() == kPicks) break;
        const int itsElement = getFairyElementById(fairy->fairyId);
        if (makesSecondPair(elements, itsElement) || !ids.insert(fairy->fairyId).second) continue;
        positions.push_back(fairy->pos);
        elements.push_back(itsElement);
    }
    return positionsList(positions);
}
}  // namespace

BRIDGE_FUNCTION(G_GetFairyMaxGradeLevel);
BRIDGE_FUNCTION(G_GetMaxEffectFairyPosById);
BRIDGE_FUNCTION(G_GetIndexElementGradeFairys);
BRIDGE_FUNCTION(G_GetSortedElementPet);
