/*
 * Picks the companions that may go into a merge and draws a row for each one handed in. A row
 * keeps the pos of its companion, so a tap can be traced back to the roster.
 */
#include "Script/SpriteElf/SpriteMergeListItem.h"

#include <algorithm>

#include "Script/Common/Controls.h"
#include "Script/Common/ItemSlot.h"
#include "Script/CommonDefine.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyLevelUpLayer.h"

std::deque<PlayerFairyInfo> getMergeCandidates() {
    constexpr int kMergeQuality = 4;
    std::deque<PlayerFairyInfo> candidates;
    // The entries are copied, so a list once fetched doesn't follow later changes of the roster.
    for (const auto& [pos, fairy] : peekFairyRoster())
        if (getFairyQualityById(fairy.fairyId) == kMergeQuality && fairy.isUntouched() && isNormalFairy(pos) &&
            pos != levelUpFairyPos())
            candidates.push_back(fairy);
    // The arguments are swapped, which reverses compareFairyOrder. Companions that compare equal
    // stay in roster order.
    std::ranges::stable_sort(candidates, [](const auto& a, const auto& b) { return compareFairyOrder(b, a); });
    return candidates;
}

SpriteMergeListItem SpriteMergeListItem::create(UIScrollList& list, const PlayerFairyInfo& fairy) {
    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    const Row row =
        Row::tappable(list, KUI_BIN, "map_ui_FRAME_MERGE_CHOOSE_FRAME2", "map_ui_FRAME_MERGE_CHOOSE_FRAME2_CLICKED");
    row.picture("map_ui_FRAME_MERGE_CHOOSE_FRAME2_ICON", fairy.icon());
    row.label("map_ui_FRAME_MERGE_CHOOSE_FRAME2_NAME", fairy.nameWithGrade(),
              {.size = 18, .color = fairyQualityColor(kind.quality)});
    row.label("map_ui_FRAME_MERGE_CHOOSE_FRAME2_LV", numbered("Lv. ", fairy.fairyLevel), {.size = 24});
    row.label("map_ui_FRAME_MERGE_CHOOSE_FRAME2_QUALITY", getFairyQualityStr(kind.quality), {.size = 24});
    row.picture("map_ui_FRAME_MERGE_CHOOSE_FRAME2_CHOOSE");
    // The selection frame gets a cell apart from the pictures and labels above, because
    // setSelected clears it.
    return {row, row.cell(), fairy.pos};
}

void SpriteMergeListItem::setSelected(bool selected) const {
    row.self().setSelected(selected);
    // Clearing first keeps a repeated setSelected(true) from stacking a second frame.
    selectedFrame.clear();
    if (selected) selectedFrame.picture("map_ui_FRAME_MERGE_CHOOSE_FRAME2_SELECT");
}
