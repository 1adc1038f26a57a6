// The tip of a companion who is shown among rewards, as if an item.
#include "Script/Common/ItemSlot.h"
#include "Script/Equipment/TipStyle.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/TipMgr.h"
#include "runtime/bridge/Bridge.h"

namespace {
// The default serves quality 4 and also a number outside the range, so 0 or 7 gets the purple text
// too.
std::string getFairyDescripetionByQuality(int quality) {
    switch (quality) {
        case 1:
            return localized("M_FAIRYTIPS_WHITE");
        case 2:
            return localized("M_FAIRYTIPS_GREEN");
        case 3:
            return localized("M_FAIRYTIPS_BLUE");
        default:
            return localized("M_FAIRYTIPS_PURPLE");
    }
}

// An id without a table row opens no tip. The check comes first because getFairyBasicInfo answers
// such an id with a blank record, which would give a tip with an empty title.
void showTipNotItem(int fairyId, float x, float y) {
    if (!fairys[fairyId]) return;
    const FairyBasicInfo& fairy = getFairyBasicInfo(fairyId);
    const Color3 color = fairyQualityColor(fairy.quality);
    TipMgr& tip = *TipMgr::Get();
    tip.createTip(fairy.getFairyIcon(), {x, y});
    tip.add(fairy.name, color, kTipTitle);
    tip.add(getFairyQualityStr(fairy.quality), color, kTipNormal);
    tip.add(getFairyDescripetionByQuality(fairy.quality), TipColorWhite, kTipNormal);
    // Comes after the three lines have been added, as the last step of the tip.
    tip.addNodeDone();
}
}  // namespace

BRIDGE_FUNCTION(showTipNotItem);
