// The six pages of another player's view: the hero, four companions, and the partners together.
#pragma once
#include <optional>

#include "Script/Fairy/FairyLuaInterface.h"
#include "host/services/Constants.h"
#include "host/services/UserData.h"

namespace OtherPlayerPage {
inline constexpr int hero = 0, partners = 5;
inline constexpr int count = 6;

// The roster position of the one companion that the page shows.
constexpr std::optional<int> fairyPosOf(int page) {
    constexpr int kPositions[] = {FAIRY_POS_START_BTL, FAIRY_POS_START_BTL + 1, FAIRY_POS_START_AST,
                                  FAIRY_POS_START_AST + 1};
    if (page <= hero || page >= partners) return std::nullopt;
    return kPositions[page - 1];
}

// Slots count from 1.
constexpr int itemPosOf(int firstPosition, int page, int slot) {
    constexpr int kPositionsToAPage = 100;
    return firstPosition + kPositionsToAPage * page + slot;
}
constexpr int partnerPosOf(int slot) { return FAIRY_POS_START_PRT + slot - 1; }
}  // namespace OtherPlayerPage

inline bool isFairyPosLocked(PlayerId player, int pos) {
    const auto record = UserData::Get()->GetUserInfo(player);
    return record && record->level < G_GetFairyPosUnlockLevel(pos);
}
