/*
 * Claims the rewards of a finished expedition and shows what was paid out. InitLayer clears the
 * slots and sends the claim. The rewards arrive later through the free showExpeditionRewards,
 * which passes them on if the open dialog is for the same expedition. Closing asks for the
 * expedition list again, since the claim may have changed it.
 */
#include "Script/Fairy/FairyExpeditionRewardLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyExpeditionDialog.h"
#include "Script/Fairy/FairyMessage.h"

namespace {
class FairyExpeditionRewardLayer : public FairyExpeditionDialog {
public:
    static const ScreenStyle style;
    using FairyExpeditionDialog::FairyExpeditionDialog;

    // Splits the rows into two groups, each with its own slot numbers from 1. Coins, five diamonds
    // and potential thus fill basic slots 1 and 2 and additional slot 1. Additional rewards past
    // the last slot are not shown.
    void showExpeditionRewards(const MessageList& rewards) {
        int basic = 0, additional = 0;
        for (const ItemPair reward : readItems(rewards)) {
            if (isBasicReward(reward.id))
                showBasicReward(++basic, reward.id, std::to_string(reward.count));
            else if (additional < kAdditionalSlots)
                showAdditionalReward(++additional, reward);
        }
        // Basic rewards don't count here: the label also appears when nothing but those was paid.
        setVisible("noRewardLabel", additional == 0);
    }

private:
    // Diamonds are paid out among the additional rewards.
    static bool isBasicReward(int64_t id) { return id == kCoinItem || id == kFragStoneItem || id == kPotentialItem; }

    // The slots are emptied before the claim is sent, because the reply fills them and hiding them
    // afterwards would wipe it.
    void InitLayer() override {
        onTap("closeBt", [this] {
            sendFairyExpeditionInfoReq();
            closeWithClick();
        });
        showIconAndName();
        for (int slot = 1; slot <= kAdditionalSlots; ++slot) setAdditionalSlotVisible(slot, false);
        // Hidden while the reply is on its way, as it isn't yet known whether there are additional
        // rewards.
        setVisible("noRewardLabel", false);
        sendGetFairyExpeditionRewardReq(expeditionId);
    }
};

const ScreenStyle FairyExpeditionRewardLayer::style =
    dialogStyle(UITagTable::FairyExpeditionRewardLayer, "FairyExpeditionRewardUI", "FairyExditionRewardLayout");

const Route route{UITagTable::FairyExpeditionRewardLayer, [] { openScreen<FairyExpeditionRewardLayer>(); }};
}  // namespace

void openFairyExpeditionRewardLayer(int expeditionId) { openScreen<FairyExpeditionRewardLayer>(expeditionId); }

void showExpeditionRewards(int expeditionId, const MessageList& rewards) {
    // The player may have closed the dialog or opened another expedition's before the reply came.
    const auto dialog = findScreen<FairyExpeditionRewardLayer>();
    if (dialog && dialog->expeditionId == expeditionId) dialog->showExpeditionRewards(rewards);
}
