/*
 * Works out what each of the five star places shows, from the tier that the level falls in, the
 * stars lit there and the places that the limit opens.
 */
#include "Script/Equipment/EquipStars.h"

#include <algorithm>

namespace {
int getEquipStarShowSingleLevel(int place, int shown, int slots, int tier) {
    if (place <= shown) return tier;
    return place <= slots ? kEmptyStar : kNoStar;
}
}  // namespace

std::array<int, kStarsPerTier> getEquipStarShowEachLevel(int starLimit, int starLevel) {
    const int tier = (std::max(starLevel, 1) - 1) / kStarsPerTier + 1;  // a full tier stays until the next star
    const int shown = starLevel - (tier - 1) * kStarsPerTier;
    // Limit 12 and level 11 give tier 3, above the 2 full tiers, so 12 % 5 = 2 slots: icons 3, 0,
    // -1, -1, -1.
    const int slots = tier <= starLimit / kStarsPerTier ? kStarsPerTier : starLimit % kStarsPerTier;
    std::array<int, kStarsPerTier> icons{};
    for (int place = 1; place <= kStarsPerTier; ++place)
        icons[place - 1] = getEquipStarShowSingleLevel(place, shown, slots, tier);
    return icons;
}
