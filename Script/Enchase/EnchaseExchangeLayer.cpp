/*
 * Lets the player pick one kind of gem and sends the request to inlay or exchange it. Each call of
 * show() decides between the two uses by whether it is given a hole, then refreshes the counts and
 * picks a default gem. The buttons act on that shared selection, and the host's answer to an
 * exchange comes back through onReceivedExchangeRsp. Closing merely hides the layout, so the same
 * panel is shown again later.
 */
#include "Script/Enchase/EnchaseExchangeLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Enchase/Gems.h"
#include "host/services/GemStonesFromLua.h"
#include "host/services/ItemManager.h"
#include "host/services/ScreenStack.h"

namespace {
int held(int gemId) { return ItemManager::Get()->getItemNumberById(gemId); }

class EnchaseExchangeLayer : public Screen {
public:
    static const ScreenStyle style;

    void show(std::optional<GemInlay> into) {
        // Kept for the inlay button, which is visible only when a hole was given; otherwise both
        // positions are 0.
        inlay = into.value_or(GemInlay{});
        setLayoutVisible(true);
        showGemsNumber();
        setVisible({"exchangeBt", "exchangeAllBt"}, !into);
        setVisible("enchaseBt", into.has_value());
        setDefaultSelectGem();
    }

    void showGemsNumber() {
        for (const GemKind& gem : kGemKinds) label(gem.countLabel).setString(numbered("x ", held(gem.itemId)));
    }

private:
    void InitLayer() override {
        for (const GemKind& gem : kGemKinds) onTap(gem.button, [this, id = gem.itemId] { select(id); });
        onTapWithGem("enchaseBt", [this] {
            GemStonesFromLua::getInstance()->EquipInlayGemReq(inlay.equipPos, inlay.holePos, selectedItemId);
            PushOneWaitingLayer("CSEquipInlayGemReq");
        });
        onTapWithGem("exchangeBt", [this] { exchange(1); });
        onTapWithGem("exchangeAllBt", [this] { exchange(held(selectedItemId)); });
        onTap("exchangeCloseBt", [this] { setLayoutVisible(false); });
    }

    // Wraps a handler so that it runs only with a gem selected; 0 stands for no selection.
    void onTapWithGem(const std::string& name, std::function<void()> handler) {
        onTap(name, [this, handler = std::move(handler)] {
            if (!selectedItemId) return ShowMessage("Please select a Crest.");
            handler();
        });
    }

    void setDefaultSelectGem() {
        // Takes the first kind held in the order of kGemKinds. With none held, 0 clears any
        // selection left from the last showing.
        for (const GemKind& gem : kGemKinds)
            if (held(gem.itemId) > 0) return select(gem.itemId);
        select(0);
    }

    void select(int gemId) {
        selectedItemId = gemId;
        for (const GemKind& gem : kGemKinds) button(gem.button).setSelected(gem.itemId == gemId);
    }

    void exchange(int count) const {
        // Reached by exchanging all of a gem when none is left, since the selection outlives the
        // stock.
        if (count <= 0) return ShowMessage("You don't have enough materials.");
        GemStonesFromLua::getInstance()->GemAnimaExchangeReq(selectedItemId, count);
    }

    GemInlay inlay;
    int selectedItemId = 0;
};

const ScreenStyle EnchaseExchangeLayer::style{.layout = kEnchaseExchangeLayout, .closesOn = ClosesOn::nothing};

void onReceivedExchangeRsp(int errorCode) {
    if (errorCode != 0) return ShowMessage(numbered("Exchange failed", errorCode));
    // Only the counts are redrawn; the selected gem stays, so the player can go on exchanging it.
    if (auto panel = findScreen<EnchaseExchangeLayer>()) panel->showGemsNumber();
}
}  // namespace

void attachEnchaseExchangeLayer() { attachToLayout<EnchaseExchangeLayer>(); }

void showEnchaseExchangeLayer(std::optional<GemInlay> inlay) {
    if (auto panel = findScreen<EnchaseExchangeLayer>()) panel->show(inlay);
}

void hideEnchaseExchangeLayer() { Controls::of(kEnchaseExchangeLayout).setLayoutVisible(false); }

BRIDGE_FUNCTION(onReceivedExchangeRsp);
