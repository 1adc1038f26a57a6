// What the attack and the garrison of the territory war both show: a troop in four slots, and a few items.
#pragma once
#include <string>
#include <vector>

#include "Script/Common/Controls.h"
#include "Script/GameConfig/Cells.h"

class Message;

std::vector<int> readPositions(const Message& wire);  // its field `pos`

// `slots`, `icons` and `counts` are names of controls without their numbers.
void lockSlots(const Controls& screen, const std::string& slots);
// Shows the first four, and the element of them all. True when some slot shows a companion.
bool showManorTroop(const Controls& screen, const std::string& slots, const std::string& elementIcon,
                    const std::vector<int>& positions);
void showFirstItems(const Controls& screen, const std::string& icons, const std::string& counts,
                    const std::vector<ItemPair>& items, int most);
