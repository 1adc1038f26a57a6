/*
 * Keeps the product list, passes its ids to the logic and turns a purchase into a server request.
 * The logic's list receives ids alone; prices and diamond counts are looked up here by id.
 */
#include "host/services/PayManager.h"

#include <algorithm>

#include "host/services/Transport.h"
#include "host/services/UserData.h"
#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

ShopItemInfoFromServer* ShopItemInfoFromServer::sharedInstance() {
    static RunState<ShopItemInfoFromServer> store;
    return &store.get();
}

void ShopItemInfoFromServer::PrepareNeedDataForLua() const {
    // Resetting first keeps a repeated call from listing each product twice.
    bridge::call("BuyDiamondDataCenterResetValue");
    for (const auto& [id, product] : products_) bridge::call("BuyDiamondDataCenterInsertOneItem", id);
}

ShopItem ShopItemInfoFromServer::GetOneShopItemInfo(const std::string& productId) const {
    const auto found = std::ranges::find(products_, productId, &Products::value_type::first);
    return found == products_.end() ? ShopItem{} : found->second;
}

PayManager* PayManager::Get() {
    static PayManager manager;
    return &manager;
}

void PayManager::payForProduct(int position, const std::string& productId) {
    logCall("payForProduct", position, productId);
    const ShopItem product = ShopItemInfoFromServer::sharedInstance()->GetOneShopItemInfo(productId);
    const int64_t boughtBefore = UserData::GetUserInfo().m_diamond_acc;
    // The running total leaves out the bonus: buying gems_300 after 1000 diamonds sends 300, 30
    // and 1300. An unknown product sends 0, 0 and the old total.
    askServer("PayForProduct", {{"diamonds", product.item_base_num},
                                {"bonus", product.item_gift_num},
                                {"bought_in_all", boughtBefore + product.item_base_num}});
}
