/*
 * Shows the player's companions and their fragments in two tabs, which share one element filter.
 * Each tab keeps a sorted copy of its data, puts the entries that pass the filter into a waiting
 * queue, and makes rows or cells from that queue in batches, the next one when the list is
 * scrolled to its end. A list, its items, its counter and its queue are cleared together, or
 * numbers and handlers would no longer match what is shown. Taps on rows open other dialogs, and
 * the free functions at the end hand messages to the bag while it is open.
 */
#include "Script/Fairy/FairyBagLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBagListItem.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyFragListItem.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/FairyLayer/FairyAdvanceLayer.h"
#include "Script/FairyLayer/FairyCollectionLayer.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/FairyLayer/FairyLevelUpLayer.h"
#include "Script/FairyLayer/FairyTrainLayer.h"
#include "host/services/Unlocks.h"

namespace {
constexpr int kRowBatch = 10;
// Fragments come 16 at a time without a filter. A tap that sets a filter shows 12, and each scroll
// to the end then adds 10. Choosing the tab asks for 16 even while a filter is on.
constexpr int kCellBatch = 16, kFirstFilteredCellBatch = 12, kFilteredCellBatch = 10;
constexpr int kFewFreePlaces = 10;  // fewer than these bring the warning

struct Filter {
    const char *toggle, *picture, *icon;
    int element;
};
// The address of an entry identifies the filter: filter_ and the tap handlers keep pointing here
// after InitLayer has returned, so the entries must outlive the screen. The last entry picks
// companions without an element, which differs from having no filter.
constexpr Filter kFilters[] = {
    {"elementbt1", "element1_rect", "map_ui_system_icon_FRAME_ICON_FIRE", FairyElement::fire},
    {"elementbt2", "element2_rect", "map_ui_system_icon_FRAME_ICON_WATER", FairyElement::water},
    {"elementbt3", "element3_rect", "map_ui_system_icon_FRAME_ICON_SOL", FairyElement::soil},
    {"elementbt4", "element4_rect", "map_ui_system_icon_FRAME_ICON_WIND", FairyElement::wind},
    {"elementbt5", "element5_rect", "map_ui_system_icon_FRAME_ICON_THUNDER", FairyElement::thunder},
    {"elementbt6", "element6_rect", "map_ui_system_icon_FRAME_ICON_NO_ATTRITUTE", FairyElement::none}};

class FairyBagLayer : public Screen {
public:
    static const ScreenStyle style;

    void rebuild() {
        fairyOrderedTable_ = getSortedUserFairys();
        showFairys();
        // Must follow showFairys, because clearFairyBag on that path sets the flag to false.
        isFairyBagInit_ = true;
        ShowFairyNum();
        // With a cap of 100, 91 companions leave 9 places and bring the warning, while 90 leave 10
        // and do not.
        if (TotalFairyBagCap - getUserFairyNum() < kFewFreePlaces) tell("FAIRY_BAGLAYER_TIP");
    }

    void onMerged(int exchangeId) {
        // Cells that exist need the new amount. A fragment still in the queue is asked for its
        // amount when its turn comes in addCell.
        for (const FairyFragListItem& cell : fragItemTable_)
            if (cell.fragment.recipe.exchangeId == exchangeId) cell.updateFragAmount();
        if (isFairyBagInit_) clearFairyBag();  // the next selection of its tab fills it
    }

    // The companions leave the roster copy and the queue as well as the list. Left in the copy,
    // they would return with the next change of filter, and left in the queue, with the next
    // batch.
    void remove(const std::set<int64_t>& positions) {
        auto isGone = [&](const PlayerFairyInfo& fairy) { return positions.contains(fairy.pos); };
        std::erase_if(fairyOrderedTable_, isGone);
        std::erase_if(waitingFairys_, isGone);
        // A position may have no row, because its companion was still waiting or did not pass the
        // filter. Then extract gives an empty node and there is nothing to remove.
        for (int64_t pos : positions)
            if (const auto listed = listItemTable_.extract(toInt(pos))) listed.mapped().row.remove();
        ShowFairyNum();
        // Brings rows in place of the removed ones, and updates the label that tells of an empty
        // list.
        AddFairyData();
    }

    void resetFragments() {
        // The empty optional is what makes showFragments read the fragments again. Clearing the
        // cells alone would bring back the old read.
        fragOrderedTable_.reset();
        clearFragBag();
    }

private:
    void InitLayer() override {
        for (const Filter& filter : kFilters) {
            picture(filter.picture).setSprite(frameOf(KICON_BIN, filter.icon));
            onTap(filter.toggle, [this, &filter] { flip(filter); });
        }
        onTap("closeBt", [this] { closeWithClick(); });
        onClick("shopBt", [this] { leaveFor(UITagTable::MarketLayer); });
        onClick("decomposeBt", [this] { leaveFor(UITagTable::SpriteDecomposeLayer); });
        onClick("equipBt", sendCALBattleFairyReq);
        onClick("rebirthBt", [] { openFairySelectLayer(FairySelectMode::forRebirth()); });
        onClick("collectionLayerBt", CreateFairyCollectionLayer);
        onTap("bagButtonToggle", [this] { selectTab(Tab::roster); });
        onTap("fragButtonToggle", [this] { selectTab(Tab::fragments); });
        list("bagItemList").setScrollEndHandler(whileOpen([this] { AddFairyData(); }));
        // filter_ is looked at when the scroll happens, so the batch size follows the filter of
        // that moment.
        list("fragItemList").setScrollEndHandler(whileOpen([this] {
            AddFragData(filter_ ? kFilteredCellBatch : kCellBatch);
        }));
        onEvent(GM_ATTR_NEW_FAIRY_INFO, [this] { showFairyTipIcon(); });
        // The first showing takes the same path as a tap on the tab: it reads the roster, fills
        // the list and plays the click.
        selectTab(Tab::roster);
        showFairyTipIcon();
    }

    void leaveFor(int tag) {
        showUILayerByTag(tag, true);
        if (layer()) closeWithClick();  // that screen may have closed the bag already
    }

    enum class Tab { roster, fragments };

    // Does not ask whether the tab is already chosen, so a second tap on the roster tab reads the
    // roster again when no filter is on.
    void selectTab(Tab tab) {
        tab_ = tab;
        playSound(SOUND_EFFECT_CLICK);
        button("bagButtonToggle").setSelected(tab == Tab::roster);
        button("fragButtonToggle").setSelected(tab == Tab::fragments);
        setVisible("bagContainer", tab == Tab::roster);
        setVisible("fragContainer", tab == Tab::fragments);
        showTab(kCellBatch);
    }

    // At most one filter is on. With fire chosen, a tap on water replaces it, and a second tap on
    // water sets filter_ to null, which lets everything pass.
    void flip(const Filter& tapped) {
        filter_ = filter_ == &tapped ? nullptr : &tapped;
        for (const Filter& filter : kFilters) button(filter.toggle).setSelected(&filter == filter_);
        showTab(filter_ ? kFirstFilteredCellBatch : kCellBatch);
    }

    // The number of cells matters to the fragments alone, as the roster has its fixed batch.
    // Without a filter the roster is read afresh, so dropping a filter also renews the copy.
    void showTab(int cells) {
        if (tab_ == Tab::fragments) return showFragments(cells);
        if (filter_) return showFairys();  // as they were last read
        rebuild();
    }

    bool passesFilter(int fairyId) const { return !filter_ || getFairyElementById(fairyId) == filter_->element; }
    void showFairyTipIcon() { setMark(button("bagButtonToggle"), G_hasNewFairy()); }
    void ShowFairyNum() { label("fairyNumLabel").setString(fillText("%d/%d", {getUserFairyNum(), TotalFairyBagCap})); }

    // Empties the list and fills the queue again from the roster copy, but makes no row. The
    // highlighted position is kept, which is why rowOf must cope with a position that has no row.
    void clearFairyBag() {
        list("bagItemList").clearChildrens();
        list("bagItemList").scrollToStart();
        listItemTable_.clear();
        // The numbers are part of the button names, so a list that is filled again has to count
        // from 1 again.
        rowsMade_ = 0;
        isFairyBagInit_ = false;
        waitingFairys_.clear();  // the next batch starts from the top again
        for (const PlayerFairyInfo& fairy : fairyOrderedTable_)
            if (passesFilter(fairy.fairyId)) waitingFairys_.push_back(fairy);
    }

    void showFairys() {
        clearFairyBag();
        AddFairyData();
    }

    void AddFairyData() {
        auto show = [this](const PlayerFairyInfo& fairy) { addRow(fairy); };
        setVisible("hitLabel", addBatch(list("bagItemList"), waitingFairys_, kRowBatch, show));
        // Shown for an empty roster as well as for a filter that no companion passes.
        setVisible("nothisfairy", listItemTable_.empty());
    }

    void addRow(const PlayerFairyInfo& fairy) {
        // The handlers outlive this call, so they keep the position by value and not a reference
        // to the companion.
        const int pos = fairy.pos;
        const auto item = FairyBagListItem::create(list("bagItemList"), fairy, ++rowsMade_);
        listItemTable_.emplace(pos, item);
        // The action runs first and may close the bag or change its rows. What follows therefore
        // gets the position and looks the row up again, instead of using the item made here.
        auto onRowTap = [&](Button& control, std::function<void()> action) {
            onTap(control, item.row.ifInView([this, pos, action = std::move(action)] {
                action();
                checkNewFairyClick(pos);
            }));
        };
        auto opens = [&](Button& control, std::function<void()> open) {
            onRowTap(control, [open = std::move(open)] {
                playSound(SOUND_EFFECT_CLICK);
                open();
            });
        };
        // Goes without the click of `opens`, since highlight plays the sound itself, and only when
        // another row is chosen.
        onRowTap(item.back, [this, pos] { highlight(pos); });
        opens(item.headIcon, [pos] { openFairyInfoLayer({.fairyPos = pos}); });
        opens(item.levelUp, [pos] { openFairyLevelUpLayer(pos, LastLayer::fairyBag); });
        opens(item.train, [pos] { openFairyTrainLayer(pos, LastLayer::fairyBag); });
        opens(item.rankUp, [pos] { openFairyAdvanceLayer(pos, LastLayer::fairyBag); });
    }

    // Null also when the screen that a row opened has closed the bag.
    const FairyBagListItem* rowOf(int pos) const {
        // The lookup can fail for a position whose row was removed or cleared, or whose companion
        // is still waiting.
        const auto listed = listItemTable_.find(pos);
        return layer() && listed != listItemTable_.end() ? &listed->second : nullptr;
    }

    void highlight(int pos) {
        if (pos != highlighted_) playSound(SOUND_EFFECT_CLICK);
        // The exchange stores the new position and gives back the old one. Going from 3 to 7, it
        // returns 3, row 3 is unselected if it still exists, and then row 7 is selected. A tap on
        // the same row unselects it and selects it again.
        if (const auto* before = rowOf(std::exchange(highlighted_, pos))) before->back.setSelected(false);
        // `at` throws for a position without a row. The call comes from a tap on the row itself,
        // before anything else has been opened.
        listItemTable_.at(pos).back.setSelected(true);
    }

    // The flag is kept in three places: the player's data, the mark on the row and the bag's copy
    // of the roster. They are changed together.
    void checkNewFairyClick(int pos) {
        setUserFairyNewFlag(pos, false);
        if (const auto* item = rowOf(pos)) item->showTipIcon(false);
        for (PlayerFairyInfo& fairy : fairyOrderedTable_)
            if (fairy.pos == pos) fairy.isNewFlag = false;  // or a filter would bring the mark back
    }

    // Unlike clearFairyBag, this leaves the queue empty. showFragments fills it, and the read in
    // fragOrderedTable_ is kept.
    void clearFragBag() {
        list("fragItemList").clearChildrens();
        list("fragItemList").scrollToStart();
        fragItemTable_.clear();
        cellsMade_ = 0;
        waitingFragments_.clear();
    }

    void showFragments(int cells) {
        // One read serves later visits to the tab and changes of filter, until resetFragments
        // drops it.
        if (!fragOrderedTable_) fragOrderedTable_ = getSortedFairyFragments();
        clearFragBag();
        for (const FairyFragment& fragment : *fragOrderedTable_)
            if (passesFilter(fragment.recipe.fairyId)) waitingFragments_.push_back(fragment);
        AddFragData(cells);
    }

    void AddFragData(int num) {
        TwoToARow cells(list("fragItemList"), KUI_BIN, "map_ui_FRAME_FAIRY_TATTER_FRAME",
                        "map_ui_FRAME_FAIRY_TATTER_FRAME1", "map_ui_FRAME_FAIRY_TATTER_FRAME2");
        auto show = [&](const FairyFragment& fragment) { addCell(cells.next(), fragment); };
        setVisible("fragHitLabel", addBatch(list("fragItemList"), waitingFragments_, num, show));
        // Goes by the cells made and not by fragItemTable_, because a cell left empty has no entry
        // there.
        setVisible("nothisfrag", cellsMade_ == 0);
    }

    void addCell(const Row& cell, const FairyFragment& fragment) {
        // Counted before the amount is checked, so an empty cell uses up a number too: if the
        // second fragment is gone, the third still has 3 in its tutorial events.
        const int index = ++cellsMade_;
        if (fragment.amount() == 0) return;  // used up since the bag read it: its cell stays empty
        const auto& item = fragItemTable_.emplace_back(FairyFragListItem::create(cell, fragment, index));
        onClick(item.icon, [fairyId = fragment.recipe.fairyId] {
            // The recipe table gives 0 for a recipe without products, and then there is no
            // companion to show.
            if (fairyId != 0) ShowFairyInfoLayer(fairyId);
        });
        onTap(item.getway, [=] {
            TutorialsManager::Get()->HandleOneEvent(numbered("FairyFrag_GetWay", index), 1);
            openFairyGetWayLayer(fragment.itemId);
        });
        // `[=]` copies the fragment itself, though the parameter is a reference, so the handler
        // does not depend on the queue. The item is not captured, since a growing fragItemTable_
        // would move it.
        onTap(item.merge, [=] {
            TutorialsManager::Get()->HandleOneEvent(numbered("FairyFrag_", index), 1);
            fragment.merge();
        });
    }

    Tab tab_ = Tab::roster;
    // Null for no filter, otherwise an entry of kFilters.
    const Filter* filter_ = nullptr;

    std::vector<PlayerFairyInfo> fairyOrderedTable_;  // the roster as it was last read
    std::deque<PlayerFairyInfo> waitingFairys_;       // for their rows
    std::map<int, FairyBagListItem> listItemTable_;   // by position
    // The last number given out since the list was cleared. Removing rows does not lower it, so it
    // can exceed the size of listItemTable_.
    int rowsMade_ = 0;
    int highlighted_ = 0;          // a position
    bool isFairyBagInit_ = false;  // the list shows a fresh read, and no filter has been tapped since

    std::optional<std::vector<FairyFragment>> fragOrderedTable_;  // read when the tab is first shown
    std::deque<FairyFragment> waitingFragments_;
    // Holds the cells that had fragments left when they were made, so it can be shorter than
    // cellsMade_.
    std::vector<FairyFragListItem> fragItemTable_;
    int cellsMade_ = 0;
};

const ScreenStyle FairyBagLayer::style{
    .tag = UITagTable::FairyBagLayer, .file = "fairyBagUI", .layout = "FairyBagLayout", .zOrder = 10, .onStack = true};

const Route route{UITagTable::FairyBagLayer, [] { openScreen<FairyBagLayer>(); }};
}  // namespace

void onReceiveFairyComposeRsp(int exchangeId) {
    const auto bag = findScreen<FairyBagLayer>();
    // An exchange of another kind changes neither the fragments shown nor the roster, so it is
    // dropped here.
    if (bag && isFairyFragmentRecipe(exchangeId)) bag->onMerged(exchangeId);
}

// Whatever the tab and the filter: the positions that the bag has read may hold other companions now.
void onReceiveFairyEquipedRsp() { rebuildFairyBag(); }

void rebuildFairyBag() {
    if (auto bag = findScreen<FairyBagLayer>()) bag->rebuild();
}

void removeOneFairyInBag(const std::set<int64_t>& positions) {
    if (auto bag = findScreen<FairyBagLayer>()) bag->remove(positions);
}

void ResetFragData() {
    if (auto bag = findScreen<FairyBagLayer>()) bag->resetFragments();
}
