// The hero's garden: its plots, what its actions cost, and their requests. The server keeps the plots as items.
#pragma once
#include <cstdint>
#include <optional>

#include "host/services/ItemRecord.h"

inline constexpr int kManorPlots = 5;  // they count from 1
constexpr int positionOfPlot(int plot) { return 10000 + plot; }
std::optional<int> plotAtPosition(int64_t position);

const ItemRecord* openPlotAt(int64_t position);  // null for a locked plot, and for one of which nothing is known
bool isPlotLocked(int plot);                     // as far as is known
bool test_cd(int position);                      // whether an open plot's cooldown ended before now

// Prices in diamonds.
double computeEnterManorDimand(int remainingSeconds);  // of the cut of a cooldown
int plotUnlockPrice(int plot);                         // of the plots from 2 on
std::optional<int> manorEntryPrice();                  // of the next purchase; none when all are made
int64_t plotLevelUpPrice();

// Keys of ExchangeParameter.
inline constexpr int kCutManorCooldown = 10700;
bool isManorEntryPurchase(int64_t id);

enum class ManorOperation { hunt = 1, collect = 2 };

void sendAddManorReq(int plot);
void sendExchangeParameterReq_Manor(int position);  // cuts the cooldown
void sendExchangeParameterBuyManorTimesReq_Manor(int position);
void sendManorOptReq(int position, ManorOperation operation);
void sendWarmSportLvUpReq(int position);
