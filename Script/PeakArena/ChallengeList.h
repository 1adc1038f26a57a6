// The players whom the hub of the peak arena lists, and the rules of challenging them.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/services/UserInfo.h"

class Message;

struct RankedPlayer {
    std::optional<PlayerId> id;  // none when the server left a part of it out
    std::string name;
    int rank = 0;
    int type = 0;  // class
    std::string gname;
};

// Of a CSTopPVAIListRsp: by rank, with the player's own row where the server is known to leave it out.
std::vector<RankedPlayer> readRankInfo(const Message& reply);

bool isViewOnly(int rank, int ownRank);  // the best ranks can be challenged only from close by

inline constexpr int kPeakFightsADay = 5;
std::optional<int> peakFightsLeft();  // none until the server has told how many were used
