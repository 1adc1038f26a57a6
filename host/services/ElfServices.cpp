/*
 * Turns calls about elves into named server requests through askServer. The request methods return
 * nothing, so a caller gets no result from the call itself. Neither service has fields of its own.
 */
#include "host/services/ElfServices.h"

#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"

SpriteElfDataCenter* SpriteElfDataCenter::Get() {
    static SpriteElfDataCenter centre;
    return &centre;
}

void SpriteElfDataCenter::SendSetElfStateMessage(int elfId, int state) const {
    askServer("CSSetMonStatusReq", {{"elf_id", elfId}, {"state", state}});
}

PlayerId SpriteElfDataCenter::GetHeroUserId() const { return UserData::getUserId(); }
// Only writes the call to the log; unlike the state change above, no request goes to the server.
void SpriteElfDataCenter::EquipOneElf(int elfId) const { logCall("EquipOneElf", elfId); }

ElfExploreManger* ElfExploreManger::Get() {
    static ElfExploreManger manager;
    return &manager;
}

void ElfExploreManger::SendExploreReq(int kind) const { askServer("CSExploreReq", {{"kind", kind}}); }

void ElfExploreManger::SendExploreDetermineReq(int choice) const {
    askServer("CSExploreDetermineReq", {{"choice", choice}});
}

void ElfExploreManger::SendExchangeElfReq(int exchangeId) const { askServer("CSExchangeElfReq", {{"id", exchangeId}}); }
