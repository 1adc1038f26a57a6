#include "Script/Equipment/EquipTip.h"

#include "Script/Common/notBuiltYet.h"
#include "Script/Equipment/AlchemyTip.h"
#include "Script/NewEquipment/NewEquipTip.h"
#include "host/services/Constants.h"

void showEquipTip(const EquipTip&, Point) { notBuiltYet("showEquipTip"); }
void showOtherAlchemyTip(const AlchemyTip&, Point) { notBuiltYet("showOtherAlchemyTip"); }
void showUserNewEquipTip(int, Point) { notBuiltYet("showUserNewEquipTip"); }
void showOtherPlayerNewEquipTip(PlayerId, int, Point) { notBuiltYet("showOtherPlayerNewEquipTip"); }

int getFairyPosByEquipPos(int itemPosition) {
    constexpr int wearers[] = {FAIRY_POS_START_BTL, FAIRY_POS_START_BTL + 1, FAIRY_POS_START_AST,
                               FAIRY_POS_START_AST + 1};
    const int page = itemPosition / 100 - kItemHeroEquip / 100;  // page 0 is the hero's
    return page >= 1 && page <= std::ssize(wearers) ? wearers[page - 1] : 0;
}
