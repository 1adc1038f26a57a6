// What all companions of one id have in common.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

class Sprite;

// Elements travel as plain numbers: in tables, in messages and to the host.
namespace FairyElement {
inline constexpr int none = 0, water = 1, fire = 2, wind = 3, soil = 4, thunder = 5;
inline constexpr int count = 6;
constexpr bool isReal(int element) { return element >= water && element <= thunder; }  // neither none nor unknown
}  // namespace FairyElement

struct FairyBasicInfo {
    int fairyId = 0;
    std::string name;  // localised
    int quality = 0;
    int element = FairyElement::none;
    std::string icon, icon_evolve;  // frames of KICON_BIN

    const std::string& getFairyIconName(int evolveState = 0) const { return evolveState == 0 ? icon : icon_evolve; }
    Sprite* getFairyIcon(int evolveState = 0) const;  // null when the sheet lacks the frame
    const std::vector<int>& getFetterTable() const;   // the fetters that it owns, ascending

private:
    static FairyBasicInfo create(int fairyId);
    friend const FairyBasicInfo& getFairyBasicInfo(int fairyId);
    mutable std::optional<std::vector<int>> fetterTable;  // found when first asked for
};

// Stays valid for the whole run. An id that no companion has gives quality 0, no element and empty texts.
const FairyBasicInfo& getFairyBasicInfo(int fairyId);
inline int getFairyQualityById(int fairyId) { return getFairyBasicInfo(fairyId).quality; }
inline int getFairyElementById(int fairyId) { return getFairyBasicInfo(fairyId).element; }
Sprite* fairyIcon(int64_t fairyId, int evolveState = 0);  // null for an id that no companion has

std::string getFairyQualityStr(int quality);    // "Quality 3"
Sprite* getExpeditionElementIcon(int element);  // null for none, and for a number that is no element
