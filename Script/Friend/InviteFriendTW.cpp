// The player's own invite code, and the rewards for recruited friends.
#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Friend/FriendInfoDataCenter.h"
#include "Script/GameConfig/RewardTables.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/Transport.h"

namespace {
using FriendInfoDataCenter::invites;

// Button k belongs to the k-th pushed row, and claims row k + 1 of `recruit`. The level rows come first.
constexpr int kButtons = 6, kLevelButtons = 3;
constexpr int kLevelRow = 1, kCumulativeRow = 2;  // Type1
// Any other status leaves the button as it is.
constexpr int kNotReached = 0, kClaimed = 2;      // pushed statuses

// Joins the rewards of one row into a text. If the first two columns hold 5 of A and 2 of B, the
// result is "A x5,B x2".
std::string rewardText(Table::Row reward) {
    constexpr int kMostRewards = 11;
    std::string text;
    for (int slot = 1; slot <= kMostRewards; ++slot) {
        const std::string column = numbered("RaidDrops", slot);
        // The table need not have all eleven columns; a missing one is skipped and the loop goes
        // on.
        if (!recruit.hasColumn(column)) continue;
        const ItemPair item = toItemPair(reward.text(column));
        const std::string name = itemName(item.id);
        // An item without a name is left out together with its comma, so the text never starts
        // with one.
        if (!name.empty()) text += (text.empty() ? "" : ",") + name + " x" + amountText(item.count);
    }
    return text;
}

// Shows the invite code, the progress and the claim buttons from what the host has pushed. The
// pushed rows are read once, in InitLayer, so later ones show only when the screen is opened
// again. The answer to a claim changes its button directly.
class InviteFriendTW : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onMessage("CSRecruitAwardRsp", [this](const Message& reply) { onClaimed(reply); });
        // Only a success is told; a failure passes in silence.
        onMessage("CSGetDailyRewardRsp", [](const Message& reply) {
            if (reply.flag("succ")) tell("M_GET_SUCCESS");
        });
        onTap("closeBt", [this] { close(); });
        onTap("RecommendBtn", [this] {
            close();
            showUILayerByTag(UITagTable::RecommendTW, true);
        });
        onTap("ShareBtn", [this] {
            close();
            // The code comes from the data center and not from the label, so closing the screen
            // first does no harm.
            MainMenuLayer::getMainMenuLayer()->FaceBookShare(invites().InviteCode);
        });
        for (int number = 1; number <= kButtons; ++number)
            onTap(numbered("ConveyBtn", number), [number] { send_message("CSRecruitAwardReq", {{"id", number + 1}}); });
        label("MyCode").setString(invites().InviteCode);
        showStatuses(invites().rows);
        showRewards(invites().rows);
    }

    // Ends with the buttons or the pushed rows, whichever are fewer: with two rows, buttons 3 to 6
    // stay as they are. A claimed status disables only buttons 4 to 6.
    void showStatuses(const std::vector<InviteRow>& pushed) {
        for (int number = 1; number <= kButtons && number <= std::ssize(pushed); ++number) {
            const int64_t status = pushed[number - 1].status;
            if (status == kNotReached) disable(number, "M_UNDERGROUND_GETREWARD");
            if (status == kClaimed && number > kLevelButtons) disable(number, "M_LOGINREWARD_ALREADYGOT");
        }
    }

    // Numbers the labels separately for each type, in table order: the second row with Type1 2
    // fills CumulativeReward2. Level rows also need a pushed count, which is found by their own
    // number because they are pushed first.
    void showRewards(const std::vector<InviteRow>& pushed) {
        int levelRows = 0, cumulativeRows = 0;
        for (const Table::Row reward : recruit) {
            if (reward.number("Type1") == kLevelRow) {
                // Read before the increment below: the first level row takes pushed[0] and then
                // fills the labels with number 1. Without a pushed row the count is 0.
                const int64_t count = levelRows < std::ssize(pushed) ? pushed[levelRows].count : 0;
                showLevelRow(++levelRows, reward, count);
            } else if (reward.number("Type1") == kCumulativeRow) {
                label(numbered("CumulativeReward", ++cumulativeRows)).setString(rewardText(reward));
            }
        }
    }

    void showLevelRow(int number, Table::Row reward, int64_t count) {
        const int64_t target = reward.number("Type3");
        label(numbered("Level", number))
            .setString(localized("facebookAward1") + std::string(reward.text("Type2")) + localized("facebookAward2"));
        // The count stops at the target, so 7 recruits for a target of 5 show as 5/5.
        label(numbered("Quantity", number)).setString(fillText("%d/%d", {std::min(count, target), target}));
        label(numbered("Reward", number)).setString(rewardText(reward));
    }

    void onClaimed(const Message& reply) {
        // The button stays usable, so the claim can be tried again later.
        if (reply.text("result") != "RAR_OK") return tell("M_UNFINISH");
        const int64_t id = reply.number("id");
        // Ids 2 to 7 name buttons 1 to 6: id 3 gives button 2, while 1 and 8 are out of range and
        // give button 6.
        const bool namesButton = id > 1 && id - 1 <= kButtons;  // any other id counts for the last one
        disable(namesButton ? id - 1 : kButtons, "M_LOGINREWARD_ALREADYGOT");
        tell("M_GET_SUCCESS");
    }

    // Button and caption are separate controls, so both are changed here. Nothing in this screen
    // enables a button again.
    void disable(int64_t number, const char* text) {
        button(numbered("ConveyBtn", number)).setEnabled(false);
        label(numbered("ConveyBtnLable", number)).setString(localized(text));
    }

    // The close, recommend and share buttons all leave through here, so each of them asks for
    // fresh rows.
    void close() {
        destroy();
        OnlineNetworkManager::sShareInstance()->SendRecruitList();  // for the next opening
    }
};

const ScreenStyle InviteFriendTW::style{.tag = UITagTable::InviteFriendTW,
                                        .file = "InviteFriendTW",
                                        .layout = "InviteFriendUI",
                                        .onStack = true,
                                        .hidesChat = true,
                                        .showsChatAfter = kByPlayer,
                                        .closesOn = ClosesOn::nothing};

const Route route{UITagTable::InviteFriendTW, [] { openScreen<InviteFriendTW>(); }};
}  // namespace
