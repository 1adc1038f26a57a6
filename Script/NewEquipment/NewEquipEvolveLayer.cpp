/*
 * Shows a stone beside its next level and fuses it with two equal ones. The opener leaves the
 * position in stonePos, from which draw works out the stone and how many are at hand. After a
 * successful fusion onFused follows the new stone to its position and draws again, so that the
 * player can go on from there.
 */
#include "Script/NewEquipment/NewEquipEvolveLayer.h"

#include "Script/Common/Kit.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/NewEquipment/NewEquipStone.h"
#include "Script/NewEquipment/NewEquipmentLayer.h"

namespace {
constexpr int kStonesNeeded = 3;
constexpr Color3 kAtHand{56, 221, 7};

RunState<int> stonePos;  // of the stone on show; it lasts until the next opener sets it

// Tells a bag place from a badge slot by the number alone, so the slots must be numbered no higher
// than kNewEquipStorage.
bool isInStoneBag(int position) { return position > kNewEquipStorage; }

// The chosen stone counts as one wherever it is, and the loop passes over its position, so that
// one lying in the bag is not counted twice. A stone in a badge slot with two equals in the bag
// gives 3.
int countAtHand(int chosen) {
    const int stoneId = stoneAt(chosen);
    if (!stoneId) return 0;
    int count = 1;
    for (int position = kNewEquipStorage + 1; position <= kNewEquipStorage + kStoneBagPlaces; ++position)
        count += position != chosen && stoneAt(position) == stoneId;
    return count;
}

class NewEquipEvolveLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onClick("evolveBtn", [this] { fuse(); });
        onMessageForTheRun<NewEquipEvolveLayer, &NewEquipEvolveLayer::onFused>("CSEvolveNewItemRsp");
        draw();
    }

    void onClosed(CloseWay way) override {
        if (way == kByPlayer) refreshNewEquipmentStones();
    }

    void draw() {
        // Both values are kept until the next draw: fuse tests this count, and onFused needs the
        // id from before the fusion to work out the new one.
        stoneId = stoneAt(*stonePos);
        count = countAtHand(*stonePos);
        const int level = stoneLevel(stoneId);
        for (int i = 1; i <= kStonesNeeded; ++i) {
            picture(numbered("nowIcon", i)).setSprite(itemIcon(stoneId));
            label(numbered("nowIconLevel", i)).setString(numbered("Lv.", level));
            write(numbered("nowIconNum", i), i <= count ? "1/1" : "0/1", i <= count ? kAtHand : kRed);
        }
        picture("nextIcon").setSprite(itemIcon(stoneId + 1));
        label("nextIconLevel").setString(numbered("Lv.", level + 1));
        const Table::Row stone = Items[stoneId];
        write("stoneName", std::string(stone ? stone.text("Name_text") : ""), stoneLevelColor(level));
        for (int step : {0, 1}) {
            const Color3 color = stoneLevelColor(level + step);
            write(numbered("levelText", step + 1), numbered("Lv.", level + step), color);
            write(numbered("desText", step + 1), getNewEquipStoneDes(stoneId + step), color);
        }
    }

    void write(const std::string& name, std::string text, Color3 color) {
        label(name).setString(std::move(text));
        label(name).setColor(color);
    }

    void fuse() const {
        if (count < kStonesNeeded) return tell("M_NEW_EQUIP_TEXT3");
        sendAndWait("CSEvolveNewItemReq", {{"pos", *stonePos}});
    }

    void onFused(const Message& reply) {
        if (!reply.flag("is_succ")) return ShowMessage("stone evolve failed");
        tell("M_NEW_EQUIP_TEXT4");
        playSound(SOUND_FUSE);
        playUpgradeEffect(nodeOf("background2"));
        // In a badge slot the position stays the same. In the bag the new stone is looked up by
        // its id, which is one above the old: after fusing 1203 the search is for 1204.
        const std::optional<int> fused = isInStoneBag(*stonePos) ? findInStoneBag(stoneId + 1) : *stonePos;
        if (!hasNextLevel(stoneId) || !fused) return destroy();
        *stonePos = *fused;
        draw();
        refreshNewEquipmentStones();
    }

    int stoneId = 0, count = 0;
};

const ScreenStyle NewEquipEvolveLayer::style{.tag = UITagTable::NewEquipEvolveLayer,
                                             .file = "NewEquipmentEvolveUI",
                                             .layout = "NewEquipmentEvolveUI",
                                             .zOrder = 10};

// The route passes no position, so the screen relies on stonePos being set before it opens.
const Route route{UITagTable::NewEquipEvolveLayer, [] { openScreen<NewEquipEvolveLayer>(); }};
}  // namespace

void openNewEquipEvolveLayer(int position) {
    if (findScreen<NewEquipEvolveLayer>()) return;  // it must fuse the stone that it shows
    *stonePos = position;
    showUILayerByTag(UITagTable::NewEquipEvolveLayer, true);
}
