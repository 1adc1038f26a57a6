/*
 * Lets the player put together a team for an expedition and shows what that team would earn. The
 * team is held in chosen_ as positions of companions. It comes from the selection screen or from
 * the server's automatic choice, and both go through showFairySelected, which redraws the buttons
 * and the rewards together. Confirming sends the team but leaves the dialog open, and
 * receivedStartCallback closes it once the server has accepted.
 */
#include "Script/Fairy/FairyExpeditionSelectLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyExpeditionDialog.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/Fairy/FairySelectLayer.h"

namespace {
using Condition = PlayerActivatedExpeditionInfo::Condition;
// Buttons are numbered from 1 to this, and the team fills them from the left.
constexpr int kFairyButtons = 10;

// One and the same companion must have both the id and at least the grade. For a condition of
// companion 12 at grade 3, a 12 at grade 2 beside another companion at grade 5 isn't enough.
// Positions where no companion is found are passed over.
bool isMet(const Condition& condition, const std::vector<int>& positions) {
    return std::ranges::any_of(positions, [&](int pos) {
        const PlayerFairyInfo* fairy = peekFairy(pos);
        return fairy && fairy->fairyId == condition.id && fairy->fairyGrade >= condition.val;
    });
}

class FairyExpeditionSelectLayer : public FairyExpeditionDialog {
public:
    static const ScreenStyle style;
    using FairyExpeditionDialog::closeWithClick;
    using FairyExpeditionDialog::FairyExpeditionDialog;

    // Replaces the whole team; an empty list clears it. The buttons beyond the team get a null
    // companion, which showFairy draws as a lock, so nothing of a larger earlier team remains.
    void showFairySelected(std::vector<int> positions) {
        chosen_ = std::move(positions);
        for (int place = 0; place < kFairyButtons; ++place)
            showFairy(button(numbered("fairyBt", place + 1)),
                      place < std::ssize(chosen_) ? peekFairy(chosen_[place]) : nullptr);
        showExpeditionRewards();
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        // The server picks the team, and its answer comes back through the free showFairySelected.
        onTap("autoSelectBt", [this] { sendAllFairyExpeditionReq(expeditionId); });
        onTap("confirmBt", [this] {
            // Without a team the button does nothing.
            if (!chosen_.empty()) sendFairyExpeditionStartReq(expeditionId, chosen_);
        });
        for (int number = 1; number <= kFairyButtons; ++number)
            onTap(numbered("fairyBt", number), [this] { pickTeam(); });
        showIconAndName();
        if (const auto expedition = record()) showDuration(expedition->duration);
        // Has to run even without a team, as it also draws the rewards and their conditions for
        // the first time.
        showFairySelected({});
    }

    // The selection starts from the present team. The callback uses this dialog and may come after
    // it has gone, hence whileOpen.
    void pickTeam() {
        openFairySelectLayer(FairySelectMode::forExpedition(), chosen_,
                             whileOpen([this](const std::vector<int>& chosen) { showFairySelected(chosen); }));
    }

    // A null companion stands for an empty place: it gets the lock and an empty text, which
    // replaces an earlier grade.
    static void showFairy(Button& slot, const PlayerFairyInfo* fairy) {
        slot.setIconSprite(fairy ? fairy->icon() : frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FAIRY_LOCK"));
        showCount(slot, fairy ? numbered("+", fairy->fairyGrade) : "", {.fontSize = kCornerFontSize});
    }

    // Needs both the description, which holds the rewards, and the player's state, which holds the
    // conditions. If either is missing, nothing is redrawn.
    void showExpeditionRewards() {
        const auto expedition = record();
        const auto offer = state();
        if (!expedition || !offer) return;
        offer->toString();
        showBasicRewards(*expedition);
        for (int place = 0; place < kAdditionalSlots; ++place) {
            // Conditions and additional rewards belong together by their place in the two lists. A
            // place without a condition counts as not met, so a reward there stays grey.
            const bool met = place < std::ssize(offer->extra) && isMet(offer->extra[place], chosen_);
            if (place < std::ssize(offer->extra)) showCondition(place + 1, offer->extra[place], met);
            if (place < std::ssize(expedition->reward_additional)) {
                const auto& reward = expedition->reward_additional[place];
                showAdditionalReward(place + 1, {reward.id, reward.num}, !met);
            } else {
                setAdditionalSlotVisible(place + 1, false);
            }
        }
    }

    void showBasicRewards(const FairyExpeditionInfo& expedition) {
        // The bonus grows with the number of companions and doesn't depend on which they are. With
        // three chosen and morefairy at 0.5 the factor is 3 * 0.5 + 1 = 2.5, so 100 coins show as
        // 250. With no one chosen it is 1, the plain amount.
        const double factor = static_cast<double>(chosen_.size()) * expedition.morefairy + 1;
        int slot = 0;
        for (const auto& [id, count] : expedition.reward_basic)
            showBasicReward(++slot, id, numberText(static_cast<double>(count) * factor));
    }

    // Shows the companion's name with the grade it needs, such as a name followed by +3.
    void showCondition(int slot, const Condition& condition, bool met) {
        Label& name = label(numbered("conditionName", slot));
        name.setString(getFairyBasicInfo(condition.id).name + numbered("+", condition.val));
        name.setColor(met ? kGreen : kGrey);
    }

    std::vector<int> chosen_;  // positions in the order of choosing
};

const ScreenStyle FairyExpeditionSelectLayer::style =
    dialogStyle(UITagTable::FairyExpeditionSelectLayer, "FairyExpeditionSelect", "FairyExpeditionSelectLayout",
                ClosesOn::layerClose);

// Guards the replies of the server: one for an expedition whose dialog has since been closed or
// replaced finds null here.
std::shared_ptr<FairyExpeditionSelectLayer> dialogFor(int expeditionId) {
    auto dialog = findScreen<FairyExpeditionSelectLayer>();
    return dialog && dialog->expeditionId == expeditionId ? dialog : nullptr;
}
}  // namespace

void openFairyExpeditionSelectLayer(int expeditionId) { openScreen<FairyExpeditionSelectLayer>(expeditionId); }

void receivedStartCallback(int expeditionId, int result) {
    // Any result but 0 leaves the dialog open with its team, so the player can change it and try
    // again.
    if (const auto dialog = dialogFor(expeditionId); dialog && result == 0) dialog->closeWithClick();
}

void showFairySelected(int expeditionId, std::vector<int> positions) {
    if (const auto dialog = dialogFor(expeditionId)) dialog->showFairySelected(std::move(positions));
}
