// The screen on which materials are exchanged for a rare companion, a recipe a page. It opens by its tag.
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/FairyGetwayLayer.h"
#include "Script/FairyLayer/FairyCollectionLayer.h"
#include "Script/FairyLayer/FairyExchangeContactLayer.h"
#include "Script/FairyLayer/FairyExchangeRecipe.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "Script/FairyLayer/showMaterialTip.h"
#include "Script/GameConfig/FairyTables.h"
#include "host/services/ItemManager.h"
#include "host/services/SpriteFactory.h"

namespace {
using Recipe = FairyExchangeRecipe;

// The host's tip of a companion, whose right button leads to the fetters.
void showTip(const Button& tapped, int id, const char* leftText, void (*left)(int fairyId)) {
    // The id can be an item that stands for a companion. The tip is shown for the id as given, but
    // both of its buttons work with the companion's id.
    const int fairyId = fairyOfItem(id);
    const auto showFetters = [fairyId] {
        // The id must be stored before the screen opens, since opening by tag passes no argument.
        setExchangeContactFairyId(fairyId);
        showUILayerByTag(UITagTable::FairyExchangeContactLayer, true);
    };
    showItemTip(tapped, id);
    ItemManager::Get()->setTipLuaHander([left, fairyId] { left(fairyId); }, localized(leftText), true, showFetters,
                                        localized("M_FAIRY_GROUP_TEXT"), true);
}

class FairyExchangeLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    // The figure pages must exist before the first turnTo, which asks the scroll page for its
    // position and may move it.
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("collectionBtn", showFairyCollectionFromExchange);
        onTap("lastBtn", [this] { turnTo(pageIndex_ - 1); });
        onTap("nextBtn", [this] { turnTo(pageIndex_ + 1); });
        onTap("exchangeBtn", [this] {
            // recipe() does not check its index, so the handlers that use it test for an empty
            // list first.
            if (!recipes_.empty()) sendAndWait("CSExchangeHighQualityReq", {{"exid", recipe().exchangeId}});
        });
        onTap("fairyBtn", [this] {
            if (!recipes_.empty())
                showTip(button("fairyBtn"), recipe().desId, "M_EQUIPMENT_INFORMATION", ShowFairyInfoLayer);
        });
        addFigurePages();
        turnTo(0);
        onMessageForTheRun<FairyExchangeLayer, &FairyExchangeLayer::onReply>("CSExchangeHighQualityRsp");
    }

    // Valid only while recipes_ is not empty. turnTo keeps pageIndex_ inside the list.
    const Recipe& recipe() const { return recipes_[pageIndex_]; }

    void addFigurePages() {
        ScrollPage& pages = page("fairyScrollPage");
        const Point centre = centreOf(*pages.getCurrentNode());
        for (const Recipe& recipe : recipes_)
            SpriteFactory::sharedFactory()->ShowElfOnLayerAtPoint(&addEmptyPage(pages), fairyOfItem(recipe.desId),
                                                                  centre);
        // A swipe arrives with a new index and is passed to turnTo. When turnTo itself moved the
        // page, pageIndex_ already equals the index, so the change is not handled twice.
        pages.setPageChangeHandler(whileOpen([this](int index) {
            if (index != pageIndex_) turnTo(index);
        }));
    }

    // Both arrows, swipes and the redraw after an exchange go through here. An index outside the
    // list is ignored, which also covers turnTo(0) without recipes. With 3 recipes, index 2 shows
    // lastBtn and hides nextBtn, because 2 + 1 is not below 3.
    void turnTo(int index) {
        if (index < 0 || index >= std::ssize(recipes_)) return;
        pageIndex_ = index;
        // After a swipe the scroll page is already at the index, so it is moved only when the turn
        // came from elsewhere.
        if (page("fairyScrollPage").getCurrentPage() != index) page("fairyScrollPage").moveToPage(index);
        setVisible("lastBtn", index > 0);
        setVisible("nextBtn", index + 1 < std::ssize(recipes_));
        showRecipe(recipe());
    }

    void showRecipe(const Recipe& recipe) {
        showPictureFile(picture("leftFairyFrame"),
                        numbered("UI/ui_fairy_body_picture_", fairyOfItem(recipe.desId)) + ".png");
        label("fairyLevel").setString(numbered(localized("M_EXCHANGE_LEVEL"), recipe.level));
        label("fairyLevel").setColor(greenOrRed(recipe.isLevelReached()));
        // The same four slots serve each recipe, so the unused ones must be cleared of what the
        // previous page left. Controls count from 1 and the list from 0: slot 3 shows
        // needItemList[2], and a recipe of two materials hides slots 3 and 4.
        for (int slot = 1; slot <= Recipe::kMostMaterials; ++slot) {
            const bool used = slot <= std::ssize(recipe.needItemList);
            setVisible({numbered("itemIcon", slot), numbered("itemBtn", slot)}, used);
            if (used)
                showMaterial(slot, recipe.needItemList[slot - 1]);
            else
                label(numbered("itemNum", slot)).setString("");
        }
        const bool ready = recipe.canBeExchanged();
        setVisible("exchangeBtn", ready);
        setVisible("exchangeDisablePic", !ready);
    }

    // Binds the tip button anew on each call, because the slot may now hold another material.
    // Holding 3 of 5 needed gives the text 3/5.
    void showMaterial(int slot, ItemPair need) {
        const int id = toInt(need.id);
        const int64_t held = heldMaterial(id);
        picture(numbered("itemIcon", slot)).setSprite(isItemMaterial(id) ? itemIcon(id) : fairyIcon(id));
        Label& count = label(numbered("itemNum", slot));
        count.setString(fillText("%d/%d", {held, need.count}));
        count.setColor(greenOrRed(held >= need.count));
        Button& tipButton = button(numbered("itemBtn", slot));
        onTap(tipButton, [&tipButton, id] {
            // An item ends here with its own tip. Only companions go on to the tip that leads to
            // the ways of getting them and to their fetters.
            if (isItemMaterial(id)) return showMaterialTip(tipButton, id);
            showTip(tipButton, id, "M_FAIRY_GET_WAY", openFairyGetWayLayer);
        });
    }

    // The finished recipe is found by the exid in the reply, not by the page in view. The item
    // name is added only if desId is a row of Items.
    void onReply(const Message& reply) {
        if (!reply.flag("is_succ")) return ShowMessage("exchange failed");
        for (const Recipe& done : recipes_)
            if (done.exchangeId == reply.number("exid"))
                ShowMessage(localized("M_EXCHANGE_SUCCESS", done.desNum) +
                            (isItemMaterial(done.desId) ? itemName(done.desId) : ""));
        // Redraws the current page with the counts held now. The index is unchanged, so this does
        // not turn the page.
        turnTo(pageIndex_);
    }

    // Read once when the screen is created. The figure pages and pageIndex_ rely on this order and
    // length staying the same.
    const std::vector<Recipe> recipes_ = fairyExchangeRecipes();
    int pageIndex_ = 0;
};

const ScreenStyle FairyExchangeLayer::style{.tag = UITagTable::FairyExchangeLayer,
                                            .file = "FairyExchangeUI",
                                            .layout = "FairyExchangeUI",
                                            .zOrder = 10,
                                            .onStack = true,
                                            .hidesChat = true,
                                            .showsChatAfter = kByAnyWay};

const Route route{UITagTable::FairyExchangeLayer, [] { openScreen<FairyExchangeLayer>(); }};
}  // namespace
