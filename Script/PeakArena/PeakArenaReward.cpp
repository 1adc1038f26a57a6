#include "Script/PeakArena/PeakArenaReward.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Common/readItems.h"
#include "Script/Common/showCaptions.h"

namespace {
constexpr int kRankName = 7, kRankType = 3, kRanksAsked = 5000;
constexpr int kMedals = 3, kItemsInARow = 4;

struct RankBand {
    int64_t rank, rankEnd;  // an end below the beginning leaves the band open
    std::vector<ItemPair> items;

    bool hasMedal() const { return rank == rankEnd && isAtTheTop(); }
    bool isAtTheTop() const { return rank >= 1 && rank <= kMedals; }
    std::string text() const {
        if (rank == rankEnd) return std::to_string(rank);
        return rank < rankEnd || isAtTheTop() ? fillText("%d-%d", {rank, rankEnd}) : fillText("%d+", {rank});
    }
};

std::vector<RankBand> readBands(const Message& reply) {
    std::vector<RankBand> bands;
    for (const Message band : reply.messages("items"))
        bands.push_back({band.number("rank_start"), band.number("rank_end"), readItems(band.messages("items"))});
    std::ranges::stable_sort(bands, {}, &RankBand::rank);
    return bands;
}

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
        sendAndWait(
            "CSRankRewardListReq",
            {{"rank_name", kRankName}, {"rank_type", kRankType}, {"rank_start", 1}, {"rank_size", kRanksAsked}});
    }

    void onMsgRankRewardPeakRsp(const Message& reply) {
        if (reply.number("rank_name") != kRankName || reply.number("rank_type") != kRankType) return;
        list("CONTENT_LIST").clearChildrens();
        for (const RankBand& band : readBands(reply)) addRow(band);
    }

    void addRow(const RankBand& band) {
        const Row row(list("CONTENT_LIST"), KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_REWARD_FRAME");
        row.picture("map_ui2_FRAME_HIGH_PVAI_REWARD_FRAME");
        if (band.hasMedal())
            row.picture("map_ui2_FRAME_HIGH_PVAI_REWARD_RANK_NUMBER",
                        frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_PAY_RANK", band.rank)));
        else
            row.label("map_ui2_FRAME_HIGH_PVAI_REWARD_RANK_NUMBER", band.text(), {30, {255, 84, 0}, Align::centre});

        for (int place = 1; place <= kItemsInARow && place <= std::ssize(band.items); ++place) {
            const ItemPair item = band.items[place - 1];
            row.picture(numbered("map_ui2_FRAME_HIGH_PVAI_REWARD_ICON_", place));
            showCount(row.item(numbered("reward", place), numbered("map_ui2_FRAME_HIGH_PVAI_REWARD_FRAME_", place),
                               item, {}, {.touchPriority = -136}),
                      amountText(item.count));
        }
    }
};

const ScreenStyle PeakArenaReward::style{.tag = UITagTable::PeakArenaReward,
                                         .file = "PeakArenaReward",
                                         .layout = "PeakArenaReward",
                                         .closesOn = ClosesOn::layerCloseAndDisconnect};
}  // namespace

void openPeakArenaReward() { openScreen<PeakArenaReward>(); }
