// The one screen through which other features let the player choose companions. On confirm it closes and broadcasts
// GM_FAIRY_SELECT_DONE, which names no opener: each acts on it only while its own screen is open.
#pragma once
#include <vector>

#include "Script/Fairy/FairySelectMode.h"

// A picker that is open takes the mode, but builds its list only once.
void openFairySelectLayer(const FairySelectMode& mode, const std::vector<int>& preselected = {});

std::vector<int> getSelectedFairys();  // positions in the order of choosing; they last until the picker opens again
