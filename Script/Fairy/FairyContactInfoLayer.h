// The dialog that lists the fetters of a line-up.
#pragma once
#include <optional>

#include "host/services/UserInfo.h"

void openFairyContactInfoLayer(std::optional<PlayerId> playerId = {});  // none: the own line-up
