// The store of the device: its diamond products, and paying for one.
#pragma once
#include <string>
#include <utility>
#include <vector>

struct ShopItem {
    int product_price = 0;  // in hundredths of the currency unit
    int item_base_num = 0;  // diamonds
    int item_gift_num = 0;  // bonus diamonds
};

class ShopItemInfoFromServer {
public:
    static ShopItemInfoFromServer* sharedInstance();
    void PrepareNeedDataForLua() const;  // empties and refills the logic's product list before it returns
    ShopItem GetOneShopItemInfo(const std::string& productId) const;  // all 0 for an unknown one

    // ---- only in the stand-in

    using Products = std::vector<std::pair<std::string, ShopItem>>;
    void setProducts(Products products) { products_ = std::move(products); }

private:
    Products products_ = {{"gems_60", {99, 60, 0}},         {"gems_300", {499, 300, 30}},
                          {"gems_600", {990, 600, 80}},     {"gems_1200", {2000, 1200, 200}},
                          {"gems_3000", {4999, 3000, 600}}, {"gems_6000", {9999, 6000, 1500}}};
};

class PayManager {
public:
    static PayManager* Get();
    // The position in the list counts from 1. The stand-in takes no money: it asks the server for "PayForProduct".
    void payForProduct(int position, const std::string& productId);
};
