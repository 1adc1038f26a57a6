/*
 * Lays the stone bag out in pages of four columns by five rows and then shows stones and selection
 * on the places it made. build runs first, because refresh and the selection methods work on the
 * handles it stores. The first place has the position kNewEquipStorage + 1, so a position is
 * turned into an index by subtracting that sum.
 */
#include "Script/NewEquipment/StoneBag.h"

#include "Script/Common/Kit.h"
#include "Script/NewEquipment/NewEquipStone.h"

namespace {
constexpr int kColumns = 4, kPlacesOnPage = 20;
constexpr float kRowGap = 4;
constexpr int kSelectedEffect = 445;
constexpr int kDragHoldTime = 150;
constexpr const char* kGrid = "map_ui2_FRAME_NEW_EQUIP_BAG_GRID";

// The spacing comes from the layout data: it is the offset from the first grid frame to the given
// neighbour.
Point stepTo(const char* neighbour) {
    const auto placeOf = [](const char* frame) { return framePosition(KUI_BIN_2, frame); };
    const Point from = placeOf(kGrid), to = placeOf(neighbour);
    return {to.x - from.x, to.y - from.y};
}
}  // namespace

void StoneBag::build(ScrollPage& pages, const std::function<void(Button&, int)>& bind) {
    const float columnStep = stepTo("map_ui2_FRAME_NEW_EQUIP_BAG_GRID1").x;
    // The step is negative, so subtracting the gap widens it: frames 80 apart give -84.
    const float rowStep = stepTo("map_ui2_FRAME_NEW_EQUIP_BAG_GRID2").y - kRowGap;  // downwards
    pages.removeAllPages();
    for (int before = 0; before < kStoneBagPlaces; before += kPlacesOnPage) {
        const Row page(addEmptyPage(pages), KUI_BIN_2, "map_ui2_FRAME_NEW_EQUIP_BAG_FRAME");
        for (int onPage = 0; onPage < kPlacesOnPage; ++onPage) {
            // Place 25 is on the second page: before is 20 and onPage is 4, hence column 0 and row
            // 1.
            const int number = before + onPage + 1, column = onPage % kColumns, row = onPage / kColumns;
            const Row cell = page.cell();
            cell.node()->setPosition({column * columnStep, row * rowStep});
            IconButton& button = cell.button(numbered("stone", number), kGrid,
                                             {kGrid, "map_ui2_FRAME_NEW_EQUIP_BAG_GRID_CHOOSED", -130});
            button.SetButtonIndex(kNewEquipStorage + number);
            button.SetDragFlagTime(kDragHoldTime);
            button.creatDragReceiver(DRAG_STONE_BAG);
            bind(button, kNewEquipStorage + number);
            Node* effect = createEffect(kSelectedEffect, true);
            if (cell.put(kGrid, effect)) effect->setVisible(false);
            places_.push_back({&button, effect});
        }
    }
}

void StoneBag::refresh(bool draggable) const {
    int position = kNewEquipStorage;
    for (const Place& place : places_) {
        // The position moves on before the check for a vanished button, so the later places keep
        // their own stones.
        const int stoneId = stoneAt(++position);
        if (!place.button) continue;
        place.button->SetNormalIcon(stoneId ? itemIcon(stoneId) : nullptr);
        place.button->setDragMove(draggable);
    }
}

void StoneBag::select(int position, bool selected) {
    if (position <= kNewEquipStorage || position > kNewEquipStorage + std::ssize(places_)) return;
    if (selected)
        selectBtns_.insert(position);
    else
        selectBtns_.erase(position);
    const Place& place = places_[static_cast<size_t>(position - kNewEquipStorage - 1)];
    if (place.button) place.button->setSelected(selected);
    if (place.effect) place.effect->setVisible(selected);
}

void StoneBag::clearSelection() {
    // selection() returns a copy, so select can erase from the set while this loop runs.
    for (int position : selection()) select(position, false);
}
