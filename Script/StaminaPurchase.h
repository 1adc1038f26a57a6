// The HUD sells stamina for diamonds, dearer with each purchase.
#pragma once

void onStaminaClicked();  // offers the next purchase
