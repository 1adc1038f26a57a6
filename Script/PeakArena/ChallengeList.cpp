/*
 * Turns the ranking reply of the peak arena into a list sorted by rank, adds the player's own row
 * in certain cases, and works out who is out of reach and how many fights are left.
 */
#include "Script/PeakArena/ChallengeList.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/playerOnTheWire.h"
#include "Script/Instance/Ranking.h"
#include "host/services/UserData.h"
#include "runtime/protobuf/Message.h"

namespace {
constexpr int kTopRanks = 10;

RankedPlayer readPlayer(const Message& wire) {
    std::optional<PlayerId> id;
    if (namesPlayer(wire, kLongId)) id = Ranking::idIn(wire);
    return {id, wire.text("name"), toInt(wire.number("rank")), toInt(wire.number("type")), wire.text("gname")};
}
}  // namespace

std::vector<RankedPlayer> readRankInfo(const Message& reply) {
    std::vector<RankedPlayer> players;
    for (const Message wire : reply.messages("infos")) players.push_back(readPlayer(wire));
    std::ranges::stable_sort(players, {}, &RankedPlayer::rank);

    const int ownRank = toInt(reply.number("rank"));
    const std::optional ownId = UserData::getUserId();
    const bool isListed = std::ranges::find(players, ownId, &RankedPlayer::id) != players.end();
    // An unlisted player is added at rank 11 or worse, or at rank 1 in an empty list; at rank 7
    // nothing is added.
    if (!isListed && (ownRank > kTopRanks || (ownRank == 1 && players.empty()))) {
        const UserInfo hero = UserData::GetUserInfo();
        players.insert(std::ranges::upper_bound(players, ownRank, {}, &RankedPlayer::rank),
                       {ownId, hero.szName, ownRank, hero.type, hero.guildName});
    }
    return players;
}

bool isViewOnly(int rank, int ownRank) {
    constexpr int64_t kOutOfReach = 6;  // ranks ahead
    // At own rank 12, ranks 1 to 6 are view-only; at 30 it is all ten, at 5 none.
    return rank <= std::min<int64_t>(kTopRanks, ownRank - kOutOfReach);
}

std::optional<int> peakFightsLeft() {
    const std::optional<int> used = UserData::GetUserInfo().m_pvaitopFightTimes;
    if (!used) return std::nullopt;
    return std::max(0, toInt(minus(kPeakFightsADay, *used)));
}
