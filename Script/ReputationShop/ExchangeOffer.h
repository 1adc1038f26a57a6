// An offer of ExchangeItems as the shops of the arenas sell it.
#pragma once
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"
#include "Script/main.h"

struct ExchangeOffer {
    int exchangeId;
    ItemPair goods;
    int64_t price;
    ExchangeRemain left;  // the shop's own count from its opening on

    std::string limitText() const;  // "" without a limit

    // Sends the request or tells why not; `shortage` is a text key. No reply is awaited: the purchase counts at once,
    // and the host tells the new balance.
    void buy(int64_t balance, const char* shortage);
};

std::vector<ExchangeOffer> readExchangeOffers(int type);  // by ascending id
