// How the development screens present a companion: its name, level, figure and god frame.
#pragma once
#include "Script/Common/Controls.h"

inline constexpr int kAwakeningGrade = 8;  // the advance from here is the awakening
inline constexpr int kGodGrade = 9;        // and leads here

Color3 fairyNameColor(int fairyId);
void showFairyName(Label& label, int fairyId, int64_t grade);  // "Ash + 0"
void showFairyLevel(Label& label, int level);
void showFairyFigure(Node& frame, int fairyId);  // in place of the one before
void showGodFrame(Picture& frame);
void showAwakenImage(Button& advanceButton);
