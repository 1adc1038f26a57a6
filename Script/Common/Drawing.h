// Small things that many screens draw or play.
#pragma once
#include <string>

#include "host/services/Constants.h"
#include "host/ui/Control.h"

inline constexpr Color3 kWhite{255, 255, 255}, kRed{255, 0, 0}, kGreen{0, 255, 0}, kYellow{255, 255, 0},
    kGrey{128, 128, 128};

// A frame that the sheet must have: a missing one is null, and the log says so.
Sprite* frameOf(const char* sheet, const std::string& frame);

float uiScale();
Point centreOf(const Node& node);  // in the node itself

// Puts the child, which may be null, at the node's centre in place of the one that has the tag.
void putAtCentre(Node& node, Node* child, int z, int tag);

// A bar that grows from its left edge. A total of 0 leaves it empty.
void showBar(Node& bar, double value, double total);
inline void showBar(Control& bar, double value, double total) { showBar(*bar.getCurrentNode(), value, total); }

void playSound(int soundId);
void playUpgradeEffect(Node& on, int z = 10, int tag = 1001);  // the sound is the caller's
