#include "Script/PeakArena/PeakArenaMall.h"

#include "Script/Common/Kit.h"
#include "Script/Common/showCaptions.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/main.h"
#include "host/services/UserData.h"

namespace {
constexpr int kPeakMallRecipe = 23;  // Type in ExchangeItems
constexpr int kTouchPriority = -135;
constexpr Color3 kGold{255, 184, 0};

struct LimitTexts {
    const char *remaining, *usedUp;
};
constexpr LimitTexts kDaily{"M_SHOP_TODAYBUY", "M_PVAI_EXCHANGE_TIME1"},
    kLifetime{"M_PVAI_EXCHANGE", "M_PVAI_EXCHANGE_TIME2"};

struct Offer {
    int exchangeId;
    int64_t price;
    ItemPair goods;
    const LimitTexts* limit;  // null without one
    int64_t remaining;
    Weak<RIDUD::UILabelTTF> limitLabel = {};

    std::string limitText() const { return limit ? localized(limit->remaining, remaining) : ""; }
};

std::vector<Offer> readOffers() {
    std::vector<Offer> offers;
    for (const Table::Row recipe : ExchangeItems) {
        if (recipe.number("Type") != kPeakMallRecipe) continue;
        const auto [remaining, kind] = GetItemExchangeRemainTime(recipe.key());
        offers.push_back({.exchangeId = recipe.key(),
                          .price = toItemPair(recipe.text("FromItems")).count,
                          .goods = toItemPair(recipe.text("ToItems")),
                          .limit = kind == 0 ? nullptr : (kind == 1 ? &kDaily : &kLifetime),
                          .remaining = remaining});
    }
    return offers;
}

struct Look {
    Sprite* icon;
    std::string name;
};

Look lookOf(int64_t goodsId) {
    for (const Table* table : {&Items, &EquipmentItems})
        if (const Table::Row item = (*table)[goodsId]) return {itemIcon(goodsId), localized(item.text("Name"))};
    const FairyBasicInfo& fairy = getFairyBasicInfo(toInt(goodsId));
    return {fairy.getFairyIcon(), fairy.name};
}

class PeakArenaMall : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onEvent(GM_UPDATE_TOP_PVAI_INTEGRATE, [this] { RefreshReputation(); });
        onTap("closeBtn", [this] { destroy(); });
        picture("repuIcon").setSprite(frameOf(KUI_BIN, "map_ui_FRAME_PVAI_TOP_EXCHANGE_ICON_416031"));
        showCaptions(*this, {{"repuText", "M_PVAI_TOP_416031"}, {"exchangeTitle", "M_PVAI_TOP_SHOP"}});
        for (size_t left = 0; left < offers_.size(); left += 2) {
            const Row row(list("contentScrollList"), KUI_BIN, "map_ui_FRAME_PVAI_EXCHANGE_FRAME");
            if (addOffer(row, 1, offers_[left]) && left + 1 < offers_.size()) addOffer(row, 2, offers_[left + 1]);
        }
        RefreshReputation();
    }

    void RefreshReputation() {
        balance_ = UserData::GetUserInfo().m_pvaitopCoin;
        label("repuNum").setString(std::to_string(balance_));
    }

    // False for goods without an icon, which end their row.
    bool addOffer(const Row& row, int place, Offer& offer) {
        const std::string frame = numbered("map_ui_FRAME_PVAI_EXCHANGE_FRAME", place);
        row.picture(frame);
        const Look look = lookOf(offer.goods.id);
        if (!look.icon) return false;

        IconButton& goods = row.item(numbered("goods", place), frame + "_ICON", offer.goods, {ItemTip::withDetails},
                                     {.touchPriority = kTouchPriority});
        goods.setIconSprite(look.icon);
        goods.getCurrentNode()->setScale(1.2f, 1.2f);
        row.label(frame + "_NAME", look.name, {22, kGold});
        row.picture(numbered("map_ui_FRAME_PVAI_TOP_EXCHANGE_FRAME", place) + "_416031");
        row.label(frame + "_PRICE", std::to_string(offer.price), {22});

        const std::string button = numbered("map_ui_FRAME_PVAI_EXCHANGE_BUTTON_EXCHANGE", place);
        onTap(row.button(numbered("exchangeBtn", place), button, {button, button + "_CLICKED", kTouchPriority}),
              row.ifInView([this, &offer] { exchange(offer); }));
        row.label(numbered("map_ui_FRAME_PVAI_EXCHANGE_TEXT_EXCHANGE", place), localized("M_EXCHANGE_BUTTON"),
                  {.size = 16, .align = Align::centre});
        offer.limitLabel = &row.label(numbered("map_ui_FRAME_PVAI_EXCHANGE_TEXT_TIME", place), offer.limitText(),
                                      {14, kGold, Align::centre});
        return true;
    }

    // The reply is not watched: the count drops at once, and the balance when the host tells the new one.
    void exchange(Offer& offer) {
        if (balance_ < offer.price) return tell("M_TOP_PVAI_TEXT");
        if (offer.limit) {
            if (offer.remaining <= 0) return tell(offer.limit->usedUp);
            --offer.remaining;
            if (offer.limitLabel) offer.limitLabel->setString(offer.limitText());
        }
        send_message("CSEquipmentComposeReq", {{"exchange_item_id", offer.exchangeId}});
    }

    std::vector<Offer> offers_ = readOffers();  // never resized: the rows refer to them
    int64_t balance_ = 0;
};

const ScreenStyle PeakArenaMall::style{
    .tag = UITagTable::PeakArenaMall, .file = "ReputationShopUI", .layout = "PeakMallUI", .zOrder = 10};
}  // namespace

void openPeakArenaMall() { openScreen<PeakArenaMall>(); }
