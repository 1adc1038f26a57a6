// Rules for a troop of companions, in the peak arena and the territory war: its element, which element restrains which,
// and that no companion stands in it twice.
#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>

class Sprite;

inline constexpr int kTroopSlots = 4;
using Troop = std::span<const int>;  // positions in the player's roster, or companion ids; 0 is an empty slot

struct TroopElement {
    int element = 0;         // a FairyElement
    Sprite* icon = nullptr;  // null when the sheet lacks the frame
};
TroopElement G_getFairyCampPropertyAndIcon(Troop troop, bool byPosition);

// The frames of KICON_BIN that show the elements.
std::string G_getFairyPropertyIconNameByProperty(int element);  // that of no element for any other number
std::optional<int> G_getFairyPropertyByName(std::string_view frame);

enum class Restraint { restrains = 1, restrained = 2, balanced = 3 };  // said of the first element
Restraint G_getFairyCampCompareResult(int first, int second);
Sprite* G_getFairyCampCompareIcon(int first, int second);

// Whether two of the first four positions hold companions of one id. What two troops share doesn't count.
bool G_checkHasSameFairyInOneTroop(Troop positions);
bool G_checkHasSameFairyInTroop(Troop troop1, Troop troop2, Troop troop3);
