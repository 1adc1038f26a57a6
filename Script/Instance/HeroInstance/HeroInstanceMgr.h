// The hero dungeons' multipliers and rewards.
#pragma once
#include <vector>

namespace HeroInstanceMgr {
void Init();                           // asks for the multipliers; from now on a victory opens its screen
const std::vector<double>& factors();  // that a reward may get, as the server named them last
}  // namespace HeroInstanceMgr
