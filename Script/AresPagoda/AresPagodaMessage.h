// The messages of the tower, and of the rewards after any battle against players or their shadows.
#pragma once
#include <cstdint>

void registerAresPagodaCallBack();  // at login; also asks for the tower's state
void unRegisterAresPagodaCallBack();

// Each tells whether its request went out.
bool sendCSMarsTowerReq();                             // asks for a new opponent
bool sendCSMarsTowerFightBeginReq(int64_t floor);      // against the opponent that was told last
bool sendCSMarsTowerParameterReq(int64_t exchangeId);  // a refill or a reset; the host's events tell the outcome
bool sendCSGetMoreRewardReq();                         // the player picks a reward card

// Assist companions.
bool SendCSMTAFFairyInfoReq();
bool SendCSMTAFAttachFairyReq(int position, int conditionNo);
bool SendCSMTAFBuffInfoReq();
bool SendCSMTAFClearReq();
