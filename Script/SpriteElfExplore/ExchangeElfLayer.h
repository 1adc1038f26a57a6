// The elves that are got for exploration experience.
#pragma once

void openExchangeElfLayer();
void refreshExchangeElfLayer();  // after an exchange; harmless while the screen is closed
