// Small things that many screens draw or play.
#pragma once
#include <string>
#include <string_view>

#include "host/services/Constants.h"
#include "host/ui/Widgets.h"

inline constexpr Color3 kWhite{255, 255, 255}, kRed{255, 0, 0}, kGreen{0, 255, 0}, kYellow{255, 255, 0},
    kGrey{128, 128, 128};

// A frame that the sheet must have: a missing one is null, and the log says so.
Sprite* frameOf(const char* sheet, const std::string& frame);

Sprite* frameIfAny(const char* sheet, const std::string& frame);   // one that may well be missing
Size frameSize(const char* sheet, const std::string& frame);       // both 0 for one that the sheet lacks
Point framePosition(const char* sheet, const std::string& frame);  // in the design layout
std::string systemIconFrame(std::string_view word);  // of KICON_BIN, for a word of a table such as "icon_coin"
Sprite* stretchedBackground(Size size);
Sprite* scaled(Sprite* sprite, float scale);                      // null stays null
void showPictureFile(Picture& picture, const std::string& path);  // when it doesn't load, the layout's picture stays
void showFigure(Node& stage, int figureId);                       // of a companion or an elf, at its centre

// A count or a grade in the lower right corner of an icon that is no button, and may be null.
RIDUD::UILabelTTF& addCornerText(Node* icon, std::string text, int fontSize);

float uiScale();
Point centreOf(const Node& node);  // in the node itself

// Puts the child, which may be null, at the node's centre in place of the one that has the tag.
void putAtCentre(Node& node, Node* child, int z, int tag);

// The child lives as long as the node and is never seen, even when someone makes it visible.
void keepOutOfSight(Node& node, Node* child);

// A bar that grows from its left edge. A total of 0 leaves it empty.
void showBar(Node& bar, double value, double total);
inline void showBar(Control& bar, double value, double total) { showBar(*bar.getCurrentNode(), value, total); }

void playSound(int soundId);
Node* createEffect(int effectId, bool loop);  // playing already; null for an unknown id
void pulse(Node& node, float scale = 1);      // twice to double its size, and back to the scale that it has at rest
void playUpgradeEffect(Node& on, int z = 10, int tag = 1001);  // the sound is the caller's
