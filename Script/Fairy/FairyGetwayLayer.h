// The screen that tells where a companion or an item is to be had.
#pragma once

void openFairyGetWayLayer(int id);  // when it is open, it turns to that id
