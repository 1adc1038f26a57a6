#include "Script/Instance/Ranking.h"

#include <algorithm>

#include "Script/Common/Controls.h"
#include "Script/Common/Numbers.h"
#include "Script/Common/Prices.h"
#include "Script/NetWork/MsgDispatcher.h"
#include "host/services/UserData.h"

namespace Ranking {
void askForRows(int rankName, int rankType, int rankStart, int rankEnd) {
    send_message("CSQueryRankReq",
                 {{"rank_name", rankName}, {"rank_type", rankType}, {"rank_start", rankStart}, {"rank_end", rankEnd}});
}

void askForOwnPlacings(int rankName) {
    const PlayerId hero = UserData::getUserId();
    send_message("CSQueryPlayerRankInfoReq", {{"rank_name", rankName},
                                              {"userid", hero.getID()},
                                              {"reg_time", hero.getRegTime()},
                                              {"channel_id", hero.getChannel()}});
}

void askForCount(int rankName, int rankType) {
    send_message("CSQueryRankCountReq", {{"rank_name", rankName}, {"rank_type", rankType}});
}

void askForRewards(int rankName, int rankType, int rankStart, int rankSize) {
    send_message(
        "CSRankRewardListReq",
        {{"rank_name", rankName}, {"rank_type", rankType}, {"rank_start", rankStart}, {"rank_size", rankSize}});
}

bool RewardBand::hasMedal() const { return rank == rankEnd && Ranking::hasMedal(rank); }

std::string RewardBand::text() const {
    const std::string first = std::to_string(rank);
    if (rank == rankEnd) return first;
    return rank > kMedals && rankEnd < rank ? first + "+" : numbered(first + "-", rankEnd);
}

bool isAbout(const Message& reply, int rankName, int rankType) {
    return reply.number("rank_name") == rankName && reply.number("rank_type") == rankType;
}

bool isAboutHero(const Message& placings, int rankName) {
    return placings.number("rank_name") == rankName && placings.number("userid") == UserData::getUserId().getID();
}

std::vector<Player> playersOf(const Message& rows) {
    std::vector<Player> players;
    for (const Message& row : rows.messages("rank_info"))
        players.push_back({PlayerIdMake(row.number("userid"), row.number("reg_time"), toInt(row.number("channel_id"))),
                           row.text("name"), row.number("rank"), row.number("score")});
    std::ranges::stable_sort(players, {}, &Player::rank);
    return players;
}

std::optional<Placing> placingOf(const Message& placings, int rankType) {
    std::optional<Placing> last;
    for (const Message& row : placings.messages("rank_info"))
        if (row.number("rank_type") == rankType) last = Placing{row.number("rank"), row.number("score")};
    return last;
}

std::vector<RewardBand> bandsOf(const Message& rewards) {
    std::vector<RewardBand> bands;
    for (const Message& band : rewards.messages("items"))
        bands.push_back({band.number("rank_start"), band.number("rank_end"), readItems(band.messages("items"))});
    std::ranges::stable_sort(bands, {}, &RewardBand::rank);
    return bands;
}

std::string medalFrame(int64_t rank) { return numbered("map_ui_system_icon_FRAME_ICON_PAY_RANK", rank); }
}  // namespace Ranking
