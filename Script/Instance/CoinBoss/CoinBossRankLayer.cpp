/*
 * Shows the weekly ranking of the gold boss, its rewards and the hero's own place, and lets the
 * hero enter the battle. Opening it sends three requests, and each reply replaces its part of the
 * shared store and redraws what depends on it. Only the damage ladder is drawn while the screen is
 * built; the other lists wait for their replies. The enter button checks the entries left, closes
 * the screen and asks for the battle.
 */
#include "Script/Instance/CoinBoss/CoinBossRankLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Friend/OtherPlayerEquipLayer.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/Instance/CoinBoss/CoinBossMgr.h"
#include "Script/Instance/CoinBoss/CoinBossRankRows.h"
#include "host/services/ScreenStack.h"
#include "host/services/UserData.h"

namespace {
// Comes whole from one reply, so the name, the entries left and the placing belong together.
struct SelfRankData {
    std::string name;
    int64_t remainCount = 0;                  // entries left today
    std::optional<Ranking::Placing> placing;  // none while the hero is unranked
};

struct Ranks {
    std::vector<Ranking::RewardBand> rankRewardList;
    std::vector<Ranking::Player> rankPlayerList;
    SelfRankData selfRankData;
};
RunState<Ranks> ranks;  // outlive the screen, and a logout; each reply replaces its part

class CoinBossRankLayer : public Screen {
public:
    static const ScreenStyle style;

    // Rebuilds the list from nothing, so a second reply adds no double rows. It needs both the
    // players and the hero's placing, which come in separate replies, and so either of them calls
    // it.
    void RefreshCoinBossRankList() {
        const auto& own = ranks->selfRankData.placing;
        UIScrollList& rows = list("rankScrollList");
        rows.clearChildrens();
        // The place counts the rows from 1 in the order of the reply; the player's rank is a
        // separate number from the server.
        int place = 0;
        for (const Ranking::Player& player : ranks->rankPlayerList) {
            const Row row = addCoinBossPlayerRow(rows, ++place, player);
            // Own row by rank, as the hero's placing has no id to compare. Without a placing every
            // row gets the detail button. The handler copies the player's id because the next
            // reply replaces the list it comes from.
            if (own && own->rank == player.rank)
                markAsOwn(row);
            else
                onTap(addDetailButton(row), row.ifInView([id = player.id] { openOtherPlayerEquipLayer(id); }));
        }
    }

    void RefreshRankRewardDetailLayer() {
        UIScrollList& rows = list("rewardDetailScrollList");
        rows.clearChildrens();
        for (const Ranking::RewardBand& band : ranks->rankRewardList) addRankRewardRow(rows, band);
    }

    void RefreshSelfRankInfo() {
        const SelfRankData& self = ranks->selfRankData;
        // The lines below read the placing, so with none the labels keep the text they have.
        if (!self.placing) return;
        label("selfRankNum").setString(std::to_string(self.placing->rank));
        // The score holds more than damage: 1234507 shows as 12345.
        label("selfHurtNum").setString(std::to_string(hurtInScore(self.placing->score)));
        label("remainText").setString(localized("M_HEROTREASURE_REMAINTIME") + std::to_string(self.remainCount));
        constexpr int kNameTag = 1;
        constexpr Color3 kVipColor{255, 164, 4}, kNameColor{56, 221, 7};
        putAtCentre(nodeOf("selfNameText"), vipAndName(UserData::GetVipLevel(), kVipColor, self.name, kNameColor), 0,
                    kNameTag);
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("enterBtn", [this] { enter(); });
        onTap("rankRewardBtn", [this] { setVisible("rewardDetailLayer", true); });
        onTap("hideBtn", [this] { setVisible("rewardDetailLayer", false); });
        // The reward bands lie in a panel of this same screen. It starts hidden, and its rows can
        // be filled while it is.
        setVisible("rewardDetailLayer", false);
        // The ladder does not depend on a reply, so it is drawn once and never refreshed.
        for (Table::Row step : damageLadder()) addDamageLadderRow(list("rewardScrollList"), step);
    }

    void enter() {
        // The count is 0 until the first reply about the hero, so a press before that is also
        // refused. The screen stays open then.
        if (ranks->selfRankData.remainCount <= 0) return tell("M_ERROR_NUMBER_LACK");
        // Nothing of the screen may be used after this; the call below is a free function and
        // needs none of it.
        destroy();
        OnPressEnterCoinBossInstance();
    }
};

const ScreenStyle CoinBossRankLayer::style{.tag = UITagTable::CoinBossRankLayer,
                                           .file = "CoinBossRankUI",
                                           .layout = "CoinBossRankLayer",
                                           .zOrder = 10,
                                           .onStack = true,
                                           .hidesChat = true,
                                           .showsChatAfter = kByAnyWay};

const Route route{UITagTable::CoinBossRankLayer, [] { openScreen<CoinBossRankLayer>(); }};

void onRewards(const Message& reply) {
    // The same kind of reply serves other rankings and periods, so those must be left out before
    // the store is touched.
    if (!Ranking::isAbout(reply, COIN_BOSS_RANK_NAME, RANK_TYPE_WEEK)) return;
    ranks->rankRewardList = Ranking::bandsOf(reply);
    if (auto screen = findScreen<CoinBossRankLayer>()) screen->RefreshRankRewardDetailLayer();
}

void onPlayers(const Message& reply) {
    if (!Ranking::isAbout(reply, COIN_BOSS_RANK_NAME, RANK_TYPE_WEEK)) return;
    ranks->rankPlayerList = Ranking::playersOf(reply);
    if (auto screen = findScreen<CoinBossRankLayer>()) screen->RefreshCoinBossRankList();
}

void onOwnPlacing(const Message& reply) {
    if (!Ranking::isAboutHero(reply, COIN_BOSS_RANK_NAME)) return;
    // Replaces the whole entry: if the reply has no placing, an older one is dropped too.
    ranks->selfRankData = {reply.text("name"), reply.number("wb_daily_times"),
                           Ranking::placingOf(reply, RANK_TYPE_WEEK)};
    if (auto screen = findScreen<CoinBossRankLayer>()) {
        screen->RefreshSelfRankInfo();
        // Which row is the hero's may have changed with the placing, so the list is rebuilt as
        // well.
        screen->RefreshCoinBossRankList();
    }
}
}  // namespace

// Opens the screen first, then asks for the rewards of ranks 1 to 10, the players of ranks 1 to 30
// and the hero's own placing.
void OpenCoinBossRankLayer() {
    constexpr int kRewardedRanks = 10, kListedRanks = 30;
    showUILayerByTag(UITagTable::CoinBossRankLayer, true);
    Ranking::askForRewards(COIN_BOSS_RANK_NAME, RANK_TYPE_WEEK, 1, kRewardedRanks);
    Ranking::askForRows(COIN_BOSS_RANK_NAME, RANK_TYPE_WEEK, 1, kListedRanks);
    Ranking::askForOwnPlacings(COIN_BOSS_RANK_NAME);
    // One waiting layer for each of the three requests above, by the name of its message.
    for (auto* request : {"CSRankRewardListReq", "CSQueryRankReq", "CSQueryPlayerRankInfoReq"})
        PushOneWaitingLayer(request);
    addMsgCallBack("CSRankRewardListRsp", onRewards);
    addMsgCallBack("CSQueryRankRsp", onPlayers);
    addMsgCallBack("CSQueryPlayerRankInfoRsp", onOwnPlacing);
    listenToCoinBossBattle();
}
