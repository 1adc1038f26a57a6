// The pop-up that tells a player who lacks diamonds how far the next VIP level is, and leads to the recharge screen.
#pragma once

void openPayHintLayer();

void SetRequireDiamondCount(double count);  // one amount for all screens; it is never cleared
void CheckPayHint();  // opens the pop-up when the player holds less than that; advice only, the caller goes on
