// The player's hold on a battle, which a result screen takes away while the battle is still there behind it.
#pragma once

void setBattleControlsEnabled(bool enabled);  // the battle HUD, hidden but not closed, and the joystick
void freezeBattle();                          // no controls, and the hero stops attacking by himself
