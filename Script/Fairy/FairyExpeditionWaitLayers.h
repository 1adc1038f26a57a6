// The two dialogs of an expedition that the player can only wait for.
#pragma once

void openFairyExpeditionPreopenLayer(int expeditionId);    // the days on which it opens
void openFairyExpeditionCountDownLayer(int expeditionId);  // the time until it returns
