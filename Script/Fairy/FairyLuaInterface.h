// What the host and the screens ask about companions.
#pragma once

int G_GetFairyPosUnlockLevel(int position);  // the hero's level that opens the slot; 100 for a position without one
