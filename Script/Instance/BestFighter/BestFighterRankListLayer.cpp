/*
 * Keeps the day and week rankings of the arena in one shared store, and draws them five rows to a
 * page. The button asks for the hero's placings and the number of ranked players, then opens the
 * list, which asks for the first rows of both periods. Each reply is written to the store first
 * and drawn only if the list is open, so one that comes before the opening is still used. Turning
 * to a page whose rows are not held asks for them, and their reply draws the page.
 */
#include "Script/Instance/BestFighter/BestFighterRankListLayer.h"

#include <algorithm>
#include <map>

#include "Script/Chat/ChatPlayerOption.h"
#include "Script/Common/HeroPictures.h"
#include "Script/Common/Kit.h"
#include "Script/Instance/Ranking.h"
#include "host/services/UserData.h"

namespace {
// One request covers the page shown and the one after it, so going forward needs a new one on
// every second page. The limit of 100 ranks makes 20 pages.
constexpr int kPageSize = 5, kRowsARequest = 2 * kPageSize, kMostRanks = 100;
constexpr int kPeriods[] = {RANK_TYPE_TODAY, RANK_TYPE_WEEK};

struct Period {
    std::map<int64_t, Ranking::Player> rows;  // by rank
    int count = 0;                            // of the ranked players
    std::optional<Ranking::Placing> hero;

    // Rounds up: 11 players give (11 + 4) / 5 = 3 pages. With no players it gives 0, which callers
    // must allow for.
    int pages() const { return (count + kPageSize - 1) / kPageSize; }
};

struct Ranks {
    Period today, week;
    int64_t todayMaxWin = 0, todayTotalCoin = 0;

    // Whatever is not the day counts as the week, so check the rank type before calling this.
    Period& of(int rankType) { return rankType == RANK_TYPE_TODAY ? today : week; }
};
RunState<Ranks> ranks;  // emptied when the list closes; replies that come later are there at the next opening

// Both ends are included: from rank 11 it asks for 11 to 20.
void askForRowsFrom(int rank, int rankType) {
    Ranking::askForRows(BEST_FIGHTER_RANK_NAME, rankType, rank, rank + kRowsARequest - 1);
}

// Declared ahead because the screen registers it, while its body needs the whole class.
void onRows(const Message& reply);

class BestFighterRankListLayer : public Screen {
public:
    static const ScreenStyle style;

    // Waits until the placings of both periods are known, as both are read below. Until then the
    // labels keep the text they have.
    void RefreshHeroInfo() {
        const auto &today = ranks->today.hero, &week = ranks->week.hero;
        if (!today || !week) return;
        label("todayPointNum").setString(std::to_string(today->score));
        label("todayRankNum").setString(std::to_string(today->rank));
        label("weekPointNum").setString(std::to_string(week->score));
        label("weekRankNum").setString(std::to_string(week->rank));
        label("winTimesNum").setString(std::to_string(ranks->todayMaxWin));
        label("todayCoinNum").setString(amountText(ranks->todayTotalCoin));
    }

    void RefreshRankInfo() {
        for (int slot = 1; slot <= kPageSize; ++slot) showSlot(slot);
        // An empty ranking has 0 pages but is shown as 1/1.
        label("bottomSheetText").setString(fillText("%d/%d", {curPage_, std::max(period().pages(), 1)}));
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        // Each tab is a pair of buttons, of which select() leaves one visible. Both do the same on
        // a tap.
        for (auto* tab : {"todayNormalBtn", "todayClickedBtn"}) onTap(tab, [this] { select(RANK_TYPE_TODAY); });
        for (auto* tab : {"weekNormalBtn", "weekClickedBtn"}) onTap(tab, [this] { select(RANK_TYPE_WEEK); });
        onTap("preBtn", [this] { turnBack(); });
        onTap("nextBtn", [this] { turnOn(); });
        for (int slot = 1; slot <= kPageSize; ++slot) {
            onTap(numbered("viewBtn", slot), [this, slot] { view(slot); });
            picture(numbered("iconSelfMark", slot)).setSprite(Ranking::ownRowMark());
        }
        for (int slot = 1; slot <= Ranking::kMedals; ++slot)
            picture(numbered("iconPlayerRank", slot)).setSprite(Ranking::medal(slot));
        if (has("playerPic")) picture("playerPic").setSprite(classPortrait(UserData::GetUserType()));
        label("myNameText").setString(UserData::getUserName());

        // Draws what the store already holds; the rows asked for below are drawn by onRows when
        // they come.
        select(RANK_TYPE_TODAY);
        RefreshHeroInfo();
        for (int rankType : kPeriods) askForRowsFrom(1, rankType);
        addMsgCallBack("CSQueryRankRsp", onRows);
    }

    void onClosed(CloseWay) override { *ranks = {}; }

    const Period& period() const { return ranks->of(rankType_); }
    // Page 3, slot 2 gives (3 - 1) * 5 + 2 = rank 12.
    int rankIn(int slot) const { return (curPage_ - 1) * kPageSize + slot; }

    // Null when the row of that rank is not held, either because it has not come yet or because
    // the ranking ends before it.
    const Ranking::Player* playerIn(int slot) const {
        const auto row = period().rows.find(rankIn(slot));
        return row == period().rows.end() ? nullptr : &row->second;
    }

    void showSlot(int slot) {
        const auto named = [slot](const char* control) { return numbered(control, slot); };
        const Ranking::Player* player = playerIn(slot);
        // The hero's own row is known by its name, not by an id. It gets the mark in place of the
        // view button.
        const bool isHero = player && player->name == UserData::getUserName();
        const bool hasMedal = rankIn(slot) <= Ranking::kMedals;
        setVisible({named("framePlayer"), named("playerName"), named("playerPoint")}, player);
        // The slots below the medals have a picture of the layout there, beside their number.
        setVisible(named("iconPlayerRank"), player && (hasMedal || slot > Ranking::kMedals));
        setVisible(named("playerRank"), player && !hasMedal);
        setVisible(named("iconSelfMark"), isHero);
        setVisible({named("viewBtn"), named("viewText")}, player && !isHero);
        // An empty slot keeps its old texts, but the calls above have hidden them.
        if (!player) return;
        label(named("playerRank")).setString(std::to_string(player->rank));
        label(named("playerName")).setString(player->name);
        label(named("playerPoint")).setString(std::to_string(player->score));
    }

    // The page goes back to 1 before the redraw, since the other period may have fewer pages.
    void select(int rankType) {
        setVisible({"todayClickedBtn", "weekNormalBtn"}, rankType == RANK_TYPE_TODAY);
        setVisible({"todayNormalBtn", "weekClickedBtn"}, rankType == RANK_TYPE_WEEK);
        rankType_ = rankType;
        curPage_ = 1;
        RefreshRankInfo();
    }

    void turnBack() {
        if (curPage_ == 1) return;
        --curPage_;
        RefreshRankInfo();
    }

    void turnOn() {
        // With no count yet, pages() is 0 and the list stays on page 1.
        if (curPage_ >= period().pages()) return;
        ++curPage_;
        // The first slot stands for the whole page. If its row is missing, the page number has
        // already moved on but nothing is redrawn until onRows runs. From page 2 to 3 that asks
        // for ranks 11 to 20.
        if (playerIn(1))
            RefreshRankInfo();
        else
            askForRowsFrom(rankIn(1), rankType_);
    }

    // The slot may still show the former page while the rows of this one are on their way.
    void view(int slot) const {
        if (const Ranking::Player* player = playerIn(slot)) openChatPlayerOption(player->id, player->name);
    }

    int rankType_ = RANK_TYPE_TODAY;
    int curPage_ = 1;
};

const ScreenStyle BestFighterRankListLayer::style{.tag = UITagTable::BestFighterRankListLayer,
                                                  .file = "BestFighterRankListUI",
                                                  .layout = "BestFighterRankListUI",
                                                  .onStack = true,
                                                  .hidesChat = true,
                                                  .showsChatAfter = kByAnyWay};

const Route route{UITagTable::BestFighterRankListLayer, [] { openScreen<BestFighterRankListLayer>(); }};

// Null for a reply about another ranking, which the handlers then ignore.
Period* periodOf(const Message& reply) {
    for (int rankType : kPeriods)
        if (Ranking::isAbout(reply, BEST_FIGHTER_RANK_NAME, rankType)) return &ranks->of(rankType);
    return nullptr;
}

void onOwnPlacings(const Message& reply) {
    if (!Ranking::isAboutHero(reply, BEST_FIGHTER_RANK_NAME)) return;
    // A period without a placing in the reply keeps the one it had.
    for (int rankType : kPeriods)
        if (const auto placing = Ranking::placingOf(reply, rankType)) ranks->of(rankType).hero = placing;
    ranks->todayMaxWin = reply.number("pvp2_daily_max_cwin_num");
    ranks->todayTotalCoin = reply.number("pvp2_daily_accu_coin");
    if (auto list = findScreen<BestFighterRankListLayer>()) list->RefreshHeroInfo();
}

// Draws nothing: the rows follow.
void onCount(const Message& reply) {
    // The count is held to 0 to 100, so a reply of 250 gives 20 pages.
    if (Period* period = periodOf(reply)) period->count = std::clamp(toInt(reply.number("rank_count")), 0, kMostRanks);
}

void onRows(const Message& reply) {
    Period* period = periodOf(reply);
    if (!period) return;
    // Rows are stored under their rank, so a rank that comes twice replaces its row instead of
    // adding one.
    for (const Ranking::Player& player : Ranking::playersOf(reply)) period->rows[player.rank] = player;
    if (auto list = findScreen<BestFighterRankListLayer>()) list->RefreshRankInfo();
}
}  // namespace

void OnPressBestFighterRankListBtn() {
    Ranking::askForOwnPlacings(BEST_FIGHTER_RANK_NAME);
    for (int rankType : kPeriods) Ranking::askForCount(BEST_FIGHTER_RANK_NAME, rankType);
    addMsgCallBack("CSQueryPlayerRankInfoRsp", onOwnPlacings);
    addMsgCallBack("CSQueryRankCountRsp", onCount);
    showUILayerByTag(UITagTable::BestFighterRankListLayer, true);
}
