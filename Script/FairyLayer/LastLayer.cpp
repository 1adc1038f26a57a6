/*
 * Opens the backpack or the companion bag again by its tag; none opens nothing.
 */
#include "Script/FairyLayer/LastLayer.h"

#include "Script/UILayerRouter.h"

void returnTo(LastLayer lastLayer) {
    if (lastLayer == LastLayer::backpack) showUILayerByTag(UITagTable::BackPackLayer, true);
    if (lastLayer == LastLayer::fairyBag) showUILayerByTag(UITagTable::FairyBagLayer, true);
}
