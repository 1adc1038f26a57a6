/*
 * Keeps the product ids for the recharge screen. The host fills the list through two bridge
 * functions, one that empties it and one that appends, so a repeated id stands twice.
 */
#include "Script/BuyDiamond/BuyDiamondDataCenter.h"

#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
RunState<std::vector<std::string>> productIds;  // outlasts a logout: only the host empties it

bool BuyDiamondDataCenterResetValue() {
    productIds->clear();
    return true;
}

bool BuyDiamondDataCenterInsertOneItem(const std::string& productId) {
    productIds->push_back(productId);
    return true;
}
}  // namespace

const std::vector<std::string>& BuyDiamondDataCenter::Items() { return *productIds; }

BRIDGE_FUNCTION(BuyDiamondDataCenterResetValue);
BRIDGE_FUNCTION(BuyDiamondDataCenterInsertOneItem);
