// The reward boxes of the underground city, which its NPC shows. The screen changes no box itself: it asks the server
// and draws what the host has pushed.
#include "Script/Common/Kit.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/Instance/UnderBox/UnderBoxData.h"
#include "Script/Instance/showNpcBody.h"

namespace {
RunState<int> UnderBoxNpcId;  // outlasts the screen, and a logout

bool onBoxOpened(const Message& reply);
bool onExchanged(const Message& reply);

// A ready box opens its lid while it is pressed. A locked or a taken one looks the same pressed or
// not.
Sprite* boxPicture(UnderBoxState state, bool pressed) {
    if (state == UnderBoxState::locked)
        return frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_UGREWARD_TREASUREBOX_LOCK");
    if (state == UnderBoxState::ready && !pressed)
        return frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_UGREWARD_TREASUREBOX_CLOSE");
    return frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_UGREWARD_TREASUREBOX_OPEN");
}

// The state is read at the tap, not when the box was drawn, so a push that came in between already
// counts. Only a ready box reaches the server.
void openBox(int box) {
    const UnderBoxState state = underBoxState(box);
    if (state == UnderBoxState::locked) return tell("M_UNDERGROUND_ERROR1");
    if (state == UnderBoxState::taken) return tell("M_UNDERGROUND_ALREADYGET");
    // The server counts the boxes from 0, so box 1 goes out as index 0.
    send_message("CSGetUGCityBoxRewardReq", {{"index", box - 1}});
}

class UnderBoxLayer : public Screen {
public:
    static const ScreenStyle style;

    // Draws everything anew from the pushed data and the remembered NPC. InitLayer draws none of
    // this, and a push does not redraw by itself, so whoever opens the screen or handles a reply
    // has to call it.
    void refresh() {
        showNpcBody(picture("npcPic"), *UnderBoxNpcId);
        showBoxes(page("underBoxScrollPage"));
        // The text is the one for the next box: with 3 unlocked it takes number 4, and with none
        // number 1.
        label("descriptionText")
            .setString(GetLuaLocalization(numbered("M_UNDERGROUND_TEXT_LAYER", plus(UnderBoxOpenNum(), 1))));
    }

    // Fills the three slots of the popup from the front and hides the rest, so nothing of an
    // earlier reward stays visible. With two items slot 3 disappears; a fourth item would not be
    // shown.
    void showReward(const std::vector<ItemPair>& items) {
        constexpr int kSlots = 3;
        for (int slot = 1; slot <= kSlots; ++slot) {
            const std::string icon = numbered("armoryPic", slot), count = numbered("armoryNum", slot);
            const bool filled = slot <= std::ssize(items);
            popup_.setVisible({icon, count}, filled);
            if (!filled) continue;
            popup_.picture(icon).setSprite(itemIcon(items[slot - 1].id));
            popup_.label(count).setString(numbered(" X ", items[slot - 1].count));
        }
        popup_.setLayoutVisible(true);
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("resetBt", [this] { reset(); });
        addMsgCallBack("CSGetUGCityBoxRewardRsp", onBoxOpened);
        addMsgCallBack("CSExchangeParameterRsp", onExchanged);
        InitRewardLayer();
    }

    void InitRewardLayer() {
        popup_ = addPopUp("UnderBoxRewardUI", "UnderBoxRewardUI");
        onTap(popup_.button("closeBt"), [this] { popup_.setLayoutVisible(false); });
    }

    // Builds the pages from scratch, eight boxes to a page, so the eleven boxes take two pages
    // with eight and three.
    void showBoxes(ScrollPage& pages) {
        constexpr int kToAPage = 8;
        pages.removeAllPages();
        Node* current = nullptr;
        for (int box = 1; box <= BOX_COUNT; ++box) {
            // Box 8 gets slot 8 and box 9 slot 1 again. Slot 1 opens a new page, and as box 1 has
            // it too, current is set before its first use.
            const int slot = (box - 1) % kToAPage + 1;
            if (slot == 1) current = &addEmptyPage(pages);
            showBox(Row(*current, KUI_BIN, "map_ui_FRAME_UGREWARD_LIST_AREA"), slot, box);
        }
    }

    // The slot picks the place within the page's layout, while the box number picks the state, the
    // caption and what a tap opens. Box 9 thus stands in the place of slot 1 but asks for box 9.
    void showBox(const Row& area, int slot, int box) {
        const UnderBoxState state = underBoxState(box);
        Button& chest = area.button(numbered("box", box), numbered("map_ui_FRAME_UGREWARD_ICON_BOX", slot), {});
        chest.setImages(boxPicture(state, false), boxPicture(state, true));
        onTap(chest, [box] { openBox(box); });
        area.label(numbered("map_ui_FRAME_UGREWARD_TEXT_BOX", slot),
                   localized(numbered("M_AUTOFIGHT_UNDERGROUND_SHEET", box)), {.align = Align::centre});
        if (state == UnderBoxState::taken)
            area.picture(numbered("map_ui_FRAME_UGREWARD_ICON_GOT", slot),
                         frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_UGREWARD_GOT"));
    }

    // Offers the next reset at its price, unless no box is unlocked yet or the table has no
    // further row. The row is remembered with the question, because the price shown belongs to it.
    void reset() {
        if (UnderBoxOpenNum() == 0) return tell("M_UNDERGROUND_ERROR2");
        const int offered = nextUnderBoxReset();
        if (!ExchangeParameter[offered]) return tell("M_ELITEINSTANCE_NORESET_TIME");
        askToPay(localized("M_UNDERGROUND_RESETNEED"), static_cast<double>(priceOf(offered)), [this, offered] {
            // If a push has raised the count of resets while the question stood open, say from row
            // 20701 to 20702, the player is asked again instead of paying a price he has not seen.
            if (nextUnderBoxReset() != offered) return reset();  // the price may be another by now
            send_message("CSExchangeParameterReq", {{"id", offered}});
        });
    }

    Controls popup_;
};

const ScreenStyle UnderBoxLayer::style{.tag = UITagTable::UnderBoxLayer,
                                       .file = "UnderBoxUI",
                                       .layout = "UnderBoxUI",
                                       .onStack = true,
                                       .hidesChat = true,
                                       .showsChatAfter = kByPlayer};

void RefreshUnderBoxLayer() {
    if (auto screen = findScreen<UnderBoxLayer>()) screen->refresh();
}

void RefreshUnderBoxRewardLayer(const Message& reward) {
    if (auto screen = findScreen<UnderBoxLayer>()) screen->showReward(readItems(reward.messages("rewards")));
}

// The reply brings the reward but does not mark the box as taken here; the redraw shows whatever
// mask the host has pushed by then.
bool onBoxOpened(const Message& reply) {
    if (!reply.flag("succ")) {
        ShowMessage("Open Failed");
        return true;
    }
    if (reply.has("reward")) RefreshUnderBoxRewardLayer(reply.message("reward"));
    RefreshUnderBoxLayer();
    return true;
}

bool onExchanged(const Message& reply) {
    const int64_t id = reply.number("id");
    // The same reply serves other rows of the table too, so those outside 20700 to 20704 are
    // turned down with false.
    if (id < kFirstUnderBoxReset || id > kLastUnderBoxReset) return false;
    if (reply.flag("succ")) {
        tell("M_UNDERGROUND_RESETSUCCESS");
        RefreshUnderBoxLayer();
    }
    return true;
}

// The NPC is stored before the refresh, which draws his picture. If the screen is already open,
// the refresh changes it to the new NPC.
void OnPressUndergroundNpc(int npcId) {
    showUILayerByTag(UITagTable::UnderBoxLayer, true);
    *UnderBoxNpcId = npcId;
    RefreshUnderBoxLayer();
}

const Route route{UITagTable::UnderBoxLayer, [] { openScreen<UnderBoxLayer>(); }};
}  // namespace

BRIDGE_FUNCTION(OnPressUndergroundNpc);
