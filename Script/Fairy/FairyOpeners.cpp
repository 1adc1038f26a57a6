/*
 * Opens companion screens for the host and lets it read what was picked. A pick has two steps: the
 * picker is opened without a callback, and after its broadcast the host asks for the chosen
 * positions. This works after the picker has closed, because the selection is kept outside it.
 */
#include "Script/Fairy/FairyOpeners.h"

#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/Fairy/FairyPosition.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/FairyLayer/FairyAdvanceLayer.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/UILayerRouter.h"
#include "host/services/MainMenuLayer.h"
#include "runtime/bridge/Bridge.h"

namespace {
void pickForHost(const FairySelectMode& mode) {
    // Without a main menu only the status is left out; the picker opens all the same.
    if (MainMenuLayer* menu = MainMenuLayer::getMainMenuLayer()) menu->setFairySelectStatus(true);
    openFairySelectLayer(mode);
}

void G_OpenKingDungeonSelectFairyLayer() { pickForHost(FairySelectMode::forKingDungeon()); }

int G_GetSelectSingleFairyPos() {
    const std::vector<int> chosen = getSelectedFairys();
    // Position 0 stands for "nothing chosen". With several chosen, the one picked first counts.
    return chosen.empty() ? 0 : chosen.front();
}

// Positions 3 and 12, picked in this order, give "3_12_"; no choice gives an empty text.
std::string G_GetSelectFairysPos() { return positionsList(getSelectedFairys()); }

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

void G_SelectFairyToEquip(bool isAllFairy) { pickForHost(FairySelectMode::toEquip(isAllFairy)); }

// Leaves the menu's select status alone, since this choice goes on to the decompose dialog and not
// to the host.
void G_OpenFairyDecomposeLayer() {
    showUILayerByTag(UITagTable::FairyBagLayer, true);
    openFairySelectLayer(FairySelectMode::toDecompose());
}

BRIDGE_FUNCTION_AS("G_SelectFairyToEquip",
                   [](std::optional<bool> isAllFairy) { G_SelectFairyToEquip(isAllFairy.value_or(false)); });
BRIDGE_FUNCTION(G_OpenKingDungeonSelectFairyLayer);
BRIDGE_FUNCTION(G_OpenFairyDecomposeLayer);
BRIDGE_FUNCTION(G_GetSelectSingleFairyPos);
BRIDGE_FUNCTION(G_GetSelectFairysPos);
BRIDGE_FUNCTION(G_ShowFairyInfoLayer);
BRIDGE_FUNCTION(G_ShowFairyInfoLayerById);
BRIDGE_FUNCTION_AS("G_ShowFairyAdvanceLayer", [](int pos) { openFairyAdvanceLayer(pos); });
BRIDGE_FUNCTION_AS("G_ShowFairyGetwayLayer", openFairyGetWayLayer);
