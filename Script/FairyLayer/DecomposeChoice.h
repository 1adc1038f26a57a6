// The companions that may be decomposed, those of them that the player has chosen, and what these would give.
#pragma once
#include <vector>

#include "Script/GameConfig/Cells.h"

inline constexpr int kSoulStoneItem = 416018, kEssenceItem = 416019;

struct DecomposeCandidate {
    int pos = 0, fairyId = 0, quality = 0, level = 0;
    ItemPair fragments = {};  // id 0: it gives none
    int64_t soulStones = 0, essence = 0;
};

// From the roster as it is now: higher quality first, then higher level, higher id, lower position.
std::vector<DecomposeCandidate> decomposeCandidates();

class DecomposeChoice {
public:
    bool has(int pos) const;
    void add(const DecomposeCandidate& candidate);  // one that is chosen stays where it is
    void remove(const DecomposeCandidate& candidate);
    void removeQuality(int quality);

    const std::vector<DecomposeCandidate>& selectedFairy() const { return chosen_; }  // in the order of choosing
    std::vector<int> positions() const;
    const std::vector<ItemPair>& fairyChips() const { return chips_; }  // each item once, in the order of its coming
    int64_t hunshiNum() const { return sumOf(&DecomposeCandidate::soulStones); }
    int64_t jingyuanNum() const { return sumOf(&DecomposeCandidate::essence); }

private:
    void addFairyChip(ItemPair chip);
    void removeChip(ItemPair chip);
    int64_t sumOf(int64_t DecomposeCandidate::*gain) const;

    std::vector<DecomposeCandidate> chosen_;
    std::vector<ItemPair> chips_;
};
