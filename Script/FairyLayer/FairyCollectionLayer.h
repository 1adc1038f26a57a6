// The catalogue of all companions of the game.
#pragma once

void CreateFairyCollectionLayer();
void showFairyCollectionFromExchange();  // its close button then leads back to the exchange screen
