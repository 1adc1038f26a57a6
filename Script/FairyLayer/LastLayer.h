// Where the close button of a companion's growth screen leads back to.
#pragma once

enum class LastLayer { none = 0, backpack = 1, fairyBag = 2 };

void returnTo(LastLayer lastLayer);
