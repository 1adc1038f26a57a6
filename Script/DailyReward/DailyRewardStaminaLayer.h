// Free stamina, twice a day.
#pragma once

class Layer;

Layer* openDailyRewardStaminaLayer();  // null when it did not open
