// The messages of the tower, and of the rewards after any battle against players or their shadows.
#pragma once
#include <cstdint>

void registerAresPagodaCallBack();  // at login; also asks for the tower's state
void unRegisterAresPagodaCallBack();

void sendCSMarsTowerReq();                             // asks for a new opponent
void sendCSMarsTowerFightBeginReq(int64_t floor);      // against the opponent that was told last
void sendCSMarsTowerParameterReq(int64_t exchangeId);  // a refill or a reset; the host's events tell the outcome
void sendCSGetMoreRewardReq();                         // the player picks a reward card

// Assist companions.
void SendCSMTAFFairyInfoReq();
void SendCSMTAFAttachFairyReq(int position, int conditionNo);
void SendCSMTAFBuffInfoReq();
void SendCSMTAFClearReq();
