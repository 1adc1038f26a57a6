// Sets of equipment and the bonuses that wearing several pieces gives.
#pragma once
#include <string>

bool IsSuitEquip(int equipId);                  // whether some set lists the piece
int getSuitIdByEquip(int equipId, int pieces);  // the row of Harness for so many pieces worn; 0 when there is none
std::string getSuitDes(int suitId);             // in one line: the set, the pieces it takes, the bonuses
