/*
 * Asks the player to confirm breaking up one piece and shows what that gives back.
 * setBreakedEquipPos leaves a position, the route takes it when the screen is opened by its tag,
 * and the dialog keeps it together with a snapshot of the piece. Confirming compares the snapshot
 * with the item store before the request goes out, and onReceiveDecomposeResult closes the dialog.
 */
#include "Script/Equipment/EquipBreakLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Common/RichText.h"
#include "Script/Equipment/EquipCost.h"
#include "Script/Equipment/EquipMsg.h"
#include "host/engine/AspriteManager.h"
#include "host/services/ItemManager.h"

namespace {
Preset<int> nextPosition;  // an open dialog keeps its piece: the buttons must act on what it shows

// What tells the piece at a position from another, as far as the player can see. All 0 where there is none.
struct Piece {
    int id = 0, level = 0, stars = 0;
    // Two copies with the same id, level and stars count as equal, so swapping them in the bag
    // doesn't stop the request.
    bool operator==(const Piece&) const = default;
};

Piece pieceAt(int position) {
    const ItemRecord* record = ItemManager::Get()->findItemByPos(position);
    return record ? Piece{record->getItemId(), record->itemLevel, record->starLevel} : Piece{};
}

class EquipBreakLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit EquipBreakLayer(int position) : equipPos(position) {}

private:
    // The buttons are bound before the piece is looked up, so that a dialog without one can still
    // be cancelled; the style lets nothing else close it.
    void InitLayer() override {
        onTap("confirmBt", [this] { decompose(); });
        onTap("cancellBt", [this] { destroy(); });
        const ItemRecord* piece = ItemManager::Get()->findItemByPos(equipPos);
        if (!piece || !piece->getItemInfo()) return;
        showEquipName(piece->getItemInfo()->m_name);
        showEquipCost(*piece);
    }

    // Clears a position that was set while the dialog was open, so that it isn't used for a later
    // opening.
    void onClosed(CloseWay) override { nextPosition.set(0); }

    // The request names a position, and a bag that was reordered meanwhile has another piece there.
    void decompose() {
        // A piece that has left the position reads as all 0, which differs from the snapshot and
        // closes the dialog too.
        if (pieceAt(equipPos) != shown_) return destroy();
        sendEquipmentDecomposeReq(equipPos);
    }

    void showEquipName(const std::string& name) {
        constexpr int kFontSize = 24;
        const SheetFrame box =
            AspriteManager::getInstance()->getOneFrameAndPosition(KUI_BIN, "map_ui_FRAME_DECOMPOSITION_TEXT2");
        HtmlNode& question =
            richText(box.size.width, kFontSize, {{localized("M_DECOMPOSITION_TEXT1")}, {name, kGreen}, {"?"}});
        question.setAnchor({0.5f, 0.5f});
        // The anchor is the middle of the text, so one 200 wide and 30 high goes to (200, 15) and
        // its left edge lies at 100.
        question.setPosition({question.getContentSize().width, question.getContentSize().height / 2});
        nodeOf("requestLabel").addChild(&question);
    }

    void showEquipCost(const ItemRecord& piece) {
        const int equipId = piece.getItemId();
        // Worked out from the tables for display only: the request carries nothing but the
        // position.
        const EquipBreakMoney back =
            getEquipBreakMoney(equipId, piece.itemLevel, getEquipTypeById(equipId), piece.starLevel);
        label("coinLabel").setString(std::to_string(back.coins));
        showReturn("fragLabel", "fragPic", back.fragStones);
        showReturn("expendLabel", "expendPic", back.starMaterial);
    }

    // Hides the number and its icon together for a count of 0. Coins don't pass through here and
    // stay visible even at 0.
    void showReturn(const std::string& countLabel, const std::string& icon, int64_t count) {
        label(countLabel).setString(std::to_string(count));
        setVisible({countLabel, icon}, count != 0);
    }

    const int equipPos;
    // Has to stay below equipPos: members are initialized in the order of their declaration, and
    // this one reads it.
    const Piece shown_ = pieceAt(equipPos);
};

const ScreenStyle EquipBreakLayer::style{.tag = UITagTable::EquipBreakLayer,
                                         .file = "equipBreakUI",
                                         .layout = "equipBreakLayout",
                                         .zOrder = 10,
                                         .dim = 200,
                                         .closesOn = ClosesOn::nothing};

const Route route{UITagTable::EquipBreakLayer, [] { openScreen<EquipBreakLayer>(nextPosition.take()); }};
}  // namespace

void setBreakedEquipPos(int pos) { nextPosition.set(pos); }

// The reply has no result: a refusal comes as the general error message.
void onReceiveDecomposeResult() {
    closeScreen<EquipBreakLayer>();
    tell("M_DECOMPOSITION_TEXT_3");
}

BRIDGE_FUNCTION(setBreakedEquipPos);
