// The end of a won battle of the territory war. The battle's result opens it.
#include "Script/Common/Kit.h"
#include "Script/Guild/ManorWarPreopenLayer.h"
#include "Script/Guild/Territory.h"
#include "host/services/XLogicManager.h"

namespace {
// The amount is not left to showItem, which gets ItemCount::never. It is drawn as a label of its
// own, placed by fractions of the button's size so that it keeps its corner on any layout. A
// button of 100 by 100 puts it at (40, -40).
void showManorWarSpecialReward(Button& slot, ItemPair item) {
    const Size size = slot.getButtonSize();
    showItem(slot, item, {.count = ItemCount::never});
    slot.setTextLabel(std::to_string(item.count), 18, kWhite, KJLinXin, {0.4f * size.width, -0.4f * size.height},
                      {1, 0});
}

class ManorWarRewardLayer : public Screen {
public:
    static const ScreenStyle style;

    // The layout says how many slots there are; rewards beyond them are not shown.
    void showManorWarReward(const std::vector<ItemPair>& rewards) {
        std::vector<ItemPair> scores, items;
        // Score entries go to the basic slots and the rest to the item buttons, both in the order
        // received. From {score 5, item A, item B} come scores {5} and items {A, B}, so A takes
        // the first button.
        for (const ItemPair reward : rewards) (reward.id == kTerritoryScoreItem ? scores : items).push_back(reward);

        // Slots count from 1 and the vector from 0, hence slot - 1. The loop ends at the first
        // number that lacks its icon or its label, so the layout's numbering must have no gaps. A
        // slot without a score is emptied, which clears what an earlier call put there.
        for (int slot = 1; has(numbered("basicRewardicon", slot)) && has(numbered("BasicReward", slot)); ++slot) {
            const bool isUsed = slot <= std::ssize(scores);
            picture(numbered("basicRewardicon", slot)).setSprite(isUsed ? territoryScoreIcon() : nullptr);
            label(numbered("BasicReward", slot)).setString(isUsed ? std::to_string(scores[slot - 1].count) : "");
        }
        for (int slot = 1; has(numbered("rewardbtn", slot)); ++slot) {
            const bool isUsed = slot <= std::ssize(items);
            setVisible({numbered("rewardFrame", slot), numbered("rewardbtn", slot)}, isUsed);
            if (isUsed) showManorWarSpecialReward(button(numbered("rewardbtn", slot)), items[slot - 1]);
        }
    }

private:
    void InitLayer() override {
        onTap("confirmBtn", [this] {
            closeWithClick();
            XLogicManager::sharedManager()->LeaveBattle();
        });
        label("WarResultLabel").setString(localized("M_MANOR_WAR_WIN_TEXT", manorWarOpponentName()));
        // Blanks every slot until the rewards are filled in. When the route opens the screen, no
        // rewards follow and it stays this way.
        showManorWarReward({});
    }
};

const ScreenStyle ManorWarRewardLayer::style{.tag = UITagTable::ManorWarRewardLayer,
                                             .file = "ManorWarRewardUI",
                                             .layout = "ManorWarRewardLayout",
                                             .zOrder = 30,
                                             .showsChatAfter = kByAnyWay,
                                             .closesOn = ClosesOn::nothing};

const Route route{UITagTable::ManorWarRewardLayer, [] { openScreen<ManorWarRewardLayer>(); }};

void onReceiveCSPVEXRspRsp(const Message& result) {
    // A lost battle opens nothing here.
    if (!result.flag("is_win")) return;
    if (auto screen = openScreen<ManorWarRewardLayer>())
        screen->showManorWarReward(readItems(result.message("reward").messages("rewards")));
}
}  // namespace

MODULE_WITH(kRouterModule, "Script/Guild/ManorWarRewardLayer") {
    onMessage(module, "CSPVEXRsp", onReceiveCSPVEXRspRsp);
}
