// What nearly every feature uses and that belongs to none.
#pragma once
#include <string>

#include "Script/Common/fillText.h"
#include "Script/GameConfig/Localization.h"
#include "Script/GameConfig/uiTagDefine.h"
#include "host/engine/Node.h"

// Sprite sheets, and the font of every label that a screen makes.
inline constexpr const char* KUI_BIN = "UI/ui.bin";
inline constexpr const char* KUI_BIN_2 = "UI/ui2.bin";
inline constexpr const char* KICON_BIN = "UI/ui_system_icon.bin";
inline constexpr const char* KDailyObjective_BIN = "UI/ui_dailyobjective.bin";
inline constexpr const char* KUI_VIP_BIN = "UI/ui_vip.bin";
inline constexpr const char* KUI_OPERAION_BIN = "UI/ui_operation.bin";
inline constexpr const char* kSecondIconSheet = "UI/ui_system_icon2.bin";
inline constexpr const char* kDailyRewardSheet = "UI/ui_dailyreward.bin";
inline constexpr const char* kSevenDaySheet = "UI/ui_7day.bin";
inline constexpr const char* kPpveSheet = "UI/ui_ppve.bin";
inline constexpr const char* kInBattleSheet = "UI/ui_inbattle.bin";
inline constexpr const char* KJLinXin = "STHeitiSC-Medium";

// Whether the elf configuration is read from a development folder; false takes the packaged tables.
inline constexpr bool G_IsUseLuaLocal = false;

void SetLayerInstance(Layer* layer);  // the host names the screen that is current
Layer* G_CurLayerInstance();          // null when there is none, or when its layer has gone
