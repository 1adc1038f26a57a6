// The rules of the turntables: which activity is played, what a spin costs, and who may spin. The server draws.
#pragma once
#include "Script/Operation/ActivityCentre.h"

inline constexpr int kManySpins = 10;  // what the second button draws at once

struct Turntable {
    int id = 0;  // of its activity
    struct PriceIds {
        int oneSpin, tenSpins, coin;
    } priceIds = {};
};
Turntable chooseTurntable(std::optional<int> lotteryId);

struct SpinPrices {  // in diamonds; unknown until the server has told them
    std::optional<int64_t> normal_diamond_cost, ten_diamond_cost;
};

// What follows a tap on a spin button.
struct SpinVerdict {
    enum { nothing, refuse, confirm, spin } step = nothing;
    std::string text = "";  // the refusal, or the question
    int64_t price = 0;
    bool tenSpins = false;
};
SpinVerdict judgeSpin(const Activity& activity, const TurntableSettings& settings, const SpinPrices& prices,
                      bool tenSpins);

std::string prizeName(int64_t id);  // of a companion or an item; "" for an unknown id
std::optional<std::string> guaranteeText(const TurntableSettings& settings, int64_t spinsTaken);

void checkFairyTipIcon();  // brings the menu's flags up to date
