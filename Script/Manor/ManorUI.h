// The garden screen: the list of the plots, and the scene inside one. Only the host opens it.
#pragma once
#include <optional>

#include "host/services/ItemRecord.h"

// What the server has granted. Harmless while the screen is closed: the next opening reads the plots anew.
void onManorPlotUnlocked(int position);
void onManorCooldownCut(std::optional<int> position);  // without one: of the plot last tapped
void onManorEntriesBought();
void onManorPlotWorked(int position);  // by a hunt or a collect
void onManorPlotRaised();

std::optional<ManorBaseInfo> shownManorYield(int position);  // as the scene last showed it for that plot
