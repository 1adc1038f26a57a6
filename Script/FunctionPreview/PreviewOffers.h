// The discounted offers of the feature preview, as the server prices them.
#pragma once
#include <vector>

#include "Script/GameConfig/Cells.h"

class Message;

struct PreviewOffer {
    int64_t index;  // names it in a purchase
    ItemPair goods;
    int64_t currency, fullPrice, price;
    bool bought;
};

inline constexpr int kOfferSlots = 2;  // counted from 1

class PreviewOffers {
public:
    PreviewOffers() = default;
    explicit PreviewOffers(const Message& panelInfo);

    PreviewOffer* find(int feature, int slot);  // by the key of Function_Preview; null for one that was not sent

private:
    std::vector<std::vector<PreviewOffer>> byFeature_;
};
