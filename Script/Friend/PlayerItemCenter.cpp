#include "Script/Friend/PlayerItemCenter.h"

#include "Script/Common/notBuiltYet.h"

void PlayerItemCenter::clearOtherPlayerItems() { notBuiltYet("PlayerItemCenter::clearOtherPlayerItems"); }
const PlayerTotalItem* getPlayerItems(PlayerId) { return nullptr; }

const PlayerItem* PlayerTotalItem::getEquipItemByPos(int position) const {
    const auto item = itemList.find(position);
    return item == itemList.end() ? nullptr : &item->second;
}
