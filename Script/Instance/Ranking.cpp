/*
 * Sends the queries about rankings and turns their replies into sorted lists, placings and labels.
 * A screen asks with one of the askFor functions, picks out its own reply with isAbout or
 * isAboutHero, and then reads it with playersOf, placingOf or bandsOf. Nothing is stored here: the
 * functions work from their arguments and the hero's id, so the caller keeps what it needs.
 */
#include "Script/Instance/Ranking.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Common/playerOnTheWire.h"
#include "host/services/UserData.h"

namespace Ranking {
namespace {
// A band of 4 to 4 gives "4", 4 to 10 gives "4-10", and 11 with an end of 0 gives "11+". The plus
// needs a start beyond the medal ranks.
std::string ranksText(const RewardBand& band) {
    const std::string first = std::to_string(band.rank);
    if (band.rank == band.rankEnd) return first;
    return band.rank > kMedals && band.rankEnd < band.rank ? first + "+" : numbered(first + "-", band.rankEnd);
}
}  // namespace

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

PlayerId idIn(const Message& row) { return playerIn(row, kLongId); }

bool isAbout(const Message& reply, int rankName, int rankType) {
    return reply.number("rank_name") == rankName && reply.number("rank_type") == rankType;
}

// The query for the hero's own placings names no rank type, so none is checked here; placingOf
// picks the type out of the reply.
bool isAboutHero(const Message& placings, int rankName) {
    return placings.number("rank_name") == rankName && placings.number("userid") == UserData::getUserId().getID();
}

std::vector<Player> playersOf(const Message& rows) {
    std::vector<Player> players;
    for (const Message& row : rows.messages("rank_info"))
        players.push_back({idIn(row), row.text("name"), row.number("rank"), row.number("score")});
    // Stable, so players of equal rank stay in the order received.
    std::ranges::stable_sort(players, {}, &Player::rank);
    return players;
}

std::optional<Placing> placingOf(const Message& placings, int rankType) {
    // Stays empty without a row of this type, and the last of several wins.
    std::optional<Placing> last;
    for (const Message& row : placings.messages("rank_info"))
        if (row.number("rank_type") == rankType) last = Placing{row.number("rank"), row.number("score")};
    return last;
}

std::vector<RewardBand> bandsOf(const Message& rewards) {
    std::vector<RewardBand> bands;
    // The outer items are the bands, the inner ones the rewards of a band.
    for (const Message& band : rewards.messages("items"))
        bands.push_back({band.number("rank_start"), band.number("rank_end"), readItems(band.messages("items"))});
    std::ranges::stable_sort(bands, {}, &RewardBand::rank);
    return bands;
}

Sprite* medal(int64_t rank) { return frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_PAY_RANK", rank)); }
Sprite* ownRowMark() { return frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_MYMARK"); }

void showRanksOf(const RewardBand& band, const Row& row, const std::string& place) {
    constexpr Color3 kOrange{255, 84, 0};
    // A band such as 1 to 3 has no single medal, so it falls through to the text.
    if (band.rank == band.rankEnd && hasMedal(band.rank))
        row.picture(place, medal(band.rank));
    else
        row.label(place, ranksText(band), {30, kOrange, Align::centre});
}
}  // namespace Ranking
