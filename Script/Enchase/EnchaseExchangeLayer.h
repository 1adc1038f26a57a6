// The panel of the gem screen that lists the gems held: to set one into a hole, or to turn spare ones into anima.
#pragma once
#include <optional>

inline constexpr const char* kEnchaseExchangeLayout = "enchaseExchangeLayout";

struct GemInlay {
    int equipPos = 0, holePos = 0;
};

void attachEnchaseExchangeLayer();  // to its layout, which the gem screen has built; it ends with that

// Both are harmless while there is no panel.
void showEnchaseExchangeLayer(std::optional<GemInlay> inlay);  // without a hole: to exchange
void hideEnchaseExchangeLayer();
