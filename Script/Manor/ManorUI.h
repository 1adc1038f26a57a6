// The garden screen: the list of the plots, and the scene inside one. Only the host opens it.
#pragma once
#include <optional>

#include "host/services/ItemRecord.h"

// What the server has granted. Harmless while the screen is closed: the next opening reads the plots anew.
void onManorPlotUnlocked(int position);
void onManorCooldownCut();
void onManorEntriesBought();
void onManorPlotWorked();  // by a hunt or a collect
void onManorPlotRaised();

std::optional<ManorBaseInfo> shownManorYield();  // of the plot last shown in the scene
