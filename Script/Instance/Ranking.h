// Queries of the server's rankings. All rankings share these messages, so each handler picks out its own replies by the
// codes and leaves every reply to the handlers behind it.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Script/GameConfig/Cells.h"
#include "host/services/UserInfo.h"
#include "runtime/protobuf/Message.h"

class Row;
class Sprite;

inline constexpr int BEST_FIGHTER_RANK_NAME = 1, COIN_BOSS_RANK_NAME = 6, PEAK_ARENA_RANK_NAME = 7;
inline constexpr int RANK_TYPE_TODAY = 2, RANK_TYPE_WEEK = 3;

namespace Ranking {
// Ranks count from 1, and a range includes both its ends.
void askForRows(int rankName, int rankType, int rankStart, int rankEnd);
void askForOwnPlacings(int rankName);
void askForCount(int rankName, int rankType);
void askForRewards(int rankName, int rankType, int rankStart, int rankSize);

struct Player {
    PlayerId id;
    std::string name;
    int64_t rank = 0, score = 0;
};

struct Placing {
    int64_t rank = 0, score = 0;
};

struct RewardBand {
    int64_t rank = 0, rankEnd = 0;  // an end below the first rank: the band has none
    std::vector<ItemPair> items;
};

PlayerId idIn(const Message& row);  // of a ranked player
bool isAbout(const Message& reply, int rankName, int rankType);
bool isAboutHero(const Message& placings, int rankName);
std::vector<Player> playersOf(const Message& rows);  // by rank
std::optional<Placing> placingOf(const Message& placings, int rankType);
std::vector<RewardBand> bandsOf(const Message& rewards);  // by their first rank

inline constexpr int kMedals = 3;
inline bool hasMedal(int64_t rank) { return rank >= 1 && rank <= kMedals; }
Sprite* medal(int64_t rank);
Sprite* ownRowMark();
void showRanksOf(const RewardBand& band, const Row& row, const std::string& place);  // a medal, "4", "4-10" or "11+"
}  // namespace Ranking
