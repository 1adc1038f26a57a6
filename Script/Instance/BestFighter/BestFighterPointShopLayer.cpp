// The shop in which the points of the best-fighter arena buy items.
#include "Script/Common/Kit.h"
#include "Script/FairyLayer/showTipWithDetails.h"
#include "Script/ReputationShop/ExchangeOffer.h"

namespace {
RunState<int64_t> bestFighterPoint;  // as the host pushed it last; outlasts a logout

// Called for each new screen, so every opening starts from freshly read offers.
std::vector<ExchangeOffer> initPointShopData() {
    constexpr int kPointShopRecipe = 10;
    return readExchangeOffers(kPointShopRecipe);
}

class BestFighterPointShopLayer : public Screen {
public:
    static const ScreenStyle style;

    // Reads the shared balance, so it serves both the opening of the shop and a change while it is
    // open.
    void RefreshPoint() { label("nowPointNum").setString(std::to_string(*bestFighterPoint)); }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        RefreshPoint();
        // By reference, since each row's button goes on using its offer after the loop.
        for (ExchangeOffer& offer : offers_) addRow(offer);
    }

    // Builds one row: name, price, item with its tip, exchange button and the text of the
    // remaining limit. Buying changes the offer, so the button's handler must work on the element
    // of offers_ and not on a copy.
    void addRow(ExchangeOffer& offer) {
        const Row row = Row(list("itemScrollList"), KUI_BIN, "map_ui_FRAME_PVPTOP_SHOP_FRAME_ITEM1").at(10);
        const Row captions = row.at(11);
        row.picture("map_ui_FRAME_PVPTOP_SHOP_FRAME_ITEM1");
        row.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_ITEMNAME1", itemName(offer.goods.id), {.size = 14});
        row.picture("map_ui_FRAME_PVPTOP_SHOP_ICON_POINT");
        row.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_ITEMCOST1", std::to_string(offer.price), {22, {255, 162, 0}});
        row.item("itemBtn", "map_ui_FRAME_PVPTOP_SHOP_ICON_ITEM1", offer.goods, {.tip = showTipWithDetails});
        Button& exchange = row.button(
            "exchangeBtn", "map_ui_FRAME_PVPTOP_SHOP_BUTTON_EXCHANGE",
            {"map_ui_FRAME_PVPTOP_SHOP_BUTTON_EXCHANGE", "map_ui_FRAME_PVPTOP_SHOP_BUTTON_EXCHANGE_CLICKED"});
        captions.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_EXCHANGE", localized("M_EXCHANGE_BUTTON"),
                       {16, kWhite, Align::centre});
        auto& left = captions.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_EXCHANGE_TIME", offer.limitText(),
                                    {14, {255, 184, 0}, Align::centre});
        // The offer is held by reference because it belongs to the screen. The label is held
        // weakly and tested after the purchase, in case the row has gone by then. The balance is
        // read at the moment of the tap, so points that arrived after the row was built count.
        onTap(exchange, row.ifInView([&offer, shown = Weak<RIDUD::UILabelTTF>(&left)] {
            // Gets the balance and the text for too few points. The limit is written again
            // whatever the outcome.
            offer.buy(*bestFighterPoint, "M_NOT_ENOUGH_POINTS");
            if (shown) shown->setString(offer.limitText());
        }));
    }

    // Must not grow or shrink after InitLayer(): the rows hold references to its elements, which a
    // reallocation would leave dangling.
    std::vector<ExchangeOffer> offers_ = initPointShopData();
};

const ScreenStyle BestFighterPointShopLayer::style{.tag = UITagTable::BestFighterPointShopLayer,
                                                   .file = "BestFighterPointShopUI",
                                                   .layout = "BestFighterPointShopUI",
                                                   .zOrder = 10,
                                                   .onStack = true,
                                                   .hidesChat = true,
                                                   .showsChatAfter = kByAnyWay};

const Route route{UITagTable::BestFighterPointShopLayer, [] { openScreen<BestFighterPointShopLayer>(); }};

void OnPressPointShopBtn() { showUILayerByTag(UITagTable::BestFighterPointShopLayer, true); }
void ClosePointShop() { closeScreen<BestFighterPointShopLayer>(); }

// The balance is stored even when the shop is closed, and the next opening shows it. An open shop
// is updated at once.
void UpdateBestFighterPoint(int64_t nowPoint) {
    *bestFighterPoint = nowPoint;
    if (auto shop = findScreen<BestFighterPointShopLayer>()) shop->RefreshPoint();
}
}  // namespace

BRIDGE_FUNCTION(OnPressPointShopBtn);
BRIDGE_FUNCTION(ClosePointShop);
BRIDGE_FUNCTION(UpdateBestFighterPoint);
