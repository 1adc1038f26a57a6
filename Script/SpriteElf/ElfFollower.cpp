/*
 * Keeps the id of the elf that follows the hero and passes on what the host reports of elves: to
 * the data centre, the HUD button, the figure beside the hero and the open panel. The player's
 * wishes go the other way, as a state request with a waiting layer, and the elf's state in the
 * data centre changes once the server's report comes in. Requests name an elf by its list position
 * and reports by its id, so the data centre translates between the two.
 */
#include "Script/SpriteElf/ElfFollower.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyLuaInterface.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "Script/SpriteElf/SpriteElfPanel.h"
#include "host/services/ElfServices.h"
#include "host/services/ScreenStack.h"
#include "host/services/SpriteFactory.h"

namespace {
// Both outlast a logout. The host clears the first, nobody the second.
RunState<int> G_FightElfID;  // 0 for none
RunState<bool> G_RecieveElfListFromServer;

constexpr int G_exloperElfNeedHeroLevel = 21;  // for exploring; only the host reads it

LuaSpriteElfDataCenter& elves() { return LuaSpriteElfDataCenter::get(); }

void markNewElf(bool shown) { markHudButton("button_fairy", shown); }

// A position without an elf sends nothing and puts up no waiting layer. That also covers
// battleFairyIndex 0, when no follower is known.
void askForState(int position, ElfState state) {
    const spriteElfDataItem* elf = elves().itemAt(position);
    if (!elf) return;
    SpriteElfDataCenter::Get()->SendSetElfStateMessage(elf->elfId, static_cast<int>(state));
    PushOneWaitingLayer("CSSetMonStatusReq");
}

// One row of the list of a player's elves. Of other players only the follower matters.
bool HandleRsqListMessageFromServer(const PlayerId* role, int elfId, ElfState state, std::optional<int> grade) {
    if (!role) return true;
    if (role->isEqual(SpriteElfDataCenter::Get()->GetHeroUserId())) {
        elves().SetFairyState(elfId, state);
        if (state == ElfState::following) *G_FightElfID = elfId;
        if (state == ElfState::newlyGot) markNewElf(true);
    }
    if (state == ElfState::following)
        SpriteFactory::sharedFactory()->AttachElfToOneHero(elfId, *role, grade.value_or(0));
    return true;
}

bool HandleRsqStateMessageFromServer(int elfId, ElfState state) {
    // The states 1 to 3 pass. A report of locked, or of a number beyond following, changes
    // nothing.
    if (state < ElfState::owned || state > ElfState::following) return true;
    elves().SetFairyState(elfId, state);
    if (state == ElfState::newlyGot) {
        tell("ELF_GET_NEW");
        markNewElf(true);
        return true;
    }
    const auto position = elves().GetIndexByFairyId(elfId);
    if (state == ElfState::following) {
        *G_FightElfID = elfId;
        SpriteElfDataCenter::Get()->EquipOneElf(elfId);
        // askElfToFollow reads this position later to know which elf it has to release.
        if (position) elves().battleFairyIndex = *position;
    }
    if (position) showElfStateInPanel(*position, state);
    return true;
}

bool HandleGetElfListMessageOver() {
    *G_RecieveElfListFromServer = true;
    return true;
}

void ClearElfLayerAllData() {
    clearElfPanelSelection();
    *G_FightElfID = 0;
    elves().RevertData();
}
}  // namespace

void askElfToFollow(int position) {
    // The follower before is released first: with 2 following, a wish for 5 sends owned for 2,
    // then following for 5. A wish for the position already stored sends just the second request.
    if (elves().battleFairyIndex != position) askForState(elves().battleFairyIndex, ElfState::owned);
    askForState(position, ElfState::following);
}

void askElfToStop(int position) {
    *G_FightElfID = 0;
    // Sent after the id is cleared but without waiting for the answer. battleFairyIndex keeps its
    // position.
    askForState(position, ElfState::owned);
    SpriteFactory::sharedFactory()->RemoveElfFromHero(SpriteElfDataCenter::Get()->GetHeroUserId());
}

// A new companion puts its mark on the same button, which must stay.
void ShowNewElfTipIconOrNot() { markNewElf(elves().IsHasNewStateElf() || G_hasNewFairy()); }

BRIDGE_FUNCTION(HandleRsqListMessageFromServer);
BRIDGE_FUNCTION(HandleRsqStateMessageFromServer);
BRIDGE_FUNCTION(ClearElfLayerAllData);
BRIDGE_FUNCTION(HandleGetElfListMessageOver);
BRIDGE_FUNCTION_AS("IsGetElfListMessageOver", [] { return *G_RecieveElfListFromServer; });
BRIDGE_FUNCTION_AS("GetHeroFightElfID", [] { return *G_FightElfID; });
BRIDGE_GLOBAL(G_exloperElfNeedHeroLevel);

MODULE_WITH(kRouterModule, "Script/SpriteElf/ElfFollower") {
    onEvent(module, GM_E_ENTER_MAINLAND, ShowNewElfTipIconOrNot);
}
