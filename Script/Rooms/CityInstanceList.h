// The six cities of the city defence, and the combat power that each asks for.
#pragma once
#include <array>
#include <cstdint>
#include <string>

class Layer;
class Sprite;

struct City {
    int number;
    int battle_id;
    int top_level;  // by which a room names its city
};

inline constexpr std::array<City, 6> CityInstanceList{
    {{1, 260001, 20}, {2, 260002, 30}, {3, 260003, 40}, {4, 260004, 50}, {5, 260005, 60}, {6, 260006, 70}}};

std::string defendedCityName(int64_t topLevel);  // of the city that begins at that level or below it
Sprite* defendedCityIcon(int64_t topLevel);      // null for a level that names no city

void readCityPowers();                    // anew, from the table of maps
int64_t requiredPower(int64_t topLevel);  // 0 for a level that names no city

// The list and the room both fill the screen, with the chat toolbar above them.
void addCityBackground(Layer& layer);
inline constexpr int kCityToolbarOrder = 10;
