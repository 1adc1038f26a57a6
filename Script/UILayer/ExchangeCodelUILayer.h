// The gift-code screen.
#pragma once

class Layer;

Layer* openExchangeCodelUILayer();  // null when it did not open
