// The colours of the lines in tips, which screens use as well.
#pragma once
#include "host/engine/Basics.h"

inline constexpr Color3 TipColorWhite{255, 255, 255};
inline constexpr Color3 TipColorGreen{0, 255, 0};
inline constexpr Color3 TipColorBlue{20, 100, 255};
inline constexpr Color3 TipColorPurple{170, 40, 255};
inline constexpr Color3 TipColorYellow{255, 255, 0};
inline constexpr Color3 TipColorOrange{255, 90, 40};
inline constexpr Color3 TipColorPink{255, 144, 255};
inline constexpr Color3 TipColorRed{222, 0, 0};
inline constexpr Color3 TipColorGray{132, 132, 132};
