// The shop in which the points of the best-fighter arena buy items.
#include "Script/Common/Kit.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/main.h"

namespace {
RunState<int64_t> bestFighterPoint;  // as the host pushed it last; outlasts a logout

struct Offer {
    int exchangeId;
    ItemPair goods;
    int64_t price;
    ExchangeRemain left;  // the shop's own count from its opening on
};

int64_t afterSlash(std::string_view cell) {
    const size_t slash = cell.find('/');
    return slash == cell.npos ? 0 : toNumber(cell.substr(slash + 1));
}

std::vector<Offer> initPointShopData() {
    constexpr int kPointShopRecipe = 10;
    std::vector<Offer> offers;
    for (const Table::Row recipe : ExchangeItems)
        if (recipe.number("Type") == kPointShopRecipe)
            offers.push_back({recipe.key(), toItemPair(recipe.text("ToItems")), afterSlash(recipe.text("FromItems")),
                              GetItemExchangeRemainTime(recipe.key())});
    return offers;
}

struct LimitTexts {
    const char *left, *noneLeft;
};

std::optional<LimitTexts> limitOf(const Offer& offer) {
    constexpr int kDaily = 1, kLifetime = 2;
    if (offer.left.kind == kDaily) return LimitTexts{"M_SHOP_TODAYBUY", "M_PVAI_EXCHANGE_TIME1"};
    if (offer.left.kind == kLifetime) return LimitTexts{"M_PVAI_EXCHANGE", "M_PVAI_EXCHANGE_TIME2"};
    return std::nullopt;
}

std::string purchasesLeftText(const Offer& offer) {
    const auto limit = limitOf(offer);
    return limit ? localized(limit->left, offer.left.times) : "";
}

// No reply is awaited: the purchase counts at once, and the host pushes the new balance.
void buy(Offer& offer) {
    if (offer.price > *bestFighterPoint) return tell("M_NOT_ENOUGH_POINTS");
    if (const auto limit = limitOf(offer)) {
        if (offer.left.times <= 0) return tell(limit->noneLeft);
        --offer.left.times;
    }
    send_message("CSEquipmentComposeReq", {{"exchange_item_id", offer.exchangeId}});
}

class BestFighterPointShopLayer : public Screen {
public:
    static const ScreenStyle style;

    void RefreshPoint() { label("nowPointNum").setString(std::to_string(*bestFighterPoint)); }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        RefreshPoint();
        for (Offer& offer : offers_) addRow(offer);
    }

    void addRow(Offer& offer) {
        const Row row(list("itemScrollList"), KUI_BIN, "map_ui_FRAME_PVPTOP_SHOP_FRAME_ITEM1");
        row.picture("map_ui_FRAME_PVPTOP_SHOP_FRAME_ITEM1");
        row.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_ITEMNAME1", itemName(offer.goods.id), {.size = 14});
        row.picture("map_ui_FRAME_PVPTOP_SHOP_ICON_POINT");
        row.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_ITEMCOST1", std::to_string(offer.price), {22, {255, 162, 0}});
        row.item("itemBtn", "map_ui_FRAME_PVPTOP_SHOP_ICON_ITEM1", offer.goods, {.tip = ItemTip::withDetails});
        Button& exchange = row.button(
            "exchangeBtn", "map_ui_FRAME_PVPTOP_SHOP_BUTTON_EXCHANGE",
            {"map_ui_FRAME_PVPTOP_SHOP_BUTTON_EXCHANGE", "map_ui_FRAME_PVPTOP_SHOP_BUTTON_EXCHANGE_CLICKED"});
        row.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_EXCHANGE", localized("M_EXCHANGE_BUTTON"),
                  {16, kWhite, Align::centre});
        auto& left = row.label("map_ui_FRAME_PVPTOP_SHOP_TEXT_EXCHANGE_TIME", purchasesLeftText(offer),
                               {14, {255, 184, 0}, Align::centre});
        onTap(exchange, row.ifInView([&offer, &left] {
            buy(offer);
            left.setString(purchasesLeftText(offer));
        }));
    }

    std::vector<Offer> offers_ = initPointShopData();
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

void UpdateBestFighterPoint(int64_t nowPoint) {
    *bestFighterPoint = nowPoint;
    if (auto shop = findScreen<BestFighterPointShopLayer>()) shop->RefreshPoint();
}
}  // namespace

BRIDGE_FUNCTION(OnPressPointShopBtn);
BRIDGE_FUNCTION(ClosePointShop);
BRIDGE_FUNCTION(UpdateBestFighterPoint);
