/*
 * Shows the damage ranking from a board that is kept apart from the overlay. A notice updates the
 * board first and then redraws the overlay if one is open; a new overlay draws the board at once,
 * and closing it clears the board. The opener sets the battle flag before it shows the tag,
 * because the screen takes the flag while it is being constructed and picks its layout by it.
 */
#include "Script/Instance/WorldBoss/WorldBossDamageLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/WorldBoss/WorldBossRanking.h"

namespace {
struct Board {
    std::vector<WorldBossRanking> rows;  // in the server's order
    WorldBossRanking own;
};
RunState<Board> board;  // what comes while the overlay is closed waits for the next one

bool onHurtRank(const Message& notice);

Preset<bool> opensInBattle;

class WorldBossDamageLayer : public Screen {
public:
    static const ScreenStyle style;

    // Writes all six rows each time. With three rows on the board, positions 4 and 5 become blank,
    // so no old names remain.
    void refresh() {
        constexpr int kPositions = 5;
        for (int position = 1; position <= kPositions; ++position)
            showRow(std::to_string(position),
                    position <= std::ssize(board->rows) ? &board->rows[position - 1] : nullptr);
        showRow("My", board->own.isRanked() ? &board->own : nullptr);
    }

private:
    void InitLayer() override {
        const char* name = inBattle_ ? "WorldBossDamageUI" : "WorldBossDamageUI2";
        loadLayout(name, name);
        refresh();
        addMsgCallBack("CSWBRTHurtRankRsp", onHurtRank);
    }

    void onClosed(CloseWay) override { *board = {}; }

    void showRow(const std::string& position, const WorldBossRanking* row) {
        label("damageName" + position).setString(row ? row->nameText() : "");
        label("damageNum" + position).setString(row ? row->damageText() : "");
    }

    const bool inBattle_ = opensInBattle.take();
};

const ScreenStyle WorldBossDamageLayer::style{.tag = UITagTable::WorldBossDamageLayer, .closesOn = ClosesOn::nothing};

bool onHurtRank(const Message& notice) {
    const MessageList ranking = notice.messages("ranking");
    // A notice without a ranking leaves the former rows standing, but the player's own place is
    // replaced in either case.
    if (!ranking.empty()) board->rows.clear();
    for (const Message& row : ranking) board->rows.push_back(WorldBossRanking::of(row));
    board->own = WorldBossRanking::of(notice.message("self_ranking"));
    if (auto overlay = findScreen<WorldBossDamageLayer>()) overlay->refresh();
    return true;
}

const Route route{UITagTable::WorldBossDamageLayer, [] { openScreen<WorldBossDamageLayer>(); }};
}  // namespace

void showWorldBossDamageLayer(bool inBattle) {
    opensInBattle.set(inBattle);
    showUILayerByTag(UITagTable::WorldBossDamageLayer, true);
}
