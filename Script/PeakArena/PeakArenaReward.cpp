/*
 * Shows what the weekly peak arena ranking pays out, one list row for each band of ranks. Opening
 * the screen sets the captions, registers the handler for the reply and then asks for the rewards
 * of ranks 1 to 5000 behind a waiting layer. The reply is checked against that ranking before it
 * replaces the rows of the list.
 */
#include "Script/PeakArena/PeakArenaReward.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/Ranking.h"
#include "host/services/ScreenStack.h"

namespace {
constexpr int kRanksAsked = 5000, kItemsInARow = 4;

class PeakArenaReward : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        showCaptions(*this, {{"titlelabel", "M_HIGH_RANKING_REWARD"},
                             {"rankLabel", "M_PVAI_RANK2"},
                             {"rewardLabel", "M_PVAI_REWARD"},
                             {"rankNowLabel", "M_TOP_PVAI_REWARD_TEXT"}});
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onMessage("CSRankRewardListRsp", [this](const Message& reply) { onMsgRankRewardPeakRsp(reply); });
        Ranking::askForRewards(PEAK_ARENA_RANK_NAME, RANK_TYPE_WEEK, 1, kRanksAsked);
        PushOneWaitingLayer("CSRankRewardListReq");
    }

    void onMsgRankRewardPeakRsp(const Message& reply) {
        // The message name alone doesn't tell which ranking was asked for, so a reply about
        // another ranking or period is dropped before it can replace these rows.
        if (!Ranking::isAbout(reply, PEAK_ARENA_RANK_NAME, RANK_TYPE_WEEK)) return;
        // Without this, a second reply would append its bands below those of the first.
        list("CONTENT_LIST").clearChildrens();
        for (const Ranking::RewardBand& band : Ranking::bandsOf(reply)) addRow(band);
    }

    void addRow(const Ranking::RewardBand& band) {
        const Row row(list("CONTENT_LIST"), KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_REWARD_FRAME");
        row.picture("map_ui2_FRAME_HIGH_PVAI_REWARD_FRAME");
        Ranking::showRanksOf(band, row, "map_ui2_FRAME_HIGH_PVAI_REWARD_RANK_NUMBER");
        // Places count from 1 to match the control names, hence the - 1 for the item. A band of
        // two items fills places 1 and 2; a fifth item would get no icon.
        for (int place = 1; place <= kItemsInARow && place <= std::ssize(band.items); ++place) {
            const ItemPair item = band.items[place - 1];
            row.picture(numbered("map_ui2_FRAME_HIGH_PVAI_REWARD_ICON_", place));
            Button& icon = row.item(numbered("reward", place), numbered("map_ui2_FRAME_HIGH_PVAI_REWARD_FRAME_", place),
                                    item, {}, {.touchPriority = -136});
            showCount(icon, amountText(item.count));
        }
    }
};

const ScreenStyle PeakArenaReward::style{.tag = UITagTable::PeakArenaReward,
                                         .file = "PeakArenaReward",
                                         .layout = "PeakArenaReward",
                                         .closesOn = ClosesOn::layerCloseAndDisconnect};
}  // namespace

void openPeakArenaReward() { openScreen<PeakArenaReward>(); }
