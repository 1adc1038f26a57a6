// What the companion messages tell the expedition screen. It opens by its tag.
#pragma once

void ShowExpeditionInfo();  // redraws the slots; nothing while the screen is closed
