/*
 * Lists the player's high-quality companions, filtered by element, and shows the figure of the
 * selected one. listFairys copies the roster into fairys_ and sorts it; refreshSpriteList then
 * builds the rows of the current tab and selects the first. Rows and selected_ point into fairys_,
 * so that vector may change only where both are set anew. Derived screens call setUpTabs and
 * listFairys and hear of each selection through onSelected.
 */
#include "Script/FairyLayer/FairyListScreen.h"

#include <algorithm>
#include <tuple>

#include "Script/Common/Drawing.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/FairyLayer/FairyPortrait.h"

bool isHighQualityFairy(const PlayerFairyInfo& fairy) { return getFairyQualityById(fairy.fairyId) >= 6; }

void FairyListScreen::setUpTabs() {
    element_ = kAllElements;
    for (int tab = 1; tab <= std::ssize(look_.tabs); ++tab) {
        picture(numbered("element", tab) + "_rect").setSprite(frameOf(KUI_BIN, look_.tabs[tab - 1]));
        onTap(numbered("elementbt", tab), [this, tab] { chooseTab(tab); });
    }
}

void FairyListScreen::listFairys(int firstPos, Order order) {
    // Remembered as a position, because clearing the vector leaves selected_ pointing at nothing.
    const int selectedPos = selected_ ? selected_->pos : 0;
    fairys_.clear();
    for (const auto& [pos, fairy] : peekFairyRoster())
        if (isHighQualityFairy(fairy)) fairys_.push_back(fairy);
    // The greatest tuple comes first: the companion at firstPos, then those in use, then by
    // quality, grade and level. The negated id puts the lower id first among equals. For
    // gradeFirst the quality is 0 throughout and so decides nothing.
    std::ranges::stable_sort(fairys_, std::greater{}, [=](const PlayerFairyInfo& fairy) {
        const bool isInUse = fairy.fairyStatus == 1 || fairy.fairyStatus == 2;
        const int quality = order == Order::qualityFirst ? getFairyQualityById(fairy.fairyId) : 0;
        return std::tuple(fairy.pos == firstPos, isInUse, quality, fairy.fairyGrade, fairy.fairyLevel, -fairy.fairyId);
    });
    // Looked up only after sorting, which moves the elements. The result matters when the current
    // tab has no rows, since otherwise the first row is selected next.
    const auto again = std::ranges::find(fairys_, selectedPos, &PlayerFairyInfo::pos);
    selected_ = again == fairys_.end() ? nullptr : &*again;
    refreshSpriteList();
}

// A second tap on the chosen tab goes back to all: tab 2 gives element 2, and tab 2 again gives 6.
void FairyListScreen::chooseTab(int tab) {
    element_ = tab == element_ ? kAllElements : tab;
    onTabChosen();
}

void FairyListScreen::refreshSpriteList() {
    for (int tab = 1; tab <= std::ssize(look_.tabs); ++tab)
        button(numbered("elementbt", tab)).setSelected(tab == element_);
    rows_.clear();
    list("fairyList").clearChildrens();
    list("fairyList").scrollToStart();
    for (PlayerFairyInfo& fairy : fairys_)
        if (element_ == kAllElements || getFairyElementById(fairy.fairyId) == element_) addRow(fairy);
    if (!rows_.empty()) select(*rows_.front().fairy);
}

void FairyListScreen::addRow(PlayerFairyInfo& fairy) {
    const FairyBasicInfo& kind = getFairyBasicInfo(fairy.fairyId);
    const Row row = Row::tappable(list("fairyList"), KUI_BIN, look_.row, look_.chosenRow);
    IconButton& head = row.button("head", look_.icon, {.normal = look_.icon, .touchPriority = -130});
    head.setIconSprite(fairy.icon());
    row.label(look_.name, fairy.nameWithGrade(), {.size = 18, .color = fairyNameColor(fairy.fairyId)});
    row.label(look_.level, numbered(localized("G_MAIN_LEVEL"), fairy.fairyLevel), {.size = 18});
    row.label(look_.quality, numbered(localized("M_QUALITY_1") + " ", kind.quality), {.size = 18});
    if (const char* mark = look_.marks.of(fairy.pos)) row.picture(look_.state, mark);

    // The handlers take a copy, because a reference into rows_ would break when the vector grows.
    const ListedFairy listed = rows_.emplace_back(ListedFairy{row, &fairy});
    onTap(row.self(), [this, listed] { tapRow(listed, false); });
    onTap(head, [this, listed] { tapRow(listed, true); });
}

// The first tap on a row selects it. Only a tap on the icon of the row already selected opens the
// info screen and closes this one.
void FairyListScreen::tapRow(const ListedFairy& listed, bool onIcon) {
    markSelectedRow();  // the touch may have changed the row's look
    if (!listed.row.isInView()) return;
    if (listed.fairy != selected_) return select(*listed.fairy);
    if (!onIcon) return;
    playSound(SOUND_EFFECT_CLICK);
    openFairyInfoLayer({.fairyPos = selected_->pos});
    destroy();
}

void FairyListScreen::select(PlayerFairyInfo& fairy) {
    selected_ = &fairy;
    markSelectedRow();
    refreshAnimation();
    onSelected();
}

void FairyListScreen::markSelectedRow() {
    for (const ListedFairy& listed : rows_) listed.row.self().setSelected(listed.fairy == selected_);
}

void FairyListScreen::refreshAnimation() {
    showFairyFigure(nodeOf("fairyFrame"), selected_->fairyId);
    const int element = getFairyElementById(selected_->fairyId);
    // Elements count from 1, so element 1 takes badges[0]. Any that isn't real clears the badge
    // instead of reading outside the array.
    picture("fairyKindFrame")
        .setSprite(FairyElement::isReal(element) ? frameOf(KUI_BIN, look_.badges[element - 1]) : nullptr);
}
