#include "Script/BuyDiamond/buyDiamondUI.h"

#include "Script/Common/notBuiltYet.h"

void openBuyDiamondUI(std::optional<int>) { notBuiltYet("openBuyDiamondUI"); }
