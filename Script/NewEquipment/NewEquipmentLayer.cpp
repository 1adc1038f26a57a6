/*
 * Runs the badge screen: pages of badges, the stone bag, and either the stone slots or the upgrade
 * panel. Turning a page, switching the panel or choosing stones asks the server for a preview.
 * Previews and real feeds share one request and one reply, and onGrowth tells them apart by
 * is_succ. The slots take their positions from the badge on show, so RefreshStoneList must follow
 * each change of page.
 */
#include "Script/NewEquipment/NewEquipmentLayer.h"

#include "Script/Common/Kit.h"
#include "Script/NewEquipment/BadgeGrowth.h"
#include "Script/NewEquipment/NewEquipClass.h"
#include "Script/NewEquipment/NewEquipEvolveLayer.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "Script/NewEquipment/StoneBag.h"
#include "Script/NewEquipment/StoneSlotRow.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
constexpr int kSellStones = 1;           // a type of "CSSellAllReq"
constexpr int kPlacesToTakeOutTo = 100;  // only the first half of the bag
constexpr Color3 kOwnClass{72, 255, 0}, kOtherClass{168, 168, 168};
constexpr Color3 kNameColor{201, 57, 255}, kLevelColor{255, 120, 0};

int effectOf(int badgeId) {
    if (badgeId == 400910 || badgeId == 400930 || badgeId == 400950) return 615;
    if (badgeId == 400911 || badgeId == 400931 || badgeId == 400951) return 616;
    return 0;
}

// Gives its level label. The page of a badge that the server has not told of stays bare.
RIDUD::UILabelTTF* addBadgePage(ScrollPage& pages, const NewEquipmentInfo* badge) {
    const Row page(addEmptyPage(pages), KUI_BIN_2, "map_ui2_FRAME_NEW_EQUIP_SLIDE_FRAME");
    page.picture("map_ui2_FRAME_NEW_EQUIP_GRID");
    if (!badge) return nullptr;
    page.put("map_ui2_FRAME_NEW_EQUIP_GRID", createEffect(effectOf(badge->id), true));
    page.picture("map_ui2_FRAME_NEW_EQUIP_GRID_FRAME", itemIcon(badge->id));
    page.label("map_ui2_FRAME_NEW_EQUIP_NAME", itemName(badge->id), {20, kNameColor});
    return &page.label("map_ui2_FRAME_NEW_EQUIP_LV", badgeLevelText(*badge), {18, kLevelColor});
}

// The target is optional so that the result of a search can be passed straight on; without one the
// player is told and nothing is sent.
void moveStone(int from, std::optional<int> to) {
    if (!to) return tell("M_NEW_EQUIP_TEXT2");
    send_message("CSItemMoveReq", {{"pos_from", from}, {"pos_to", *to}});
}

void fuse(int position) {
    // The stone is read when the button is pressed, not when its tip was opened, so a stone that
    // has changed meanwhile is judged as it is now.
    if (!hasNextLevel(stoneAt(position))) return tell("M_BADGE_MAX");
    openNewEquipEvolveLayer(position);
}

class NewEquipmentLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit NewEquipmentLayer(int badge) : equipIndex(badge) {}

    void RefreshStoneBag() const { bag.refresh(panelState == Panel::stones); }

    // Both badges share the same rows. With the second badge on show they get kNewEquipEnchase +
    // 101 to + 103, and the tap handlers later read the position from the row. A badge without a
    // record counts as level 0.
    void RefreshStoneList() {
        int number = 0;
        for (StoneSlotRow& slot : slots)
            slot.show(stoneSlotPosition(shownBadge(), ++number), record() ? record()->level : 0);
    }

private:
    enum class Panel { stones, upgrade };

    void InitLayer() override {
        bindButtons();
        // The replies are bound before addBadgePages, which already sends the first preview
        // through onPageChange.
        bindReplies();
        bag.build(page("stoneBagScrollPage"), [this](Button& place, int position) {
            // The handler keeps a reference to the button, so the button must live as long as the
            // handler does.
            onTap(place, [this, &place, position] { onPlace(place, position); });
        });
        // The rows must exist before addBadgePages, whose onPageChange fills them.
        for (int slot = 0; slot < kStoneSlots; ++slot) addSlotRow();
        addBadgePages();
        showPanel();
        expBars().setUp(0.3, 0.6);  // until the first reply
    }

    void bindButtons() {
        onClick("closeBtn", [this] { destroy(); });
        onClick("toUpgradeBtn", [this] { switchTo(Panel::upgrade); });
        onClick("returnBtn", [this] { switchTo(Panel::stones); });
        onClick("chooseBtn", [] { send_message("CSAutoSelectReq", {}); });
        onClick("upgradeBtn", [this] { feed(); });
        onTap("quickBtn", [] { send_message("CSEvolveAllNewItemReq", {}); });
        onTap("sellAllBtn", [this] {
            ask(localized("M_NEW_EQUIP_2"), [] { send_message("CSSellAllReq", {{"type", kSellStones}}); });
        });
    }

    void bindReplies() {
        onMessageForTheRun<NewEquipmentLayer, &NewEquipmentLayer::onGrowth>("CSNewEquipmentAddExpRsp");
        onMessageForTheRun<NewEquipmentLayer, &NewEquipmentLayer::onAutoSelect>("CSAutoSelectRsp");
        onMessageForTheRun<NewEquipmentLayer, &NewEquipmentLayer::onAllFused>("CSEvolveAllNewItemRsp");
        onMessageForTheRun<NewEquipmentLayer, &NewEquipmentLayer::onAllSold>("CSSellAllRsp");
    }

    void addSlotRow() {
        const size_t index = slots.size();
        const StoneSlotRow& slot = slots.emplace_back(list("stoneScrollList"));
        // The handlers take the index and look the row up when tapped. A reference would dangle,
        // since adding further rows can move the earlier ones in the vector.
        onTap(slot.stoneButton(), slot.row().ifInView([this, index] { showSlotTip(slots[index]); }));
        onTap(slot.fuseButton(), slot.row().ifInView([this, index] { fuse(slots[index].position()); }));
    }

    void addBadgePages() {
        ScrollPage& pages = page("equipScrollPage");
        for (int badge = 1; badge <= kBadges; ++badge)
            levelLabel[badge] = addBadgePage(pages, getNewEquipInfo(kNewEquipment + badge));
        // Pages count from 0 and badges from 1, so badge 2 is page 1. Any index outside the badges
        // leaves the first page on show.
        if (equipIndex > 1 && equipIndex <= kBadges) pages.moveToPage(equipIndex - 1);
        // The handler is set only after the opening move; the direct call below then fills the
        // screen once, whether the page was moved or not.
        pages.setPageChangeHandler(whileOpen([this](int) { onPageChange(); }));
        onPageChange();
    }

    int shownBadge() const { return page("equipScrollPage").getCurrentPage() + 1; }
    // Looked up on every call, so that it follows the page on show and any record that arrives
    // later.
    const NewEquipmentInfo* record() const { return getNewEquipInfo(kNewEquipment + shownBadge()); }

    void onPageChange() {
        int line = 0;
        for (const ClassGroup& group : kClassGroups) {
            Label& text = label(numbered("equipNowText", ++line));
            text.setString(record() ? group.lineOf(*record()) : "");
            // Here a base class lights its group's line too, unlike in the tip, where only an
            // advanced class does.
            text.setColor(group.has(UserData::GetUserType()) ? kOwnClass : kOtherClass);
        }
        // The selection goes before the preview is asked for, or stones chosen for the other badge
        // would be sent with this one.
        bag.clearSelection();
        preview();
        RefreshStoneList();
    }

    void showPanel() {
        setVisible("stoneContainer", panelState == Panel::stones);
        setVisible("upgradeContainer", panelState == Panel::upgrade);
        RefreshStoneBag();
    }

    void switchTo(Panel panel) {
        // Set first, because showPanel reads it for the containers and for the bag.
        panelState = panel;
        showPanel();
        bag.clearSelection();
        if (panel == Panel::stones) RefreshStoneList();
        preview();
    }

    void onPlace(const Button& place, int position) {
        playSound(SOUND_EFFECT_CLICK);
        // In the upgrade panel a tap chooses the stone for feeding or drops it again, and an empty
        // place changes nothing but still asks for a preview. In the stone panel the tap opens the
        // item's tip instead, with buttons to fuse the stone or put it into a slot.
        if (panelState == Panel::upgrade) {
            if (stoneAt(position)) bag.toggle(position);
            return preview();
        }
        ItemManager::Get()->showItemTipsByPos(position, place.getMenuNode()->getTouchPoint());
        // The free slot is searched for only when the button is pressed, so it fits the slots as
        // they are then.
        ItemManager::Get()->setTipLuaHander(whileOpen([position] { fuse(position); }), "Fuse", true,
                                            whileOpen([this, position] { moveStone(position, firstEmptySlot()); }),
                                            localized("M_DECOMPOSITION_BUTTON2"), true);
    }

    // Takes the slots in their order, so slot 1 is filled before slot 2. When none takes a stone,
    // the empty result makes moveStone tell the player.
    std::optional<int> firstEmptySlot() const {
        const auto slot = std::ranges::find_if(slots, &StoneSlotRow::takesStone);
        return slot == slots.end() ? std::nullopt : std::optional(slot->position());
    }

    void showSlotTip(const StoneSlotRow& slot) {
        const int position = slot.position();
        // The id 0 stands for a free place. The position is copied, so the handler does not depend
        // on the row or on a later change of page.
        const auto takeOut = whileOpen([position] { moveStone(position, findInStoneBag(0, kPlacesToTakeOutTo)); });
        ItemManager::Get()->showItemTipsByPos(position, slot.stoneButton().getMenuNode()->getTouchPoint());
        ItemManager::Get()->setTipLuaHander(nullptr, "", false, takeOut, localized("M_TAKE_DOWN"), true);
    }

    void preview() const { sendAddExp(true); }

    // A second feed must wait until the bar has come to rest, and it needs at least one stone. A
    // preview has neither condition: with nothing selected it still brings the badge's present
    // level and experience.
    void feed() const {
        if (growing) return;
        if (bag.selection().empty()) return tell("M_SET_STUFF");
        sendAddExp(false);
    }

    void sendAddExp(bool previewOnly) const {
        // The flag req_info is the only difference between asking and feeding, so a preview
        // describes exactly the stones that a feed would send at that moment.
        sendAndWait("CSNewEquipmentAddExpReq", {{"item_pos", kNewEquipment + shownBadge()},
                                                {"del_item_poss", bag.selection()},
                                                {"req_info", previewOnly}});
    }

    ExpBars expBars() const { return {picture("expNowPic"), picture("expNextPic")}; }

    void onGrowth(const Message& reply) {
        const BadgeGrowth growth(reply);
        showGrowthTexts(*this, growth, record());
        // A page that was built without a record has no level label, even if the record has come
        // since, so both are tested.
        if (auto& level = levelLabel[shownBadge()]; level && record()) level->setString(badgeLevelText(*record()));
        // A preview ends here; what follows is for stones that were really fed.
        if (!growth.is_succ) return expBars().preview(growth.now, growth.after);
        playSound(SOUND_UPGRADE);
        // The fed stones are used up, and their positions must be gone before the next preview
        // sends the selection again.
        bag.clearSelection();
        // Raised before the bar starts, so that the callback, whenever it runs, is the one to
        // lower it. Until then feed does nothing.
        growing = true;
        // Once the bar has stopped, a new preview brings the state after the feed, together with
        // any stones that were chosen while it moved.
        expBars().grow(growth.now, growth.after, whileOpen([this] {
                           preview();
                           growing = false;
                       }));
        RefreshStoneBag();
    }

    void onAutoSelect(const Message& reply) {
        // The server's choice replaces the player's own instead of adding to it. If it found
        // nothing, the player is told and no preview is sent.
        bag.clearSelection();
        for (int64_t position : reply.numbers("poss")) bag.select(toInt(position), true);
        if (bag.selection().empty()) return tell("M_GET_STUFF");
        preview();
    }

    void onAllFused(const Message&) { RefreshStoneBag(); }

    void onAllSold(const Message& reply) {
        // A reply about another type of sale, or one with a result other than 0, leaves the bag as
        // it is drawn.
        if (reply.number("type") == kSellStones && reply.number("res") == 0) RefreshStoneBag();
    }

    const int equipIndex;
    Panel panelState = Panel::stones;
    StoneBag bag;
    // Filled once in InitLayer. The tap handlers hold indices into it, so rows must not be removed
    // or reordered afterwards.
    std::vector<StoneSlotRow> slots;
    std::map<int, Weak<RIDUD::UILabelTTF>> levelLabel;  // by badge
    bool growing = false;                               // the bar still moves after a feed
};

const ScreenStyle NewEquipmentLayer::style{.tag = UITagTable::NewEquipmentLayer,
                                           .file = "NewEquipmentUI",
                                           .layout = "NewEquipmentUI",
                                           .zOrder = 10,
                                           .onStack = true,
                                           .hidesChat = true,
                                           .showsChatAfter = kByAnyWay};

// Carries the wanted badge from OpenNewEquipmentLayer to the route, which takes it when it creates
// the screen.
Preset<int> firstBadge;
const Route route{UITagTable::NewEquipmentLayer, [] { openScreen<NewEquipmentLayer>(firstBadge.take()); }};

void OpenNewEquipmentLayer(std::optional<int> index) {
    // Only the last digit counts, so 2 and 12 both open the second badge. With the screen already
    // open nothing is set, since no one would take the value and it would wait for a later
    // opening.
    if (index && !findScreen<NewEquipmentLayer>()) firstBadge.set(*index % 10);
    showUILayerByTag(UITagTable::NewEquipmentLayer, true);
    playSound(SOUND_CLICK);
}
}  // namespace

// Draws bag and slots again from the item store. It does nothing while the badge screen is closed,
// so callers need not check.
void refreshNewEquipmentStones() {
    if (auto screen = findScreen<NewEquipmentLayer>()) {
        screen->RefreshStoneBag();
        screen->RefreshStoneList();
    }
}

BRIDGE_FUNCTION(OpenNewEquipmentLayer);
BRIDGE_FUNCTION_AS("UpdateNewEquipmentStoneBag", refreshNewEquipmentStones);
