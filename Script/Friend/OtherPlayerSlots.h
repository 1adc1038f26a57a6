// The equipment and alchemy slots of another player's view, and their tips.
#pragma once
#include "Script/Common/Controls.h"
#include "host/services/UserInfo.h"

namespace OtherPlayerEquipBt {
inline constexpr int count = 6;
IconButton& of(const Controls& view, int slot);                       // from 1
void setEquipIndex(const Controls& view, PlayerId player, int page);  // on the partners' page they show the partners
int ShowTips(const Controls& view, PlayerId player, int page, int slot);  // gives the item's id; 0 for an empty slot
}  // namespace OtherPlayerEquipBt

namespace OtherPlayerAlchemyEquipBt {
inline constexpr int count = 8;
IconButton& of(const Controls& view, int slot);  // from 1
void dress(const Controls& view);
void setUserLevel(const Controls& view, int level);  // locks the slots that the level hasn't opened
void setAlchemyIndex(const Controls& view, PlayerId player, int level, int page);
void ShowTips(const Controls& view, PlayerId player, int page, int slot);
}  // namespace OtherPlayerAlchemyEquipBt
