// The messages of the tower, and of the rewards after any battle against players or their shadows.
#pragma once

void registerAresPagodaCallBack();  // at login; also asks for the tower's state
void unRegisterAresPagodaCallBack();
bool sendCSGetMoreRewardReq();  // the player picks a reward card
