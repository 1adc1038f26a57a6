// The requests about equipment, and the handlers that take their replies from login to logout.
#pragma once
#include "host/services/UserInfo.h"

// `all`: as far as it goes, instead of one level or one attempt.
bool sendEquipmentStrengthReq(int position, bool all);
bool sendWeaponLevelupStarReq(int position, bool all);
bool sendEquipmentDecomposeReq(int position);
bool sendNewEquipmentReq(PlayerId player);

void registerEquipCallBack();  // also asks for the player's own new equipment
void unRegisterEquipCallBack();
