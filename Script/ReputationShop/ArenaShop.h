// What the shops of the arenas share: offers of ExchangeItems, two to a row, that are paid in one currency.
#pragma once
#include "Script/Common/Kit.h"
#include "Script/ReputationShop/ExchangeOffer.h"

class ArenaShop : public Screen {
public:
    struct Terms {
        int type;                          // of its rows in ExchangeItems
        int64_t (*balance)();              // of the currency
        int balanceEvent;                  // by which the host tells of a new one
        const char* shortage;              // text key
        std::array<const char*, 2> marks;  // frames of the currency, beside the left and the right price
    };

protected:
    explicit ArenaShop(const Terms& terms);
    void InitLayer() override;

private:
    void RefreshReputation();
    bool addOffer(const Row& row, int side,
                  ExchangeOffer& offer);  // false for goods without an icon, which end their row

    const Terms terms_;
    std::vector<ExchangeOffer> offers_;  // never resized: the rows refer to them
    int64_t balance_ = 0;                // as shown
};
