// The elf that follows the hero, and what the host reports of elves, whether a screen is open or not.
#pragma once

void askElfToFollow(int position);  // it joins the hero with the server's answer
void askElfToStop(int position);    // it leaves at once

void ShowNewElfTipIconOrNot();  // the HUD's mark for a new elf
