// The screen that raises a companion's grade, and at last awakens it.
#pragma once
#include <optional>

#include "Script/FairyLayer/LastLayer.h"

void openFairyAdvanceLayer(int fairyPos, std::optional<LastLayer> lastLayer = {});  // none: as at the opening before
