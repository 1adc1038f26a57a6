// The preview of the features that open at later levels, each with two discounted offers. It opens by its tag.
#include "Script/Common/Kit.h"
#include "Script/Common/SceneNodes.h"
#include "Script/FunctionPreview/FeatureStrip.h"
#include "Script/FunctionPreview/PreviewOffers.h"
#include "Script/GameConfig/ShopTables.h"
#include "Script/Instance/CoinBoss/CoinBossRankLayer.h"
#include "Script/Rooms/CityDefendRoomListLayer.h"
#include "host/services/InstanceManager.h"
#include "host/services/ItemManager.h"
#include "host/services/UserData.h"

namespace {
// Four targets have entrances of their own and return early; any other is taken as the name of a
// screen. "Guild" depends on the hero: an id with both halves 0 leads to the list of guilds, any
// other id to the guild's own screen.
void goToFeature(const std::string& target) {
    if (target == "UnderGround") return InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_UNDERGROUND);
    if (target == "MonsterInvadeLayer") return InstanceManager::Get()->onEnterSpecialEntrance(ENTERANCE_MONSTERINVADE);
    if (target == "CoinBossRankLayer") return OpenCoinBossRankLayer();
    if (target == "CityDefend") return OpenCityDefenceRoomList();
    const GuildId guild = UserData::GetUserInfo().m_guildId;
    const char* guildScreen = guild.high == 0 && guild.low == 0 ? "GuildListLayer" : "GuildInfoLayer";
    showUILayerByName(target == "Guild" ? guildScreen : target, true);
}

Sprite* currencyMark(int64_t currency) {
    if (currency == kCoinItem) return frameOf(kInBattleSheet, "map_ui_inbattle_FRAME_ICON_COIN");
    if (currency == kDiamondItem) return frameOf(kInBattleSheet, "map_ui_inbattle_FRAME_ICON_DIAMOND");
    // Other currencies have no mark, so the place beside the price stays blank.
    return nullptr;
}

// The strip selects a feature, and showFeature redraws the rest from two sources: the row in
// Function_Preview and the offers in info_. It runs on opening, after a selection, when the offers
// arrive and after a purchase, so those places only change the state and leave the drawing to it.
class FunctionPreviewOwner : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        constexpr int kModalPriority = -135;
        // The actions are in place before the scene is loaded with owner_, whose names they answer
        // to.
        owner_.actions = {{"item", whileOpen([this](Node* sender) { item(*sender); })},
                          {"buy1", whileOpen([this](Node*) { buy(1); })},
                          {"buy2", whileOpen([this](Node*) { buy(2); })},
                          {"close", whileOpen([this](Node*) { closeWithClick(); })},
                          {"watch", whileOpen([this](Node*) { watch(); })}};
        Node* root = loadSceneFile("ccbi/FunctionPreviewLayer_Lua", &owner_);
        if (!root) {
            Log::error("the scene file FunctionPreviewLayer_Lua did not load");
            // Without the scene there are no nodes to write to, so the screen closes before strip_
            // is made or a request is sent.
            return destroy(kByHost);
        }
        root->setScale(uiScale(), uiScale());
        layer()->addChild(root);
        layer()->setTouchHandler(kModalPriority, true, nullptr);
        // The buttons get the same priority as the modal layer beneath them; the strip sets a
        // lower number of its own.
        for (const char* name : {"close_btn", "watch_btn", "itembtn1", "itembtn2", "buy_btn1", "buy_btn2"})
            sceneButton(name).setTouchPriority(kModalPriority);

        showFixedTexts();
        // The strip has to exist before the first showFeature, because feature() and offerIn()
        // read the selected key from it.
        strip_.emplace(sceneNode<Node>(owner_, "tableview"), level_, whileOpen([this] { showFeature(); }));
        // Shows the texts at once; the offers stay blank until the reply below fills info_.
        showFeature();
        onMessage("CSFPVPanelInfoRsp", [this](const Message& reply) {
            // Replaces all offers, so a pointer from offerIn must not be kept beyond the call that
            // asked for it.
            info_ = PreviewOffers(reply);
            showFeature();
        });
        onMessage("CSFPVBuyRsp", [this](const Message& reply) { onBought(reply.flag("succ")); });
        sendAndWait("CSFPVPanelInfoReq");
    }

    SceneButton& sceneButton(const std::string& name) const { return sceneNode<SceneButton>(owner_, name); }
    void write(const std::string& name, std::string text) const {
        sceneNode<RIDUD::UILabelTTF>(owner_, name).setString(std::move(text));
    }
    void draw(const std::string& holder, Sprite* picture) const {
        putAtCentre(sceneNode<Node>(owner_, holder), picture, 0, /*tag=*/1);
    }

    Table::Row feature() const { return Function_Preview[strip_->curCell()]; }
    // The row is tested first, so that a key without a row counts as not open.
    bool featureIsOpen() const { return feature() && level_ >= feature().number("Open"); }
    PreviewOffer* offerIn(int slot) { return info_.find(strip_->curCell(), slot); }

    void showFixedTexts() {
        write("title", localized("Title_1"));
        write("label1", localized("Title_2"));
        write("label2", localized("Title_3"));
        // These labels stay empty; showOffer writes the button's text into the _label1 of each
        // slot.
        write("buybtn1_label2", "");
        write("buybtn2_label2", "");
        sceneButton("watch_btn").setTitle(localized("M_GUILD_TASK_GO"), localized("M_GUILD_FUBEN_CLOSE"));
    }

    void showFeature() {
        write("desctext", feature() ? localized(feature().text("Function_show")) : "");
        // watch() relies on this: while the button is off for a missing row, feature() isn't read
        // there.
        sceneButton("watch_btn").setEnabled(featureIsOpen());
        for (int slot = 1; slot <= kOfferSlots; ++slot) showOffer(slot);
    }

    // A slot for which the server has sent no offer stays blank.
    void showOffer(int slot) {
        const PreviewOffer* offer = offerIn(slot);
        draw(numbered("itembtn", slot), offer ? itemIcon(offer->goods.id) : nullptr);
        write(numbered("itemnum", slot), offer ? std::to_string(offer->goods.count) : "");
        write(numbered("costnum", slot), offer ? localized("Price_1", amountText(offer->fullPrice)) : "");
        write(numbered("disnum", slot), offer ? localized("Price_2", amountText(offer->price)) : "");
        // Both prices of a slot carry the currency's mark; for slot 2 the holders are cost_node21
        // and cost_node22.
        for (const char* price : {"1", "2"})
            draw(numbered("cost_node", slot) + price, offer ? currencyMark(offer->currency) : nullptr);

        // Three states come out of this: for sale (button on, Button_2), bought (off, Button_4)
        // and the rest (off, Button_3). With level 20 and an Open of 30, an offer not yet bought
        // falls under the rest, while a bought one still shows Button_4.
        const bool bought = offer && offer->bought, forSale = offer && !bought && featureIsOpen();
        sceneButton(numbered("buy_btn", slot)).setEnabled(forSale);
        write(numbered("buybtn", slot) + "_label1", localized(forSale ? "Button_2" : bought ? "Button_4" : "Button_3"));
    }

    void item(const Node& sender) {
        // Both icons share this action, so the sender's address tells the slot: whatever isn't
        // itembtn1 counts as slot 2.
        if (const PreviewOffer* offer = offerIn(&sender == &sceneButton("itembtn1") ? 1 : 2))
            ItemManager::Get()->showItemTipsById(toInt(offer->goods.id), sender.toScreen({0, 0}));
    }

    void buy(int slot) {
        const PreviewOffer* offer = offerIn(slot);
        if (!offer) return;
        // Remembered for onBought, which has to find the offer again. The server is sent the
        // offer's own index, not the slot.
        curBuyBtn_ = slot;
        sendAndWait("CSFPVBuyReq", {{"index", offer->index}});
    }

    // The reply names no offer; the busy overlay has kept the player on the feature.
    void onBought(bool succeeded) {
        if (!succeeded) return tell("M_EQUIPMENT_GOODSSHORTAGE");
        tell("M_BUG_SUCCESS");
        // The purchase is marked in the local copy, so the redraw turns the button to its bought
        // state without asking for the offers again.
        if (PreviewOffer* offer = offerIn(curBuyBtn_)) offer->bought = true;
        showFeature();
    }

    void watch() {
        // The target is read from the selected row before the screen closes.
        goToFeature(std::string(feature().text("UI_Jump")));
        closeWithClick();
    }

    SceneOwner owner_;
    // Optional because the strip needs the scene's tableview node, which exists only after
    // InitLayer has loaded the scene.
    std::optional<FeatureStrip> strip_;
    PreviewOffers info_;
    // Read once on opening and also given to the strip, so icons and buttons judge by the same
    // level until the screen is opened anew.
    const int level_ = UserData::GetUserLevel();
    int curBuyBtn_ = 0;  // the slot of the last purchase
};

const ScreenStyle FunctionPreviewOwner::style{
    .tag = UITagTable::FunctionPreviewLayer_Lua, .zOrder = 20, .closesOn = ClosesOn::nothing};

const Route route{UITagTable::FunctionPreviewLayer_Lua, [] { openScreen<FunctionPreviewOwner>(); }};
}  // namespace
