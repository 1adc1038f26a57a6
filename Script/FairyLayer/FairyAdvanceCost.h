// Who may advance a grade, and what the next grade costs.
#pragma once
#include <cstdint>
#include <vector>

#include "Script/Fairy/PlayerFairyInfo.h"

bool canAdvance(const PlayerFairyInfo& fairy);  // false for the two lowest qualities, and at the highest grade

struct FairyAdvanceCost {
    static constexpr int kSlots = 4;  // further materials are neither shown nor tested

    struct Material {
        int id = 0;
        bool isFairy = false;  // spare copies of a companion; else an item
        int64_t have = 0, need = 0;
        bool isShort() const { return have < need; }
    };
    int64_t coins = 0;
    std::vector<Material> materials;

    static FairyAdvanceCost read(const MessageList& consumeItems, int advancedPos);
    bool fairyEnough() const;
    bool itemEnough() const;
    bool lacksAdvanceStones() const;
};
