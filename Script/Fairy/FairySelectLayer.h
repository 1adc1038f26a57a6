// The one screen through which other features let the player choose companions. On confirm it closes, hands the choice
// to the screen that opened it, and broadcasts GM_FAIRY_SELECT_DONE. That event is for the host: it names no opener, so
// a screen that listened to it would take the choices of others too.
#pragma once
#include <functional>
#include <vector>

#include "Script/Fairy/FairySelectMode.h"

// Gets the positions in the order of choosing. The picker may outlive its opener, so a screen wraps it in `whileOpen`.
using FairysChosen = std::function<void(const std::vector<int>& positions)>;

// Without `onChosen` the choice belongs to no screen. A picker that is open takes the mode, but builds its list only
// once.
void openFairySelectLayer(const FairySelectMode& mode, const std::vector<int>& preselected = {},
                          FairysChosen onChosen = nullptr);

std::vector<int> getSelectedFairys();  // positions in the order of choosing; they last until the picker opens again
