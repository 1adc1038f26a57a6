// The companion screens that the host opens by name.
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/FairyLayer/FairyAdvanceLayer.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "runtime/bridge/Bridge.h"

namespace {
void G_ShowFairyInfoLayer(int pos, std::optional<FairyButtonState> buttons) {
    openFairyInfoLayer({.infoState = FairyInfoState::byPosition,
                        .fairyPos = pos,
                        .buttonState = buttons.value_or(FairyButtonState::none)});
}

void G_ShowFairyInfoLayerById(int fairyId, std::optional<FairyButtonState> buttons) {
    openFairyInfoLayer({.infoState = FairyInfoState::byId,
                        .fairyId = fairyId,
                        .buttonState = buttons.value_or(FairyButtonState::none)});
}
}  // namespace

BRIDGE_FUNCTION(G_ShowFairyInfoLayer);
BRIDGE_FUNCTION(G_ShowFairyInfoLayerById);
BRIDGE_FUNCTION_AS("G_ShowFairyAdvanceLayer", [](int pos) { openFairyAdvanceLayer(pos); });
BRIDGE_FUNCTION_AS("G_ShowFairyGetwayLayer", openFairyGetWayLayer);
