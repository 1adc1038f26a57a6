// The host's requests about follower elves and their exploration.
#pragma once
#include "host/services/UserInfo.h"

class SpriteElfDataCenter {
public:
    static SpriteElfDataCenter* Get();
    // The state is 1 or 3; answered through HandleRsqStateMessageFromServer.
    void SendSetElfStateMessage(int elfId, int state) const;
    PlayerId GetHeroUserId() const;
    void EquipOneElf(int elfId) const;  // the elf follows the hero's figure
};

class ElfExploreManger {
public:
    static constexpr int kPaidRefresh = 2;  // the kind of that request, and of the map that answers it

    static ElfExploreManger* Get();
    void SendExploreReq(int kind) const;             // answered through PushExploreMapIdToData
    void SendExploreDetermineReq(int choice) const;  // 1 or 2; answered with a reward and the tries left
    void SendExchangeElfReq(int exchangeId) const;   // answered through PushExchangeElfRet
};
