// The root modules with which the modules of features are loaded, each of which says so in its own file:
//   MODULE_WITH(kRouterModule, "Script/Skill/SkillEquipLayer") { onEvent(module, ...); }
#pragma once
#include "runtime/bridge/Bridge.h"

inline constexpr const char* kLoginSetUpModule = "Script/UserDataManager";  // data centres and message modules
inline constexpr const char* kRouterModule = "Script/UILayerRouter";        // routed screens
inline constexpr const char* kHudModule = "Script/GameUILayer";             // what the HUD's buttons open
