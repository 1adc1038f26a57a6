/*
 * Defines which six attributes the growth screens show and writes them into numbered labels. The
 * rows from fairyAttrRows drive both columns, so a label's number and its attribute key stay
 * paired.
 */
#include "Script/FairyLayer/FairyMgr.h"

#include "Script/Common/Texts.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"

namespace {
bool isMagicHero() {
    const int type = UserData::GetUserType();
    return type == 3 || type == 4 || type == 9 || type == 10;  // mages and archmages
}

// The label's name is the series plus the row number, so row 3 of attrNum is attrNum3.
void showColumn(const Controls& panel, const char* series, const FairyAttributes& attributes) {
    for (const FairyAttrRow& row : fairyAttrRows())
        panel.label(numbered(series, row.number)).setString(std::to_string(attributeOf(attributes, row.key)));
}
}  // namespace

// Built at each call, since the first row depends on the hero's type at that moment; the other
// five are fixed.
std::array<FairyAttrRow, 6> fairyAttrRows() {
    using namespace FairyAttribute;
    return {{isMagicHero() ? FairyAttrRow{1, magAttack, "MagAttack", "M_FAIRY_LU_ATTRIBUTE7"}
                           : FairyAttrRow{1, phyAttack, "PhyAttack", "M_FAIRY_LU_ATTRIBUTE1"},
             {2, phyDefense, "PhyDefense", "M_FAIRY_LU_ATTRIBUTE2"},
             {3, magDefense, "MagDefense", "M_FAIRY_LU_ATTRIBUTE3"},
             {4, skiAttack, "SkiAttack", "M_FAIRY_LU_ATTRIBUTE4"},
             {5, skiDefense, "SkiDefense", "M_FAIRY_LU_ATTRIBUTE5"},
             {6, hp, "HP", "M_FAIRY_LU_ATTRIBUTE6"}}};
}

void showAttackName(const Controls& panel) {
    panel.label("attrName1").setString(localized(fairyAttrRows()[0].nameKey));
}

// The name of the first row is set even when both maps are null. Only the current values are
// logged, all that the map holds and not just the six shown.
void RefreshAttrPanel(const Controls& panel, const FairyAttributes* current, const FairyAttributes* next) {
    showAttackName(panel);
    if (current) {
        showColumn(panel, "attrNum", *current);
        for (const auto& [key, value] : *current) hostLog(fillText("attribute %d = %d", {key, value}));
    }
    if (next) showColumn(panel, "attrUpNum", *next);
}
