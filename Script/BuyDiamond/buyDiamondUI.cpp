/*
 * Sells diamonds and shows the progress and benefits of the VIP levels. Product ids come from
 * BuyDiamondDataCenter, their terms from ShopItemInfoFromServer, and the first recharge's
 * multiplier raises the bonus on each row. The total bought arrives with CSAttributesRsp; the
 * level is read from the user data when an event or that same reply hints at a change. Both lead
 * to onDiamondChange, which redraws the progress and may turn to the page of the player's level.
 */
#include "Script/BuyDiamond/buyDiamondUI.h"

#include "Script/BuyDiamond/BuyDiamondDataCenter.h"
#include "Script/BuyDiamond/FirstPayRewardUI.h"
#include "Script/Common/Kit.h"
#include "Script/Common/RichText.h"
#include "Script/GameConfig/HeroTables.h"
#include "host/services/PayManager.h"
#include "host/services/UserData.h"

namespace {
constexpr int kVipPages = 10;  // for the levels from 1; the higher levels have none

// The multiplier applies to the base amount and the gift is added on top: base 100, gift 10 and
// multiplier 2 give 10 + 1 * 100 = 110. Without a multiplier the gift of 10 is left, and without a
// gift there is no bonus to draw.
std::optional<int64_t> bonusOf(const ShopItem& product, std::optional<int> multiplier) {
    if (multiplier) return plus(product.item_gift_num, times(minus(*multiplier, 1), product.item_base_num));
    if (product.item_gift_num != 0) return product.item_gift_num;
    return std::nullopt;
}

void drawProduct(const Row& row, int position, const ShopItem& product, std::optional<int> multiplier) {
    constexpr int kLargestHeap = 6;
    constexpr TextStyle kRight{.align = Align::right}, kCentred{.align = Align::centre};
    row.picture("map_ui_vip_FRAME_VIP_ICON_DIAMOND1");
    // The price is held in hundredths: 499 becomes 4.99.
    row.label("map_ui_vip_FRAME_VIP_NUM_MONEY1", "$" + numberText(product.product_price / 100.0), kRight);
    row.label("map_ui_vip_FRAME_VIP_NUM_DIAMOND1", std::to_string(product.item_base_num), kRight);
    // The heap grows with the position in the list, not with the amount; from the sixth product on
    // the picture stays the same.
    row.picture(
        "map_ui_vip_FRAME_VIP_ICON_DIAMONDPIC1",
        frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_DIAMOND", std::min(position, kLargestHeap))));
    const std::optional<int64_t> bonus = bonusOf(product, multiplier);
    if (!bonus) return;
    row.picture("map_ui_vip_FRAME_VIP_ICON_ONSALE", frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_ONSALE"));
    row.label("map_ui_vip_FRAME_VIP_TEXT_ONSALEADD", localized("M_ADD"), kCentred);
    row.label("map_ui_vip_FRAME_VIP_TEXT_ONSALENUM", std::to_string(*bonus), kCentred);
}

void listBenefits(UIScrollList& page, int vipLevel) {
    constexpr int kMostLines = 15, kFontSize = 22;
    // All levels share one list, so the lines of the page before have to go first.
    page.clearChildrens();
    for (int number = 1; number <= kMostLines; ++number) {
        const std::string key = numbered("description_vip", vipLevel) + numbered("_", number);
        if (!Localization[key]) break;
        addTextLine(page, kFontSize, {{std::to_string(number) + ". " + localized(key)}});
    }
}

class buyDiamondUI : public Screen {
public:
    static const ScreenStyle style;

    // A running first recharge offer wins over the argument, which counts only when there is none.
    explicit buyDiamondUI(std::optional<int> gift_diamond = {})
        : gift_diamond_(firstPayMultiplier() ? firstPayMultiplier() : gift_diamond) {}

    // The rows are drawn anew in their places, so the selection and the view stay.
    void setMultiplier(std::optional<int> gift_diamond) {
        gift_diamond_ = gift_diamond;
        for (int position = 1; const Product& product : diamondList_) {
            // Needed because drawProduct adds no bonus parts when there is no bonus, so the old
            // ones would stay.
            product.row.clear();
            drawProduct(product.row, position++, product.terms, gift_diamond_);
        }
    }

private:
    struct Product {
        std::string id;
        ShopItem terms;
        Row row;
    };

    void InitLayer() override {
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onTap("BUTTON_BUY", [this] { buy(); });
        onTap("BUTTON_PREVIOUSPAGE", [this] { moveToPage(current_page_ - 1); });
        onTap("BUTTON_NEXTPAGE", [this] { moveToPage(current_page_ + 1); });
        listProducts();
        // Turns the page only from level 2 up, so refreshPage below is what fills the first page
        // for lower levels. Where both draw the same page, its benefits are listed once.
        onDiamondChange();
        refreshPage();
        onEvent(GM_ATTR_VIP_LEVEL_CHANGE, [this] {
            // Other screens may lie on top; the event is then passed over.
            if (layer() == G_CurLayerInstance()) onVipChange();
        });
        onMessage("CSAttributesRsp", [this](const Message& reply) { CSAttributesRspCallBack(reply); });
        // Asked for once the handler is in place. Until the answer comes the progress counts from
        // 0.
        send_message("CSAttributesReq", {{"keys", std::vector{PB_ATTR_BUY_DIAMOND_ACCU}}});
    }

    void listProducts() {
        ShopItemInfoFromServer::sharedInstance()->PrepareNeedDataForLua();
        for (const std::string& id : BuyDiamondDataCenter::Items()) addProduct(id);
        // An empty list has no row to highlight, so nothing is selected and buy() does nothing.
        if (!diamondList_.empty()) select(0);
    }

    void addProduct(const std::string& id) {
        const Row row =
            Row::tappable(list("BUTTONAREA_LIST"), KUI_VIP_BIN, "map_ui_vip_FRAME_VIP_FRAME_BUTTON_DIAMOND1",
                          frameOf(KUI_VIP_BIN, "map_ui_vip_FRAME_VIP_BUTTON_DIAMOND1"),
                          frameOf(KUI_VIP_BIN, "map_ui_vip_FRAME_VIP_BUTTON_DIAMOND1_SELECTED"));
        // Taken before the product is appended, so it is the place the product is about to get.
        // The tap handler keeps this number, which holds because products are only ever added at
        // the end.
        const int index = toInt(std::ssize(diamondList_));
        const ShopItem product = ShopItemInfoFromServer::sharedInstance()->GetOneShopItemInfo(id);
        drawProduct(row, index + 1, product, gift_diamond_);
        onTap(row.self(), row.ifInView([this, index] { select(index); }));
        diamondList_.push_back({id, product, row});
    }

    void select(int index) {
        selected_ = index;
        highlight_.moveTo(diamondList_[index].row);
    }

    void buy() {
        // The position is passed counting from 1, while selected_ counts from 0.
        if (!diamondList_.empty()) PayManager::Get()->payForProduct(selected_ + 1, diamondList_[selected_].id);
    }

    void CSAttributesRspCallBack(const Message& reply) {
        for (const Message attribute : reply.messages("values")) {
            // Only a signal: onVipChange reads the level from the user data, not from this
            // attribute.
            if (attribute.number("key") == PB_ATTR_PLAYER_VIP_LV) onVipChange();
            if (attribute.number("key") != PB_ATTR_BUY_DIAMOND_ACCU) continue;
            remain_diamond_ = attribute.number("value");
            onDiamondChange();
        }
    }

    void onDiamondChange() {
        // Takes the rows to be numbered from 1 to rowCount. At the top there is no next row, so
        // the level's own target is shown.
        const bool atTop = vip_ >= Vip.rowCount();
        const Table::Row target = Vip[atTop ? Vip.rowCount() : vip_ + 1];
        const int64_t needed = target ? target.number("Diamond") : 0;
        // At level 2, with 1000 asked for level 3 and 400 bought, 600 are left. Held at 0, since
        // the total may pass the target before the level rises.
        const int64_t left = std::max<int64_t>(minus(needed, remain_diamond_), 0);
        label("TEXT_VIPLEVELHINT")
            .setString(atTop ? fillText("Congratulations! You became a STAR %d member!", {vip_})
                             : fillText("Buy %d more Gems to be a STAR %d member for life!", {left, vip_ + 1}));
        label("NUM_PROGRESS_DIAMOND").setString(fillText("%d/%d", {remain_diamond_, needed}));
        showBar(picture("BAR_PROGRESS"), static_cast<double>(remain_diamond_), static_cast<double>(needed));
        // Pages count from 0, so level 3 opens page 2. Levels past the last page end up on it.
        if (vip_ > 1) moveToPage(vip_ - 1);
    }

    void onVipChange() {
        // The event and the attribute reply can both report one change; the second finds the level
        // equal and announces nothing.
        if (vip_ == UserData::GetVipLevel()) return;
        // Set before the redraws below, which work from vip_.
        vip_ = UserData::GetVipLevel();
        ShowMessage(numbered("STAR level:", vip_));
        onDiamondChange();
        refreshPage();
    }

    void moveToPage(int page) {
        // At either end the page buttons stay on the same page.
        current_page_ = std::clamp(page, 0, kVipPages - 1);
        refreshPage();
    }

    void refreshPage() {
        const int level = current_page_ + 1;
        picture("ICON_NOWLEVEL").setSprite(frameOf(KICON_BIN, numbered("map_ui_system_icon_FRAME_ICON_VIP", level)));
        label("TEXT_NOWLEVEL").setString(level == vip_ ? "Current" : "");
        // Checked before listedPage_ is set, so a page is not taken as listed when there is no
        // list to hold it.
        if (!has("storageScrollPage")) return Log::error("scrollPage is nil");
        // Stores the page and compares it with the one before. The first call finds none and so
        // lists; a redraw of the same page leaves its lines alone.
        if (std::exchange(listedPage_, current_page_) != current_page_) listBenefits(list("storageScrollPage"), level);
    }

    std::optional<int> gift_diamond_;
    std::vector<Product> diamondList_;
    int selected_ = 0;
    RowHighlight highlight_;
    int64_t remain_diamond_ = 0;  // all that the player has ever bought
    // Read when the screen is made, so opening it announces no new level.
    int vip_ = UserData::GetVipLevel();
    int current_page_ = 0;
    std::optional<int> listedPage_;
};

const ScreenStyle buyDiamondUI::style{.tag = UITagTable::buyDiamondUI,
                                      .file = "vipUI",
                                      .layout = "buyDiamondUIPanel",
                                      .onStack = true,
                                      .showsChatAfter = kByPlayer | kByBroadcast,
                                      .watchesForTheRun = true};

bool isbuyDiamondUIOpen() { return findScreen<buyDiamondUI>() != nullptr; }
}  // namespace

void openBuyDiamondUI(std::optional<int> gift_diamond) { openScreen<buyDiamondUI>(gift_diamond); }

void onFirstPayMultiplierChanged() {
    // The new state is already stored when this is called. A closed shop needs nothing, as it
    // reads the multiplier when it opens.
    if (auto shop = findScreen<buyDiamondUI>()) shop->setMultiplier(firstPayMultiplier());
}

BRIDGE_FUNCTION(isbuyDiamondUIOpen);
