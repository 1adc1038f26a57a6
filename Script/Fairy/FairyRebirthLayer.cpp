/*
 * Shows what a rebirth yields and carries it out once the player confirms. The same request is
 * sent twice: on opening as a preview, and on confirming for real. The replies to both arrive at
 * one function, which reads req_info to choose between filling the material list and finishing.
 */
#include "Script/Fairy/FairyRebirthLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBagLayer.h"
#include "Script/Fairy/FairyMessage.h"

namespace {
class FairyRebirthLayer : public Screen {
public:
    static const ScreenStyle style;

    void setFairyPos(std::vector<int> positions) {
        // Kept for the confirm button, which must send exactly the positions whose result was
        // previewed.
        fairyPosList_ = std::move(positions);
        sendFairyRebirthReq(fairyPosList_, true);
    }

    void setMaterial(const MessageList& items) {
        UIScrollList& materials = list("fairyList");
        // Old rows go first, so that a repeated preview replaces the list and doesn't add to it.
        materials.clearChildrens();
        for (const Message item : items) {
            const Row row = Row::tappable(materials, KUI_BIN, "map_ui_FRAME_FAIRY_REBIRTH_MATERIAL1",
                                          "map_ui_FRAME_FAIRY_REBIRTH_MATERIAL1_CLICKED");
            const ItemPair material = readIdAndNum(item);
            // The built-in tip is switched off, because the tap handler below shows one itself.
            showItem(row.self(), material, {.tip = kNoTip});
            // Row and id are captured by value: both loop variables are gone by the time of a tap.
            onTap(row.self(), row.ifInView([row, id = material.id] { showItemTip(row.self(), id); }));
        }
        // Content 900 wide in a view of 600 starts at 300. Content of 400 would give -200, which
        // the maximum turns into 0.
        materials.setStartOffset({std::max(0.f, materials.getContentSize().width - materials.getViewSize().width), 0});
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("cancellBt", [this] { destroy(); });
        // The dialog stays open here and is closed when the reply arrives.
        onTap("confirmBt", [this] { sendFairyRebirthReq(fairyPosList_, false); });
        showCaptions(*this, {{"titleLabel", "M_FAIRY_REBIRTH_TITLE1"},
                             {"rebirthLabel", "M_FAIRY_REBIRTHALL"},
                             {"explantionLabel", "M_FAIRY_REBIRTH_EXPLANATION1"}});
    }

    std::vector<int> fairyPosList_;
};

const ScreenStyle FairyRebirthLayer::style{.tag = UITagTable::FairyRebirthLayer,
                                           .file = "FairyRebirthUI",
                                           .layout = "FairyRebirthLayout",
                                           .zOrder = 10,
                                           .dim = 200,
                                           .closesOn = ClosesOn::nothing};
}  // namespace

void openFairyRebirthLayer(std::vector<int> positions) {
    if (auto dialog = openScreen<FairyRebirthLayer>()) dialog->setFairyPos(std::move(positions));
}

void onReceiveFairyRebirthRsp(const Message& reply) {
    const auto dialog = findScreen<FairyRebirthLayer>();
    if (!dialog) return;
    // The preview reply ends here and leaves the dialog open for the player's decision. The steps
    // below belong to the confirmed rebirth.
    if (reply.flag("req_info")) return dialog->setMaterial(reply.messages("to_items"));
    tell("M_FAIRY_REBIRTH_SUCCESS");
    rebuildFairyBag();
    dialog->destroy();
}
