// What the special battles share: the way in to a boss, and the player's hold on the battle, which a result screen
// takes away while the battle is still there behind it.
#pragma once

void askForBossBattle();  // world boss or gold boss: only the host tells them apart

void stopAutoAttack();
void setBattleControlsEnabled(bool enabled);  // the battle HUD, hidden but not closed, and the joystick
void resumeNormalSpeed();                     // the host may have changed the pace of the battle
