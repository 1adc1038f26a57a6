// Where a companion stands in a roster: in a battle, assist or friend slot, or in the bag.
#pragma once
#include <string>
#include <vector>

#include "host/services/Constants.h"

inline constexpr int TotalFairyBagCap = 200;  // places in the bag, from FAIRY_POS_START_NOM on

constexpr bool isBattleFairy(int pos) { return pos >= FAIRY_POS_START_BTL && pos < FAIRY_POS_START_AST; }
constexpr bool isAssistFairy(int pos) { return pos >= FAIRY_POS_START_AST && pos < FAIRY_POS_START_PRT; }
constexpr bool isFriendlyFairy(int pos) { return pos >= FAIRY_POS_START_PRT && pos < FAIRY_POS_START_NOM; }
constexpr bool isNormalFairy(int pos) { return pos >= FAIRY_POS_START_NOM; }  // in the bag

constexpr bool isLineUpFairy(int pos) { return isBattleFairy(pos) || isAssistFairy(pos) || isFriendlyFairy(pos); }

// The frames with which a list marks the companions of the line-up.
struct SlotMarks {
    const char *inBattle, *assisting, *befriended;

    constexpr const char* of(int pos) const {  // null for one in the bag
        if (isBattleFairy(pos)) return inBattle;
        if (isAssistFairy(pos)) return assisting;
        return isFriendlyFairy(pos) ? befriended : nullptr;
    }
};

// Positions as the host takes them: "1_20_", with the mark after the last one too.
inline std::string positionsList(const std::vector<int>& positions) {
    std::string list;
    for (int pos : positions) list += std::to_string(pos) + "_";
    return list;
}
