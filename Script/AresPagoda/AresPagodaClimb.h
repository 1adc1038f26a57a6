// What the tower screen and the floor-cleared screen both show and do.
#pragma once
#include <cstdint>

#include "Script/Common/Controls.h"
#include "Script/CommonDefine.h"

void fightNextFloor();  // asks first when HP is low; nothing at the top

void showTowerHPBar(const Controls& screen);
void showBuyHpCost(const Controls& screen);               // the refills left and the price of the next
void showDiamondPrice(Label& price, int64_t exchangeId);  // without such a price the label keeps its text
