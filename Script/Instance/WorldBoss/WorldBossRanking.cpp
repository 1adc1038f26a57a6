/*
 * Reads a player's row from a server message and turns his place, damage and share into text.
 */
#include "Script/Instance/WorldBoss/WorldBossRanking.h"

#include "Script/Common/Numbers.h"
#include "host/services/MainMenuLayer.h"
#include "runtime/protobuf/Message.h"

WorldBossRanking WorldBossRanking::of(const Message& row) {
    // The values follow the order of the struct's fields, so a field added between them needs its
    // value at the same place here.
    return {row.number("rank"),       row.text("name"),   row.number("hurt"),
            row.number("percentage"), row.number("coin"), row.number("reputation")};
}

std::string WorldBossRanking::nameText() const { return std::to_string(rank) + "." + name; }

std::string WorldBossRanking::damageText() const {
    return MainMenuLayer::GetNumByFormatK(static_cast<double>(hurt)) + "[" + GetWorldBossDamagePercentStr(percentage) +
           "]";
}

// Only whole percents are filled up with zeros: "12.00%", but "12.3%".
std::string GetWorldBossDamagePercentStr(int64_t percentage) {
    // Shares below ten percent get a space in front: 450 becomes " 4.5%", and 1000 becomes
    // "10.00%".
    return (percentage < 1000 ? " " : "") + numberText(static_cast<double>(percentage) / 100) +
           (percentage % 100 == 0 ? ".00%" : "%");
}
