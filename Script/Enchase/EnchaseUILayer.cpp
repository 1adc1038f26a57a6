// The gem screen: opens holes in worn equipment, sets gems into them and recasts their attributes.
#include <algorithm>

#include "Script/BuyDiamond/PayHintLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Enchase/EnchaseEquipBtn.h"
#include "Script/Enchase/EnchaseExchangeLayer.h"
#include "Script/Enchase/EnchaseGemStoneTable.h"
#include "Script/Enchase/EnchaseRecastContainer.h"
#include "Script/Enchase/Gems.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/HelpUI/HelpManager.h"
#include "host/services/GemStonesFromLua.h"
#include "host/services/InstanceManager.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
constexpr int kHeroPage = 0, kFirstAssistPage = 3, kPages = 5;

// Pages 1 and 2 use the page number as the fairy's position. Pages 3 and 4 map to
// FAIRY_POS_START_AST and the position after it.
bool hasWearer(int page) {
    return page == kHeroPage ||
           peekFairy(page < kFirstAssistPage ? page : FAIRY_POS_START_AST + page - kFirstAssistPage);
}

class EnchaseUILayer : public Screen {
public:
    static const ScreenStyle style;

    void showSelectedEquipment() {
        // Slot 0 means no selection and has no entry in the map, so at() would throw.
        if (selectedEquipIndex) equipBtnList.at(selectedEquipIndex).show(selectEquipFlag);
        showEquipmentStoneInfo();
    }

    void showEquipmentStoneInfo() {
        const int position = getSelectEquipPos();
        const ItemRecord* record = ItemManager::Get()->findItemByPos(position);
        // An absent or empty record counts as having no holes, which makes every widget show as
        // closed.
        const Holes holes = record && !record->isEmpty ? holesAt(position).value_or(Holes{}) : Holes{};
        for (EnchaseGemStoneTable& widget : selectedEquipStones) {
            const auto hole = holes.find(widget.index());
            if (hole == holes.end() || !hole->second.item_gem_id) {
                // Two cases meet here: a hole in the map without a gem is shown open, and one not
                // in the map is shown closed.
                widget.unselectItem(hole != holes.end());
                continue;
            }
            widget.setGem(hole->second);
            // isLocked() asks the widget whether it holds a gem, so setGem() has to come first. It
            // also resets the grid that this call may change to the locked frame.
            widget.changeLockState(isLocked(widget));
        }
        // The price counts locked widgets, so it is worked out after all of them are up to date.
        showRecastSpend();
    }

private:
    // The cells and hole widgets must exist before selectPage() draws into them, and the exchange
    // layout must be loaded before its panel is attached.
    void InitLayer() override {
        InitEquipmentUI();
        loadLayout("enchaseExchangeUI", kEnchaseExchangeLayout, false);
        attachEnchaseExchangeLayer();
        InitRecastContainer();
        onTap("closeBt", [this] { destroy(); });
        onTap("exchangeCreamBt", [] { showEnchaseExchangeLayer(std::nullopt); });
        onTap("underGroundBt", [this] {
            InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_UNDERGROUND);
            destroy();
        });
        onTap("helpBt", [] { showHelp("EnchaseUILayer"); });
        for (int page = 0; page < kPages; ++page) onTap(toggleOf(page), [this, page] { selectPage(page); });
        onEvent(GM_ATTR_SP_DIAMOND_UPDATE, [this] { showDiamondLabel(); });
        onEvent(GM_ATTR_PLAYER_GEM_ANIMA, [this] { showCreamLabel(); });
        selectPage(kHeroPage);
        showRecastSpend();  // also for a hero who wears nothing
        showDiamondLabel();
        showCreamLabel();
        playSound(SOUND_CLICK);
    }

    void InitEquipmentUI() {
        const Row area(nodeOf("enchaseContainer"), KUI_BIN_2, "map_ui2_FRAME_ENCHASE_FRAME_EQUIPAREA");
        for (int slot = 1; slot <= kEquipSlots; ++slot) {
            const EnchaseEquipBtn& cell = equipBtnList.try_emplace(slot, area, slot).first->second;
            onTap(cell.button(), [this, slot] { setChoosedEquipment(slot); });
        }
        // All widgets are added before any handler is set, because the handlers below keep
        // references to them and a growing vector would move its elements.
        for (int hole = 1; hole <= kGemHoles; ++hole) selectedEquipStones.emplace_back(*this, hole);
        for (const EnchaseGemStoneTable& widget : selectedEquipStones) {
            onTap(widget.iconBtn(), [this, &widget] { oneStoneClicked(widget.index()); });
            onTap(widget.lockBtn(), [this, &widget] { oneStoneLockClicked(widget); });
        }
    }

    void InitRecastContainer() {
        recastContainer = EnchaseRecastContainer(*this);
        onTap("diamondSpentButtonToggle", [this] { recastContainer.payWith(kDiamondItem); });
        onTap("creamSpentButtonToggle", [this] { recastContainer.payWith(kGemAnimaItem); });
        onTap("recastBt", [this] { recast(); });
    }

    Button& toggleOf(int page) const { return button(numbered("fairyEnchaseButtonToggle", page)); }
    int positionOf(int slot) const { return kItemEnchaseEquip + kPositionsPerWearer * selectEquipFlag + slot; }
    int getSelectEquipPos() const { return positionOf(selectedEquipIndex); }

    // The toggles are set again even when the page doesn't change. If the wearer is missing, this
    // gives the selected look back to the toggle of the page still shown.
    void selectPage(int page) {
        if (page != selectEquipFlag) {
            if (hasWearer(page))
                showPage(page);
            else
                ShowMessage("You don't have this Fae!");
        }
        for (int each = 0; each < kPages; ++each) toggleOf(each).setSelected(each == selectEquipFlag);
    }

    void showPage(int page) {
        // Comes first, since positionOf() works with the current page when the default slot is
        // looked up.
        selectEquipFlag = page;
        for (const auto& [slot, cell] : equipBtnList) cell.show(page);
        setDefaultSelectedEquip();
    }

    void setDefaultSelectedEquip() {
        // Clearing the slot makes the next choice count as a change. Otherwise going from slot 1
        // of one page to slot 1 of another would leave the old page's gems on display.
        markSlot(0);
        for (int slot = 1; slot <= kEquipSlots; ++slot)
            if (holdsUsablePiece(positionOf(slot))) return setChoosedEquipment(slot);
        // Reached when no slot of this wearer holds a usable piece; the holes then all show as
        // closed.
        for (EnchaseGemStoneTable& widget : selectedEquipStones) widget.unselectItem(false);
    }

    void setChoosedEquipment(int slot) {
        const bool changes = slot != selectedEquipIndex;
        markSlot(slot);  // the host takes the selected look from a button that was tapped
        // Tapping the selected cell again needs no redraw of the holes.
        if (changes) showEquipmentStoneInfo();
    }

    void markSlot(int slot) {
        selectedEquipIndex = slot;
        for (const auto& [each, cell] : equipBtnList) cell.setSelected(each == slot);
    }

    // The lock is stored by position and hole, and counts only while the widget holds a gem.
    bool isLocked(const EnchaseGemStoneTable& widget) const {
        return widget.holdsGem() && getEquipEnchaseLock(getSelectEquipPos(), widget.index());
    }

    RecastPrice price() const {
        const auto locked =
            std::ranges::count_if(selectedEquipStones, [this](const auto& widget) { return isLocked(widget); });
        return recastPrice(static_cast<int>(locked));
    }

    // Free recasts go before any price. Once they are used up, the price depends on how many gems
    // are locked, and its diamonds are also set as the amount for the pay hint.
    void showRecastSpend() {
        if (const int freeRecasts = UserData::GetUserInfo().m_gemRecastTimes; freeRecasts > 0)
            return recastContainer.setFreeCastTime(freeRecasts);
        SetRequireDiamondCount(price().diamonds);
        recastContainer.setRecastCost(price());
    }

    void oneStoneClicked(int hole) {
        // The position is copied now, so the answer to the question below still concerns this hole
        // even if the selection has changed.
        const GemInlay inlay{getSelectEquipPos(), hole};
        switch (checkEquipHoleExist(inlay.equipPos, hole)) {
            case HoleState::open:
                return showEnchaseExchangeLayer(inlay);
            case HoleState::filled:
                return ask("Are you sure you want to replace the existing Crest on this item?",
                           [inlay] { showEnchaseExchangeLayer(inlay); });
            case HoleState::closed:
                return reqUnlockHole(inlay.equipPos, hole);
        }
    }

    void reqUnlockHole(int position, int hole) {
        const auto holes = holesAt(position);
        // No record of holes means there is nothing to open and no price to ask.
        if (!holes) return;
        const int64_t diamonds = priceToOpen(*holes, hole);
        ask(fillText("Do you want to spend %d Gems to unlock this?", {diamonds}), [position, hole] {
            // Runs on the player's consent, by which time the amount set after the question is in
            // place.
            CheckPayHint();
            GemStonesFromLua::getInstance()->GemHoleUnlockReq(holeExchangeId(hole), position);
        });
        SetRequireDiamondCount(diamonds);
    }

    void oneStoneLockClicked(const EnchaseGemStoneTable& widget) {
        const int position = getSelectEquipPos(), hole = widget.index();
        // Only a hole with a gem has an attribute to keep, so a tap on any other does nothing.
        if (checkEquipHoleExist(position, hole) != HoleState::filled) return;
        const bool locked = !getEquipEnchaseLock(position, hole);
        setEquipEnchaseLock(position, hole, locked);
        widget.changeLockState(locked);
        // One more or one fewer locked gem changes the price of the next recast.
        showRecastSpend();
    }

    void recast() {
        // Gives the hole's own number if its gem is to be recast, and 0 if it is empty or locked.
        // With gems in holes 1, 2 and 4 and the second locked, the request carries 1, 0, 0, 4.
        const auto toRecast = [this](int hole) {
            const EnchaseGemStoneTable& widget = selectedEquipStones[static_cast<size_t>(hole - 1)];
            return widget.holdsGem() && !isLocked(widget) ? hole : 0;
        };
        // Free recasts, with a flag of 0, and those paid in anima skip the diamond check.
        if (recastContainer.spendFlag() == kDiamondItem) {
            SetRequireDiamondCount(price().diamonds);  // a question about a hole may have set another since
            CheckPayHint();
        }
        GemStonesFromLua::getInstance()->GemRecastReq(getSelectEquipPos(), toRecast(1), toRecast(2), toRecast(3),
                                                      toRecast(4), recastContainer.spendFlag());
    }

    void showDiamondLabel() { label("diamondLabel").setString(std::to_string(UserData::GetUserInfo().m_diamond)); }
    void showCreamLabel() { label("creamLabel").setString(std::to_string(UserData::GetUserInfo().m_playerGemAnima)); }

    std::map<int, EnchaseEquipBtn> equipBtnList;  // by slot
    // Hole n is at index n - 1. It must not grow after InitEquipmentUI(), as the tap handlers
    // refer to its elements.
    std::vector<EnchaseGemStoneTable> selectedEquipStones;
    EnchaseRecastContainer recastContainer;
    // Starts at -1, which is no page, so that the first selectPage() sees a change and draws the
    // hero's page.
    int selectEquipFlag = -1;    // the page
    int selectedEquipIndex = 0;  // the slot; 0 while the page has nothing to work on
};

const ScreenStyle EnchaseUILayer::style{.tag = UITagTable::EnchaseUILayer,
                                        .file = "enchaseUI",
                                        .layout = "enchaseUI",
                                        .onStack = true,
                                        .hidesChat = true,
                                        .showsChatAfter = kByPlayer | kByBroadcast};

const Route route{UITagTable::EnchaseUILayer, [] { openScreen<EnchaseUILayer>(); }};

// The panel closes only on success; after an error it stays open for another try. The cell is
// redrawn too, because it shows the new gem in small.
void onReceiveEquipInlayGem(int errorCode) {
    if (errorCode != 0) return ShowMessage("No Crest");
    hideEnchaseExchangeLayer();
    if (auto screen = findScreen<EnchaseUILayer>()) screen->showSelectedEquipment();
}

void onRecieveGemRecast(int errorCode) {
    if (errorCode != 0) return ShowMessage("Failed to reroll.");
    // Recasting changes attributes but not which gems are set, so the cell can stay as it is. The
    // redraw also brings the free count or the price up to date.
    if (auto screen = findScreen<EnchaseUILayer>()) screen->showEquipmentStoneInfo();
}

// Takes a success flag, unlike the two handlers above, where 0 means success. The cell is redrawn
// as well, to replace its small lock.
void onReceiveEquipHoleUnlock(bool success) {
    if (!success) return ShowMessage("Failed to unlock.");
    ShowMessage("Unlock successful!");
    if (auto screen = findScreen<EnchaseUILayer>()) screen->showSelectedEquipment();
}
}  // namespace

BRIDGE_FUNCTION(onReceiveEquipInlayGem);
BRIDGE_FUNCTION(onRecieveGemRecast);
BRIDGE_FUNCTION(onReceiveEquipHoleUnlock);
