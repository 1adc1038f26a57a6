// What the dialogs for strengthening and for stars have in common; their layouts name these controls alike.
#pragma once
#include "Script/Common/Screen.h"
#include "Script/GameConfig/Cells.h"

struct ItemRecord;

class EquipDialog : public Screen {
public:
    explicit EquipDialog(int position) : equipPos(position) {}
    const int equipPos;  // in the item store

protected:
    // Neither dialog checks a cap or a price: the server decides.
    void bindButtons(bool (*send)(int position, bool all));
    // Takes the piece from the item store and shows its icon and name. Null without one: the dialog stays as it is.
    const ItemRecord* showEquip();
    void showCoinCost(int64_t coins);
    void showSpecialCost(ItemPair cost);  // hidden for a count of 0
    void playSuccessEffect();

    int equipId = 0;
    int equipQuility = 0;
};
