// The hero dungeons' factor and rewards.
#pragma once

namespace HeroInstanceMgr {
void Init();  // asks for the factor; before each opening of the list
}  // namespace HeroInstanceMgr
