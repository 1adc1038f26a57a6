// Melts up to four stacks of the bag into smelt coins.
#include <array>

#include "Script/Common/Kit.h"
#include "Script/Smelt/SmeltBag.h"
#include "host/engine/Action.h"
#include "host/services/ItemManager.h"

namespace {
constexpr size_t kCellsInView = 8;
constexpr int kIdleEffect = 361, kSmeltEffect = 450;
constexpr int kIconTag = 0, kChosenMarkTag = 100;
constexpr int kCellZ = 10, kChosenMarkZ = 100, kLevelZ = 1000;
constexpr Color3 kLevelColor{255, 127, 0};
constexpr float kFlightSeconds = 0.5f;
constexpr float kCorner = 0.4f;  // of an icon's size, from its centre: where count and level stand
constexpr const char* kCellFrame = "map_ui2_FRAME_SMELTING_ICON_FRAME";

// The level is placed from the node's origin, while the count in addStackButton is placed from the
// centre. On an icon of 100 by 100 the level's top left corner comes to (10, 90), and the count's
// bottom right one to (40, -40) from the centre, the opposite corner.
void showLevel(Button& slot, int level) {
    const Size size = slot.getButtonSize();
    auto* mark = RIDUD::UILabelTTF::create(numbered("+", level), KJLinXin, GameFontManager::smallFontSize());
    mark->setColor(kLevelColor);
    mark->setAnchor({0, 1});
    mark->setPosition({(0.5f - kCorner) * size.width, (0.5f + kCorner) * size.height});
    slot.getCurrentNode()->addChild(mark, kLevelZ);
}

// The item's own count is switched off and written here as a label, so that its place and font are
// set by this screen. Levels 0 and 1 get no mark.
IconButton& addStackButton(const Row& cell, const BagStack& stack) {
    cell.at(kCellZ).picture(kCellFrame);
    IconButton& slot =
        cell.at(kCellZ).item("itemBtn", kCellFrame, {stack.itemId, stack.itemNum}, {kNoTip, ItemCount::never});
    slot.setImages(frameOf(KUI_BIN, "map_ui_FRAME_BUTTON_FRAME_ICON_FLOOR"),
                   frameOf(KUI_BIN, "map_ui_FRAME_BUTTON_FRAME_ICON_CHOOSE"));
    const Size size = slot.getButtonSize();
    slot.setTextLabel(std::to_string(stack.itemNum), GameFontManager::smallFontSize(), kWhite, KJLinXin,
                      {kCorner * size.width, -kCorner * size.height}, {1, 0});
    if (stack.itemLevel > 1) showLevel(slot, stack.itemLevel);
    return slot;
}

// Four slots point into the list of candidates. A choice is recorded on both sides, as the slot's
// chosen and the candidate's isSelected, and is marked on the cell; fill and empty change these
// together, and nothing else here does. smelt sends the bag positions of the chosen stacks and
// leaves the slots filled until onSmelted empties them and, on success, builds the list again from
// the bag.
class ItemSmeltLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    struct Candidate : SmeltCandidate {
        Node* cell = nullptr;
        bool isSelected = false;
    };
    struct Slot {
        std::string icon, deleteBtn;  // controls
        // Where the icon stood when the screen opened; fill brings it back here after a flight.
        Point home;
        Candidate* chosen = nullptr;
    };

    void InitLayer() override {
        onTap("closeBtn", [this] { closeWithClick(); });
        onTap("quickChooseBtn", [this] { quickSelect(); });
        onTap("smeltBtn", [this] { smelt(); });
        onMessageForTheRun<ItemSmeltLayer, &ItemSmeltLayer::onSmelted>("CSItemSmeltRsp");
        particleIdle = playInFurnace(kIdleEffect, true);
        int number = 0;
        // The callbacks bound here keep a reference to the slot, which holds because the slots are
        // a member array and don't move.
        for (Slot& slot : selectedItems) bindSlot(slot, ++number);
        picture("stoneIcon").setSprite(scaled(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_416057"), 0.5f));
        buildList();
        showWillGet();
        showOwned();
    }

    void onClosed(CloseWay way) override {
        if (way != kByHost) hostLog("====ItemSmeltLayer:destroyed() ====");
    }

    void bindSlot(Slot& slot, int number) {
        slot.icon = numbered("icon", number);
        slot.home = nodeOf(slot.icon).getPosition();
        slot.deleteBtn = numbered("deleteBtn", number);
        setVisible(slot.deleteBtn, false);
        onTap(slot.deleteBtn, [this, &slot] { empty(slot); });
        Button& iconBtn = button(numbered("iconButton", number));
        onTap(iconBtn, [&slot, &iconBtn] {
            if (slot.chosen) showItemTip(iconBtn, slot.chosen->stack.itemId);
        });
    }

    // The slots must be empty: they point into the candidates.
    void buildList() {
        candidates.clear();
        if (!has("itemScrollList")) return tell("M_FUSION_EXCHANGE_BACKGROUND");
        // The candidates are complete before the first cell is made. Cells and slots keep their
        // addresses, and a later push_back could move them.
        for (const SmeltCandidate& each : itemsCanSmelt()) candidates.push_back({each});
        UIScrollList& cells = list("itemScrollList");
        cells.clearChildrens();
        // The list grows to the left, so that the last cell added is the first one read.
        for (auto candidate = candidates.rbegin(); candidate != candidates.rend(); ++candidate) {
            const Row cell(cells, KUI_BIN_2, kCellFrame);
            candidate->cell = cell.node();
            onTap(addStackButton(cell, candidate->stack),
                  cell.ifInView([this, &tapped = *candidate] { select(tapped); }));
        }
        // Read after the loop, because the content's width depends on the cells: 1000 wide in a
        // view of 640 gives an offset of 360.
        cells.setStartOffset({cells.getContentSize().width - cells.getViewSize().width, 0});
        // Eight cells fit the view, so the list can be dragged from the ninth on.
        cells.setTouchEnabled(candidates.size() > kCellsInView);
    }

    Slot* firstEmptySlot() {
        const auto slot = std::ranges::find(selectedItems, nullptr, &Slot::chosen);
        return slot == selectedItems.end() ? nullptr : &*slot;
    }

    // The test for a free slot comes first, so with four stacks chosen a tap on one of them again
    // gets the message about four.
    void select(Candidate& candidate) {
        Slot* slot = firstEmptySlot();
        if (!slot) return tell("M_FUSION_EXCHANGE_ITEM_FOUR");
        if (candidate.isSelected) return tell("M_FUSION_EXCHANGE_ITEM_CHOOSED");
        fill(*slot, candidate, uiScale());
        playSound(SOUND_EFFECT_CLICK);
    }

    void quickSelect() {
        if (candidates.empty()) return tell("M_FUSION_EXCHANGE_NO_ITEM");
        if (!firstEmptySlot()) return tell("M_FUSION_EXCHANGE_ITEM_MAX");
        // Goes through the candidates in list order, the highest item id first. Stacks already
        // chosen keep their slots, and once the fourth slot is taken the remaining rounds do
        // nothing.
        for (Candidate& candidate : candidates)
            if (Slot* slot = firstEmptySlot(); slot && !candidate.isSelected) fill(*slot, candidate, 1);
        playSound(SOUND_EFFECT_CLICK);
    }

    void fill(Slot& slot, Candidate& candidate, float scale) {
        slot.chosen = &candidate;
        candidate.isSelected = true;
        nodeOf(slot.icon).stopAllActions();  // a quick reply leaves the last flight unfinished
        // A flight leaves the icon at the furnace with scale 0, so place and size must both be set
        // again before a new item can be seen.
        nodeOf(slot.icon).setPosition(slot.home);
        nodeOf(slot.icon).setScale(scale, scale);
        putAtCentre(nodeOf(slot.icon), itemIcon(candidate.stack.itemId), 0, kIconTag);
        setVisible(slot.deleteBtn, true);
        candidate.cell->addChild(frameOf(KUI_BIN_2, "map_ui2_FRAME_SMELTING_EXCHANGE_CHOOSE"), kChosenMarkZ,
                                 kChosenMarkTag);
        showWillGet();
    }

    // May be called on an empty slot, which it leaves as it is. It reaches into the candidate and
    // its cell, so it must run before buildList replaces them. The slot is cleared before
    // showWillGet adds up, so that its coins no longer count.
    void empty(Slot& slot) {
        Candidate* candidate = std::exchange(slot.chosen, nullptr);
        if (!candidate) return;
        candidate->isSelected = false;
        candidate->cell->removeChildByTag(kChosenMarkTag);
        nodeOf(slot.icon).removeChildByTag(kIconTag);
        setVisible(slot.deleteBtn, false);
        showWillGet();
    }

    void smelt() {
        std::vector<int> positions;
        for (Slot& slot : selectedItems) {
            // The request names positions, and a bag that was reordered meanwhile has other items there.
            if (slot.chosen && !isStillInBag(slot.chosen->stack)) empty(slot);
            if (!slot.chosen) continue;
            positions.push_back(slot.chosen->stack.pos);
            flyIntoFurnace(slot);
        }
        // Nothing chosen, or nothing left after the check against the bag: no request goes out and
        // the idle effect stays on.
        if (positions.empty()) return tell("M_FUSION_EXCHANGE_NO_CHOOSE");
        if (particleIdle) particleIdle->setVisible(false);
        sendAndWait("CSItemSmeltReq", {{"poss", positions}, {"type", kSmeltExchangeType}});
    }

    // The icon flies to the furnace's x and half its height above its y: a furnace at (300, 100)
    // whose centre is at height 80 gives (300, 180).
    void flyIntoFurnace(const Slot& slot) {
        const Node& furnace = nodeOf("smeltSpriteAnimation");
        const Point mouth{furnace.getPosition().x, furnace.getPosition().y + centreOf(furnace).y};
        // Runs once for each flying icon, so three stacks give three sounds and three effects.
        const auto arrive = whileOpen([this] {
            playSound(SOUND_MERGE);
            playInFurnace(kSmeltEffect, false);
        });
        setVisible(slot.deleteBtn, false);
        // Shrinking and moving are separate actions of the same length, so they run side by side;
        // the callback waits for the move.
        nodeOf(slot.icon).runAction(scaleTo(kFlightSeconds, 0, 0));
        nodeOf(slot.icon).runAction(sequence({moveTo(kFlightSeconds, mouth), callFunction(arrive)}));
    }

    Node* playInFurnace(int effectId, bool loop) {
        Node* effect = createEffect(effectId, loop);
        putAtCentre(nodeOf("smeltSpriteAnimation"), effect, 0, effectId);
        return effect;
    }

    // The slots are emptied whatever the result, and before buildList, which destroys what they
    // point to. After a refusal the list stays and the choice has to be made again.
    void onSmelted(const Message& reply) {
        for (Slot& slot : selectedItems) empty(slot);
        if (particleIdle) particleIdle->setVisible(true);
        if (!reply.flag("res")) return tell("M_FUSION_EXCHANGE_LOSE");
        showOwned();
        tell("M_FUSION_EXCHANGE_SUCCESS");
        buildList();
    }

    // totalCoin already covers the whole stack, so stacks worth 30 and 45 show 75, whatever their
    // counts.
    void showWillGet() {
        int64_t willGetNum = 0;
        for (const Slot& slot : selectedItems)
            if (slot.chosen) willGetNum = plus(willGetNum, slot.chosen->totalCoin);
        label("numLabel").setString(std::to_string(willGetNum));
    }

    void showOwned() {
        const int owned = ItemManager::Get()->getItemNumberInOnlyInBag(kSmeltCoinItem);
        label("currentNumLabel").setString(numbered(localized("M_FUSION_NOW_HAVE"), owned));
    }

    std::vector<Candidate> candidates;
    std::array<Slot, 4> selectedItems;
    // Weak, because the effect hangs on the furnace's node; it is tested before each use.
    Weak<Node> particleIdle;
};

const ScreenStyle ItemSmeltLayer::style{.tag = UITagTable::ItemSmeltLayer,
                                        .file = "ItemSmeltUI",
                                        .layout = "ItemSmeltLayout",
                                        .zOrder = 10,
                                        .onStack = true,
                                        .hidesChat = true,
                                        .showsChatAfter = kByPlayer | kByBroadcast};

const Route route{UITagTable::ItemSmeltLayer, [] { openScreen<ItemSmeltLayer>(); }};
}  // namespace
