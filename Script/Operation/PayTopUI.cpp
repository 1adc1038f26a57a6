/*
 * Asks for the recharge ranking of an activity, keeps the replies, and shows them in a screen of
 * ranked rows. The shared ranking state links the parts: the request notes the activity, the two
 * reply handlers fill in the player's own rank and the table, and the screen reads both once when
 * it is built. Only the reply with the table opens the screen, and the activity centre is hidden
 * while it is open.
 */
#include "Script/Operation/PayTopUI.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/Ranking.h"
#include "Script/Operation/ActivityCentre.h"
#include "Script/Operation/operationUI.h"

namespace {
constexpr int kRechargeRankType = 1, kRanksAsked = 50;

struct PayRanking {
    struct Entry {
        std::string player_name;
        int64_t pay_count = 0;
    };
    std::optional<int> Rank_active_id;
    std::map<int64_t, Entry> PayRank_data;  // by rank
    int64_t player_rank = 0;                // 0: not ranked
};
RunState<PayRanking> ranking;  // outlasts the screen and a logout

bool isForAnother(const Message& reply) {
    // A reply that names no ranking is taken as ours. One that names any is refused while nothing
    // has been asked for, since an empty optional equals no number.
    return reply.has("rank_name") && ranking->Rank_active_id != reply.number("rank_name");
}

bool hasEnded() {
    constexpr int kEnded = 5;
    const Activity* activity = findActivity(ranking->Rank_active_id.value_or(0));
    // An activity that is not known counts as still running, so the label then speaks of the
    // latest rank.
    return activity && activity->status >= kEnded;
}

constexpr int kRowsInView = 5;

// Brings the player's row to the middle of the view, as far as the list allows.
int64_t rowsToScroll(int64_t rank, int64_t rows) {
    constexpr int kMiddleRow = 3;
    // Of 50 rows, rank 10 scrolls 7 rows, so that 8 to 12 are in view, and rank 49 scrolls 45,
    // which shows the last five. No scrolling is needed for the first three ranks or a list that
    // fits, nor is there a row to go to when the rank lies beyond the list.
    if (rank <= kMiddleRow || rows <= kRowsInView || rows < rank) return 0;
    return rank >= rows - kMiddleRow ? rows - kRowsInView : rank - kMiddleRow;
}

class PayTopUI : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        const int64_t rank = ranking->player_rank;
        onTap("closeBtn", [this] { destroy(); });
        label("yourRankLabel").setString(numbered(localized(hasEnded() ? "M_ENDING_RANK" : "M_LATEST_RANK"), rank));
        showCaptions(*this, {{"titleLabel", "M_RECHANGE_RANK"},
                             {"rankLabel", "M_RANK"},
                             {"playerNameLabel", "M_PALYER"},
                             {"payInAllLabel", "M_FILLED_DIAMOND"}});

        UIScrollList& ranks = list("rankScrollList");
        for (const auto& [place, entry] : ranking->PayRank_data) addRow(ranks, place, entry);
        const int64_t rows = std::ssize(rows_);
        // The view holds five rows: at a height of 400 each takes 80, and 7 rows make an offset of
        // 560.
        const float rowHeight = ranks.getViewSize().height / kRowsInView;
        ranks.setStartOffset({0, rowHeight * static_cast<float>(rowsToScroll(rank, rows))});
        // The rows stand in order of rank, so rank - 1 finds the player's row as long as the ranks
        // run from 1 without gaps. A player without a rank, or beyond the list, gets the first row
        // highlighted.
        if (rows > 0) highlight_.moveTo(rows_[rank >= 1 && rank <= rows ? static_cast<size_t>(rank - 1) : 0]);
    }

    void addRow(UIScrollList& ranks, int64_t rank, const PayRanking::Entry& entry) {
        constexpr Color3 kTopColors[] = {{255, 78, 0}, {255, 120, 0}, {255, 156, 0}}, kOtherColor{255, 195, 118};
        // Also guards the index into kTopColors: ranks 1 to 3 get a medal and their own colour,
        // all others a number.
        const bool hasCup = rank >= 1 && rank <= std::ssize(kTopColors);
        const TextStyle text{24, hasCup ? kTopColors[rank - 1] : kOtherColor, Align::centre};
        const Row row = Row::tappable(ranks, KUI_BIN_2, "map_ui2_FRAME_PAYRANK_FRAME_PLAYERRANK",
                                      "map_ui2_FRAME_PAYRANK_FRAME_PLAYERRANK_YOURRANK");
        if (hasCup)
            row.picture("map_ui2_FRAME_PAYRANK_TEXT_PLAYERRANK1", Ranking::medal(rank));
        else
            row.label("map_ui2_FRAME_PAYRANK_TEXT_PLAYERRANK1", std::to_string(rank), text);
        row.label("map_ui2_FRAME_PAYRANK_ICON_PLAYERNAME1", entry.player_name, text);
        row.label("map_ui2_FRAME_PAYRANK_ICON_PLAYERPAY1", std::to_string(entry.pay_count), text);
        onTap(row.self(), [this, row] { highlight_.moveTo(row); });
        rows_.push_back(row);
    }

    // Brings back the activity centre, which onRechargeRanking hides.
    void onClosed(CloseWay) override { operationUI::ShowOrNot(true); }

    std::vector<Row> rows_;
    RowHighlight highlight_;
};

const ScreenStyle PayTopUI::style{.tag = UITagTable::PayRankUI,
                                  .file = "PayRankUI",
                                  .layout = "PayRankUI",
                                  .hidesChat = true,
                                  .closesOn = ClosesOn::nothing};
}  // namespace

// The id is stored first, as the replies are matched against it. The player's own placing is asked
// for before the rows, because the rows open the screen and it reads the rank only while being
// built.
void askForRechargeRanking(int activityId) {
    ranking->Rank_active_id = activityId;
    Ranking::askForOwnPlacings(activityId);
    Ranking::askForRows(activityId, kRechargeRankType, 1, kRanksAsked);
}

bool onOwnRechargeRank(const Message& reply) {
    if (isForAnother(reply)) return false;
    // A reply without a placing of this type replaces the earlier rank with a default one, so no
    // old rank stays behind.
    ranking->player_rank = Ranking::placingOf(reply, kRechargeRankType).value_or(Ranking::Placing{}).rank;
    return true;
}

bool onRechargeRanking(const Message& reply) {
    if (isForAnother(reply)) return false;
    // Cleared first, so that ranks missing from the new reply do not linger. If a rank comes
    // twice, the later player replaces the earlier.
    ranking->PayRank_data.clear();
    for (const Ranking::Player& player : Ranking::playersOf(reply))
        ranking->PayRank_data[player.rank] = {player.name, player.score};
    if (ranking->PayRank_data.empty()) {
        ShowMessage("There are no ranked players.");
        return true;
    }
    // Closing comes before hiding the centre, as onClosed shows it again. The centre is hidden
    // only if the new screen did open.
    closeScreen<PayTopUI>();  // one that shows an earlier reply
    if (openScreen<PayTopUI>()) operationUI::ShowOrNot(false);
    return true;
}
