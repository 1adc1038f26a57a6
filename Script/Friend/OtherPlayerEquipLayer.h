// The view of another player's equipment and companions.
#pragma once
#include <optional>

#include "host/engine/Basics.h"
#include "host/services/UserInfo.h"

// With an offset, its close button leads back to the peak arena's hub, with the list at that offset.
void openOtherPlayerEquipLayer(PlayerId player, std::optional<Point> peakRankinstance = {});
