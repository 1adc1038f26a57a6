/*
 * Answers the host's questions about companions, by position in a roster or by id. Questions by
 * position go through peekFairy, and a null from it becomes a fixed fallback, so the host needs no
 * check of its own. Questions by id read the configuration, or first look for the lowest position
 * that holds the id. The functions in the unnamed namespace are reached from outside through the
 * bridge registrations at the end, which also turn the host's player pointer into an optional.
 */
#include "Script/Fairy/FairyLuaInterface.h"

#include <algorithm>

#include "Script/Common/Numbers.h"
#include "Script/Common/Texts.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/Transport.h"
#include "runtime/bridge/Bridge.h"

int G_GetFairyIdByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    return fairy ? fairy->fairyId : 0;
}

int G_GetFairyElementByPos(int pos) {
    // Position 0 is what getFairyPosByID gives for "not found", so it gets its answer before any
    // lookup. Another empty position goes on with id 0.
    return pos == 0 ? FairyElement::none : getFairyElementById(G_GetFairyIdByPos(pos));
}

bool G_hasNewFairy() {
    return std::ranges::any_of(peekFairyRoster(), [](const auto& entry) { return entry.second.isNewFlag; });
}

// Tells whether the configuration has a row for the id, not whether the player owns such a
// companion.
bool G_GetIsFairyById(int id) { return bool(fairys[id]); }

int G_GetFairyElementByFairyId(int fairyId) { return getFairyElementById(fairyId); }

int G_GetFairyPosUnlockLevel(int pos) {
    constexpr int kHighestLevel = 100;
    const Table::Row slot = fairysunlock[pos];
    return slot ? toInt(slot.number("Unlock_level")) : kHighestLevel;
}

int G_GetFairyFetterIdById(int fairyId, int index) {
    const std::vector<int>& fetters = getFairyBasicInfo(fairyId).getFetterTable();
    // The host counts from 1: with three fetters, index 1 reads element 0 and index 3 reads
    // element 2, while 0 and 4 give 0. std::ssize is signed, so the comparison with index stays
    // signed too.
    return index >= 1 && index <= std::ssize(fetters) ? fetters[index - 1] : 0;
}

std::string G_GetFetterNameByFetterId(int fetterId) { return getFetterNameById(fetterId); }

int GetFairyRageBasic(int fairyId) { return toInt(fairys[fairyId].number("Default_Rage")); }

int GetFairyRageRate(int fairyId) { return toInt(fairys[fairyId].number("Rage_Increaserate")); }

bool G_GetFairyFetterIsActivation(int pos, int fetterId, std::optional<PlayerId> playerId) {
    const PlayerFairyInfo* fairy = peekFairy(pos, playerId);
    return fairy && fairy->fairyFetters.contains(fetterId);
}

void G_EquipDownFairyFriend(int friendPos) {
    // Searches from the last bag place downwards, so the free place with the highest number is
    // taken. With the top two places filled, the request names the third from the top. The roster
    // isn't touched here.
    for (int pos = FAIRY_POS_START_NOM + TotalFairyBagCap - 1; pos >= FAIRY_POS_START_NOM; --pos)
        if (!peekFairy(pos)) return OnlineNetworkManager::sShareInstance()->SendMoveFairyPosReq(pos, friendPos);
    // Reached only when all TotalFairyBagCap places are filled, because the first free one ends
    // the method.
    tell("FAIRY_LUAINTERFACE_TIP");
}

namespace {
int G_GetFairyQualityByPos(int pos) { return getFairyQualityById(G_GetFairyIdByPos(pos)); }

int G_GetFairyLevelByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    // An empty position counts as level 1 here, not 0.
    return fairy ? fairy->fairyLevel : 1;
}

std::string G_GetFairyNameByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    return fairy ? fairy->nameWithGrade() : "";
}

std::string G_GetFairyIconNameByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    // The icon follows the evolve state of this very companion, while G_GetFairyIconNameByID gives
    // the icon of its kind.
    return fairy ? getFairyBasicInfo(fairy->fairyId).getFairyIconName(fairy->evolveState) : "";
}

int64_t G_GetFairyEffectivenessByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    return fairy ? fairy->fairyEffectiveness : 0;
}

int64_t G_GetPlayerAttackFairyByPos(int pos) {
    const PlayerFairyInfo* fairy = peekFairy(pos);
    return fairy ? attributeOf(fairy->fairyAttr, FairyAttribute::skiAttack) : 0;
}

// The lowest position of that id; 0 without one.
int getFairyPosByID(int fairyId, std::optional<PlayerId> playerId) {
    // The first match is the lowest position only as long as the roster runs in ascending order of
    // position.
    for (const auto& [pos, fairy] : peekFairyRoster(playerId))
        if (fairy.fairyId == fairyId) return pos;
    return 0;
}

// The host names a player by the address of its id, the hero by none.
std::optional<PlayerId> playerOf(const PlayerId* id) { return id ? std::optional(*id) : std::nullopt; }

// An id that isn't in the roster becomes position 0. That position must stay without a companion,
// so that the result is null. Both lookups need the same player, or the position would be read in
// the wrong roster.
const PlayerFairyInfo* firstOfId(int fairyId, const PlayerId* playerId) {
    return peekFairy(getFairyPosByID(fairyId, playerOf(playerId)), playerOf(playerId));
}

// Before the first evolution the rate is the configured one. After it, ten times the value of the
// first rage skill is added: a base of 50 and a value of 3 give 80. An evolved companion without a
// rage skill gives 0, and so does an id that isn't in the roster.
int64_t GetFairyRageRateByFairyID(int fairyId, const PlayerId* playerId) {
    const PlayerFairyInfo* fairy = firstOfId(fairyId, playerId);
    if (!fairy) return 0;
    const int base = GetFairyRageRate(fairyId);
    if (fairy->evolveState == 0) return base;
    const auto rage = std::ranges::find_if(fairy->fairySkill, &FairySkill::isRageSkill);
    return rage == fairy->fairySkill.end() ? 0 : int64_t{rage->val} * 10 + base;
}

int G_GetFairyEvolveStateByID(int fairyId, const PlayerId* playerId) {
    const PlayerFairyInfo* fairy = firstOfId(fairyId, playerId);
    return fairy ? fairy->evolveState : 0;
}
}  // namespace

BRIDGE_FUNCTION(G_GetFairyIdByPos);
BRIDGE_FUNCTION(G_GetFairyQualityByPos);
// A second name for the same function. The host looks it up by this text, so the spelling has to
// stay.
BRIDGE_FUNCTION_AS("G_GetPlayerFairyQulity", G_GetFairyQualityByPos);
BRIDGE_FUNCTION(G_GetFairyLevelByPos);
BRIDGE_FUNCTION(G_GetFairyNameByPos);
BRIDGE_FUNCTION(G_GetFairyIconNameByPos);
BRIDGE_FUNCTION(G_GetFairyElementByPos);
BRIDGE_FUNCTION(G_GetFairyEffectivenessByPos);
BRIDGE_FUNCTION(G_GetPlayerAttackFairyByPos);
BRIDGE_FUNCTION(G_hasNewFairy);

BRIDGE_FUNCTION(G_GetIsFairyById);
BRIDGE_FUNCTION_AS("G_GetFairyNameByID", [](int fairyId) { return getFairyBasicInfo(fairyId).name; });
BRIDGE_FUNCTION_AS("G_GetFairyQualityByID", getFairyQualityById);
BRIDGE_FUNCTION_AS("G_GetFairyIconNameByID", [](int fairyId) { return getFairyBasicInfo(fairyId).icon; });
BRIDGE_FUNCTION(G_GetFairyElementByFairyId);
BRIDGE_FUNCTION(G_GetFairyPosUnlockLevel);
BRIDGE_FUNCTION(G_GetFairyFetterIdById);
BRIDGE_FUNCTION(G_GetFetterNameByFetterId);
BRIDGE_FUNCTION(GetFairyRageBasic);
BRIDGE_FUNCTION(GetFairyRageRate);

// The host can't pass an optional, so this wrapper takes the pointer, and null means the own
// roster.
BRIDGE_FUNCTION_AS("G_GetFairyFetterIsActivation", [](int pos, int fetterId, const PlayerId* playerId) {
    return G_GetFairyFetterIsActivation(pos, fetterId, playerOf(playerId));
});
BRIDGE_FUNCTION_AS("getFairyPosByID",
                   [](int fairyId, const PlayerId* playerId) { return getFairyPosByID(fairyId, playerOf(playerId)); });
BRIDGE_FUNCTION(GetFairyRageRateByFairyID);
BRIDGE_FUNCTION(G_GetFairyEvolveStateByID);
BRIDGE_FUNCTION(G_EquipDownFairyFriend);

MODULE("Script/Fairy/FairyLuaInterface") {}  // its functions are there from the start
