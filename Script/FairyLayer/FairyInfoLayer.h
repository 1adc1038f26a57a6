// The companion info screen.
#pragma once
#include <optional>

#include "host/services/UserInfo.h"

// The host passes both as numbers.
enum class FairyInfoState { byPosition = 1, byId = 2 };
enum class FairyButtonState { none = 0, friendSlot = 1, backpack = 2 };

struct FairyInfoPreset {
    FairyInfoState infoState = FairyInfoState::byPosition;
    int fairyPos = 0;
    int fairyId = 0;
    FairyButtonState buttonState = FairyButtonState::none;
    std::optional<PlayerId> playId = {};  // whose roster has the position; none: the own
};

void openFairyInfoLayer(const FairyInfoPreset& preset);
void ShowFairyInfoLayer(int fairyId);  // a companion that the player need not own, without action buttons
