// The tip of a reward or an offer that may be a companion.
#pragma once
#include <cstdint>

class Button;

// The host's tip of the item. On a companion's tip, a button leads to its info screen.
void showTipWithDetails(const Button& tapped, int64_t itemId);
