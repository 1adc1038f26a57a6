// What the host asks about companions, as far as features ask it too. The comments give the answer for a position
// without a companion and for an id that none has; where they don't, it is 0, false or the empty text.
#pragma once
#include <optional>
#include <string>

#include "host/services/UserInfo.h"

int G_GetFairyIdByPos(int pos);
int G_GetFairyElementByPos(int pos);
bool G_hasNewFairy();

bool G_GetIsFairyById(int id);
int G_GetFairyElementByFairyId(int fairyId);
int G_GetFairyPosUnlockLevel(int pos);  // the hero's level that opens the slot; 100 for a position that is no slot
int G_GetFairyFetterIdById(int fairyId, int index);  // from 1, in ascending order
std::string G_GetFetterNameByFetterId(int fetterId);
int GetFairyRageBasic(int fairyId);
int GetFairyRageRate(int fairyId);

// Without a player's id it looks at the own roster.
bool G_GetFairyFetterIsActivation(int pos, int fetterId, std::optional<PlayerId> playerId = {});

void G_EquipDownFairyFriend(int friendPos);  // asks the server to move it to the bag, or says that the bag is full
