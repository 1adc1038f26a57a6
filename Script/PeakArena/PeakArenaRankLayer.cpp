/*
 * Runs the hub of the peak arena: the defending troops, the fights left, the ranking with its
 * challenge buttons, and the ways to the shop, the rewards and the defence editor. The list reply
 * sets the player's rank first, then the players, the defence and the rows, as the rows depend on
 * the rank. A challenge asks for the opponent's troops, keeps them in EnemyTroopInfo, and opens
 * the preparation when the attackers arrive in a second reply. The hub then closes, while
 * DefenceInfo and EnemyTroopInfo stay.
 */
#include "Script/PeakArena/PeakArenaRankLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/Friend/OtherPlayerEquipLayer.h"
#include "Script/GameConfig/ItemConfigTab.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/Instance/Ranking.h"
#include "Script/PeakArena/ChallengeList.h"
#include "Script/PeakArena/PeakArenaDefenceCamp.h"
#include "Script/PeakArena/PeakArenaFightPrepare.h"
#include "Script/PeakArena/PeakArenaMall.h"
#include "Script/PeakArena/PeakArenaMgr.h"
#include "Script/PeakArena/PeakArenaReward.h"
#include "host/services/CallNativeFuncManager.h"

namespace {
constexpr int kHostElementChart = 103;
constexpr float kDefenderScale = 0.8f;

// Both outlive the screen, and a logout.
RunState<std::optional<TroopInfo>> DefenceInfo;
// Holds the opponent's troops between the two replies to a challenge.
RunState<TroopInfo> EnemyTroopInfo;

class PeakArenaRankLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit PeakArenaRankLayer(std::optional<Point> listOffset) : oldoffset_(listOffset) {}

    // Unlike other screens, the current hub outlasts a lost connection, and only that closing is answered with 1.
    int onHostEvent(int event) {
        // Done before the test for the current layer, because the hub in front is the one whose
        // count the player sees.
        if (event == GM_UPDATE_TOP_PVAI_FIGHT_TIMES) RefreshFightTimes();
        if (layer() == G_CurLayerInstance()) return 0;
        // After this the method reads just its parameter, since the screen has been destroyed. The
        // next line then answers 0 for this event.
        if (event == GM_LUA_LAYER_CLOSE) destroy(kByBroadcast);
        if (event != GM_NETWORK_DISCONNCT) return 0;
        destroy(kByDisconnect);
        return 1;
    }

private:
    void InitLayer() override {
        showTexts();
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onTap("BUTTON_RULE", [] { showHelp("PeakArenaLayer"); });
        onTap("BUTTON_ELEMENT", [] { CallNativeFuncManager::Get()->AddIndexLayerToMainScene(kHostElementChart); });
        // The record is read at the tap, so the editor starts from the latest one, or from none if
        // the server hasn't sent any.
        onTap("BUTTON_ADJUST", [] { openPeakArenaDefenceCamp(*DefenceInfo); });
        onTap("BUTTON_MALL", openPeakArenaMall);
        onTap("BUTTON_REWARD", openPeakArenaReward);
        RefreshFightTimes();
        initTroopIcons();

        sendAndWait("CSTopPVAIListReq");
        onMessage("CSTopPVAIListRsp", [this](const Message& reply) { onPeakListCallBack(reply); });
        onMessage("CSTopPVAISetDefRsp", [this](const Message& reply) { setDefenceCamp(reply); });
        onMessage("CSTopPVAIInfoRsp", [](const Message& reply) {
            // With another number in res the troops stored before are left as they are.
            if (reply.number("res") == 0) *EnemyTroopInfo = readTroopInfo(reply.messages("fairys"));
        });
        onMessage("CSTopPVAIGroupRsp", [this](const Message& reply) { onFightAutoInfoCallBack(reply); });
        // Done here so that the results of a match find their handler after this hub has closed.
        PeakArenaMgr::Init();
    }

    void showTexts() {
        showCaptions(*this, {{"titlelabel", "M_HIGH_PVAI"},
                             {"rule_text", "M_HIGH_PVAI_RULE"},
                             {"element_text", "M_KING_EXPLANATION1"},
                             {"myrank_text", "M_PVAI_RANKNOW"},
                             {"defence_text", "M_HIGH_PVAI_DEFEND"},
                             {"troop1_text", "M_HIGH_PVAI_1"},
                             {"troop2_text", "M_HIGH_PVAI_2"},
                             {"troop3_text", "M_HIGH_PVAI_3"},
                             {"adjust_text", "M_DEFEND_ADJUST"},
                             {"mall_text", "M_HIGH_PVAI_SHOP"},
                             {"reward_text", "M_PVAI_REWARD"},
                             {"roleLabel", "M_NAME"},
                             {"guildLabel", "M_GUILD"},
                             {"rankLabel", "M_PVAI_RANK2"}});
    }

    void RefreshFightTimes() {
        // While the number of fights isn't known, the label is left as it is.
        if (const auto left = peakFightsLeft())
            label("fightTimesLabel")
                .setString(localized("M_PVAI_LASTTIME") + fillText("%d/%d", {*left, kPeakFightsADay}));
    }

    Button& defender(int troop, int slot) { return button(fillText("troop%d_icon%d", {troop + 1, slot + 1})); }

    void initTroopIcons() {
        for (int troop = 0; troop < kTroops; ++troop)
            for (int slot = 0; slot < kTroopSlots; ++slot) {
                defender(troop, slot)
                    .setImages(scaled(frameOf(KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_TROOP_ICON"), kDefenderScale),
                               scaled(frameOf(KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_TROOP_ICON_ON"), kDefenderScale));
                onTap(defender(troop, slot), [troop, slot] {
                    // Read at the tap, so one handler serves for later records too. With no
                    // record, an empty troop stands in, its id is 0, and nothing opens.
                    const TroopMember member = DefenceInfo->value_or(TroopInfo{})[troop][slot];
                    if (member.fairy_id != 0) openFairyInfoLayer({.fairyPos = member.pos});
                });
            }
    }

    void setDefenceCamp(const Message& reply) {
        // The new record replaces the old one before the icons are drawn, so the editor and the
        // taps on the icons use the same troops as the display.
        const TroopInfo& defence = DefenceInfo->emplace(readTroopInfo(reply.messages("fairys")));
        for (int troop = 0; troop < kTroops; ++troop)
            for (int slot = 0; slot < kTroopSlots; ++slot) {
                const int fairyId = defence[troop][slot].fairy_id;
                Sprite* icon = fairyIcon(fairyId);
                // An empty slot passes on a null icon, which clears the button. An id that isn't 0
                // but has no icon leaves the button as it was.
                if (icon || fairyId == 0) defender(troop, slot).setIconSprite(scaled(icon, kDefenderScale));
            }
    }

    void onPeakListCallBack(const Message& reply) {
        // The rank has to be set before the rows are built: addRow compares with it to find the
        // player's own row and to choose between viewing and challenging.
        roleRank_ = toInt(reply.number("rank"));
        label("myrank_text").setString(localized("M_PVAI_RANKNOW") + std::to_string(roleRank_));
        RankInfo_ = readRankInfo(reply);
        setDefenceCamp(reply);
        setChallengeList();
        // Comes last, because setChallengeList clears the list and may scroll it to the player's
        // row; a position handed in at opening takes precedence over that.
        if (oldoffset_) challengeList().setStartOffset(*oldoffset_);
    }

    UIScrollList& challengeList() { return list("CHALLENGE_LIST"); }

    void setChallengeList() {
        constexpr int kRanksInFirstView = 5;
        // The list reply can come more than once, and the old rows would otherwise stay above the
        // new.
        challengeList().clearChildrens();
        std::optional<Row> ownRow;
        for (const RankedPlayer& player : RankInfo_) {
            const Row row = addRow(player);
            if (player.rank == roleRank_) ownRow = row;
        }
        // Up to rank 5 the player's row is in view without scrolling.
        if (roleRank_ <= kRanksInFirstView) return;
        // The player's rank may lie outside the ranks that the server listed; then there is no row
        // to go to, and the list shows its beginning. If there is one, RankInfo_ isn't empty and
        // back() is valid.
        if (ownRow)
            scrollTo(*ownRow->node()->getParent(), RankInfo_.back().rank == roleRank_);
        else
            challengeList().scrollToStart();
    }

    void scrollTo(const Node& item, bool isLast) {
        const float y = item.getPosition().y, height = item.getContentSize().height;
        // For a row at y = -500 with height 100 the offset is 500 - 50 = 450. If it is the last,
        // the line below sets 500 - 150 = 350 instead, one row height less.
        challengeList().setStartOffset({0, -y - height / 2});
        if (isLast) challengeList().setContentOffset({0, -y - 3 * height / 2});
    }

    // The player's own row is green and has a mark where the others have a button, so players
    // can't challenge themselves.
    Row addRow(const RankedPlayer& player) {
        const bool isOwn = player.rank == roleRank_;
        const TextStyle text{.size = 24, .color = isOwn ? kGreen : Color3{254, 207, 145}, .align = Align::centre};
        const std::string head(getCharacterField(player.type, "bagHeadPic").value_or(""));
        const Row row(challengeList(), KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_CHALLENGE_FRAME");
        row.picture("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_FRAME");
        row.picture("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_ICON", frameIfAny(KICON_BIN, head));
        row.label("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_NAME", player.name, text);
        row.label("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_GUILD", player.gname.empty() ? "--" : player.gname, text);
        row.label("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_RANK", std::to_string(player.rank), text);
        if (isOwn)
            row.picture("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_MYICON", Ranking::ownRowMark());
        else
            addButton(row, player);
        return row;
    }

    void addButton(const Row& row, const RankedPlayer& player) {
        const bool viewOnly = isViewOnly(player.rank, roleRank_);
        Button& action =
            row.button("challengeBtn", "map_ui2_FRAME_HIGH_PVAI_CHALLENGE_BUTTON",
                       {"map_ui2_FRAME_HIGH_PVAI_CHALLENGE_BUTTON", "map_ui2_FRAME_HIGH_PVAI_CHALLENGE_BUTTON_ON"});
        row.label("map_ui2_FRAME_HIGH_PVAI_CHALLENGE_BUTTON_TEXT", localized(viewOnly ? "M_FIND" : "M_PVAI_CHALLENGE"),
                  {.size = 24, .align = Align::centre});
        // The player is captured by value, because a new list reply replaces RankInfo_ and a
        // reference into it would dangle.
        onTap(action, row.ifInView([this, player, viewOnly] { viewOnly ? view(player) : challenge(player); }));
    }

    void view(const RankedPlayer& player) {
        // The scroll position goes along with the id. A player without an id can't be viewed.
        if (player.id) openOtherPlayerEquipLayer(*player.id, challengeList().getContentOffset());
    }

    void challenge(const RankedPlayer& player) {
        // An unknown number of fights doesn't equal 0, so the challenge goes ahead.
        if (peakFightsLeft() == 0) return tell("M_ERROR_NUMBER_LACK");
        // The rank is noted, not the place in the list, so the player is looked up afresh when the
        // second reply comes.
        challengedRank_ = player.rank;
        if (player.id) sendAndWait("CSTopPVAIInfoReq", fieldsOf(*player.id, kShortId));
    }

    // The second of the two replies to a challenge.
    void onFightAutoInfoCallBack(const Message& reply) {
        // The attackers are stored even if no challenge is pending, and before the preparation
        // opens, since that screen draws them from PeakArenaMgr.
        takePositions(PeakArenaMgr::Get().OwntroopFairyTable, reply.messages("fairys"));
        if (!challengedRank_) return;
        const auto enemy = std::ranges::find(RankInfo_, *challengedRank_, &RankedPlayer::rank);
        // The list may have been renewed since the challenge, and the rank may no longer be in it.
        if (enemy == RankInfo_.end() || !enemy->id) return;
        // The opponent is put together as a new object, so it doesn't depend on RankInfo_, which
        // goes with the hub.
        openPeakArenaFightPrepare({*enemy->id, enemy->name, *EnemyTroopInfo});
        destroy();
    }

    const std::optional<Point> oldoffset_;
    std::vector<RankedPlayer> RankInfo_;
    // Is 0 until the first list reply.
    int roleRank_ = 0;
    // Empty until the player challenges someone.
    std::optional<int> challengedRank_;
};

// No event closes it by itself, since onHostEvent decides that from the event and from whether the
// hub is in front.
const ScreenStyle PeakArenaRankLayer::style{.tag = UITagTable::PeakArenaRankLayer,
                                            .file = "PeakArenaRankLayer",
                                            .layout = "PeakArenaRank",
                                            .onStack = true,
                                            .closesOn = ClosesOn::nothing};

const Route route{UITagTable::PeakArenaRankLayer, [] { openScreen<PeakArenaRankLayer>(std::nullopt); }};
}  // namespace

// Closes a hub that is still open, so there aren't two, and the new one asks for a fresh list.
void openPeakArenaRankLayer(std::optional<Point> listOffset) {
    closeScreen<PeakArenaRankLayer>();
    openScreen<PeakArenaRankLayer>(listOffset);
}

MODULE_WITH(kRouterModule, "Script/PeakArena/PeakArenaRankLayer") {
    observe(module, [](int event) {
        // The hub is looked up for each event, as it may have closed since the last one. Without a
        // hub the answer is 0.
        const auto hub = findScreen<PeakArenaRankLayer>();
        return hub ? hub->onHostEvent(event) : 0;
    });
}
