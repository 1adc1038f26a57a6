// How the development screens present a companion: its name, level, figure and god frame, and their colours.
#pragma once
#include "Script/Common/Controls.h"

inline constexpr Color3 kFairyGold{255, 184, 0}, kFairyPaleGold{255, 195, 118};  // of what is active
constexpr Color3 greenOrRed(bool isGood) { return isGood ? Color3{56, 221, 7} : Color3{250, 30, 25}; }

Color3 fairyNameColor(int fairyId);
void showFairyName(Label& label, int fairyId, int64_t grade);  // "Ash + 0"
void showFairyLevel(Label& label, int level);
void showFairyFigure(Node& frame, int fairyId);  // in place of the one before
void showGodFrame(Picture& frame);
void showAwakenImage(Button& advanceButton);
