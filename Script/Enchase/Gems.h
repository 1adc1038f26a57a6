// Gems, the holes of worn equipment, and the player's locks on them. A piece goes by its gem position.
#pragma once
#include <cstdint>
#include <map>
#include <optional>

#include "host/services/ItemRecord.h"

inline constexpr int kPositionsPerWearer = 100;  // in the item store: the hero's, then those of four companions
inline constexpr int kGemHoles = 4;
inline constexpr int kGemAnimaItem = 416005;

struct GemKind {
    int itemId;
    const char *smallFrame, *tipFrame;  // in an equipment cell, and in the tip of the piece
    const char *button, *countLabel;    // of the exchange panel
};
inline constexpr GemKind kGemKinds[] = {
    {417001, "map_ui2_FRAME_ENCHASE_ICON_SMALL_ARMORYGREEN", "map_ui_system_icon_FRAME_ICON_ARMORY_GREEN",
     "armoryGreenBt", "greenNumberLable"},
    {417002, "map_ui2_FRAME_ENCHASE_ICON_SMALL_ARMORYBLUE", "map_ui_system_icon_FRAME_ICON_ARMORY_BLUE", "armoryBlueBt",
     "blueNumberLable"},
    {417003, "map_ui2_FRAME_ENCHASE_ICON_SMALL_ARMORYPURPLE", "map_ui_system_icon_FRAME_ICON_ARMORY_PURPLE",
     "armoryPinkBt", "purpleNumberLable"},
    {417004, "map_ui2_FRAME_ENCHASE_ICON_SMALL_ARMORYYELLOW", "map_ui_system_icon_FRAME_ICON_ARMORY_YELLOW",
     "armoryYellowBt", "yellowNumberLable"},
    {417005, "map_ui2_FRAME_ENCHASE_ICON_SMALL_ARMORYORANGE", "map_ui_system_icon_FRAME_ICON_ARMORY_ORANGE",
     "armoryOrangeBt", "orangeNumberLable"},
};
const GemKind* findGemKind(int itemId);  // null for what is no gem

using Holes = std::map<int, EquipHole>;      // by number from 1; a closed hole has no entry
std::optional<Holes> holesAt(int position);  // none for a record without hole data
bool holdsUsablePiece(int position);

enum class HoleState { closed, open, filled };
HoleState checkEquipHoleExist(int position, int hole);

inline int holeExchangeId(int hole) { return 40080 + 10 * hole; }
int64_t priceToOpen(const Holes& holes, int hole);  // diamonds, for the closed holes before it too

struct RecastPrice {
    int64_t diamonds = 0, anima = 0;
};
RecastPrice recastPrice(int lockedGems);

// A locked hole is left out of recasts. The lock belongs to position and hole, whatever is worn or set there.
bool getEquipEnchaseLock(int position, int hole);
void setEquipEnchaseLock(int position, int hole, bool locked);
