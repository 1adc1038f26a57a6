// What the companion messages tell the expedition screen. It opens by its tag.
#pragma once

void ShowExpeditionInfo();  // gives new expeditions their slots, also while the screen is closed, and redraws all
