// One city of the territory war: its garrison, and what holding it brings.
#pragma once

void openManorWarSelectLayer(int city);  // one that is open keeps its city
void onCityRewardReady(int city);        // the map's countdown has ended
