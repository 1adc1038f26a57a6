// The customer-service screen.
#pragma once

class Layer;

Layer* openFeedBackUI();
