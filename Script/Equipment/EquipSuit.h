// Sets of equipment and the bonuses that wearing several pieces gives.
#pragma once
#include <string>
#include <vector>

bool IsSuitEquip(int equipId);                   // whether some set lists the piece
int getSuitIdByEquip(int equipId, int pieces);   // the row of Harness for so many pieces worn; 0 when there is none
std::vector<int> getStarSuitIds(int starLimit);  // the sets that count stars and take no more than these
std::string getSuitDes(int suitId);              // in one line: the set, the pieces it takes, the bonuses
