// The map that the hero explores, and the elves still to be found. Only the host opens it.
#pragma once

// Harmless while the screen is closed.
void refreshExplorationElves();
void refreshExplorationMap();
void refreshExplorationTries();
void ShowExploreResfashNumsInfoPanel();  // with no try left, an encounter no longer holds the refresh back
