/*
 * Runs the dialog in which a piece of equipment is strengthened. The item position is preset first
 * and taken by the route when the screen opens; the item record then gives the starting level. The
 * layer keeps no level of its own: each successful reply brings the new one, and showEquipLevel
 * redraws level text, attributes and cost from it. A refusal only shows a message and leaves the
 * display as it was.
 */
#include "Script/Equipment/EquipUpgradeLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Equipment/EquipCost.h"
#include "Script/Equipment/EquipDialog.h"
#include "Script/Equipment/EquipInfo.h"
#include "Script/Equipment/EquipMsg.h"
#include "Script/Equipment/TipStyle.h"
#include "host/services/UserData.h"

namespace {
// By the reply's result, from 1.
constexpr const char* kRefusals[] = {
    "M_NOT_EQUIP_GRID",
    "M_NOEQUIP",
    "M_NOT_A_EQUIP",
    "M_STRENGTHENEQUIPAGE_TEXT_4",
    "M_NO_MORE_ENHANCETIME",
    "M_ENHANCE_INCD",
    "M_STRENGTHENEQUIPAGE_TEXT_2",
    "M_STRENGTHENEQUIPAGE_TEXT_3",
    "M_STRENGTHENEQUIPAGE_TEXT_9",
};

void showEquipErrorCode(int errcode) {
    hostLog("EquipUpgradeLayer:showEquipErrorCode: " + std::to_string(errcode));
    // Results count from 1 and the array from 0, so result 1 takes the first text and 9 the last.
    // Any other code is logged only.
    if (errcode >= 1 && errcode <= std::ssize(kRefusals)) tell(kRefusals[errcode - 1]);
}

// The column decides the form: 250 gives "+250", but "+2.5%" for a ratio.
std::string bonusText(const EquipAttribute& attribute, int64_t value) {
    return "+" + getEquipAttrFormatStr(attribute.column, value);
}

void showEquipBasicAttr(UIScrollList& list, const EquipInfo::Basic& basic, int level) {
    const int64_t now = basic.valueAt(level);
    Row row(list, KUI_BIN, "map_ui_FRAME_STRENGTHENEQUIPAGE_FRAME1");
    row.picture("map_ui_FRAME_STRENGTHENEQUIPAGE_FRAME1");
    row.label("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE1", localized(basic.attribute.nameKey),
              {22, kWhite, Align::centre});
    row.label("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE1_ORIGINAL", bonusText(basic.attribute, now),
              {24, kWhite, Align::centre});
    row.picture("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE1_ARROW");
    // One more growth step equals the value at the next level: with a value of 100 and a growth of
    // 12, level 5 shows +160 and then +172.
    row.label("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE1_UP", bonusText(basic.attribute, now + basic.growth),
              {24, kGreen, Align::centre});
}

// The value of a locked attribute does not change with the level, so there is one number only,
// green from the unlocking level on and red below it.
void showEquipExtraAttr(UIScrollList& list, const EquipInfo::Locked& extra, int level) {
    const bool reached = level >= extra.level;
    const Color3 color = reached ? kGreen : kRed;
    Row row(list, KUI_BIN, "map_ui_FRAME_STRENGTHENEQUIPAGE_FRAME2");
    row.picture("map_ui_FRAME_STRENGTHENEQUIPAGE_FRAME2");
    row.label("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE6", localized(extra.attribute.nameKey),
              {22, color, Align::centre});
    row.label("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE6_ORIGINAL", bonusText(extra.attribute, extra.value),
              {24, color, Align::centre});
    // The lock and the level still needed are drawn only while the attribute does not count yet.
    if (reached) return;
    row.picture("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE6_OPEN");
    row.picture("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE6_LOCK");
    row.label("map_ui_FRAME_STRENGTHENEQUIPAGE_ICON_ATTRIBUTE6_UP",
              std::to_string(extra.level) + localized("M_DAILYTARGET_OPENLEVEL"), {20, kRed, Align::centre});
}

Preset<int> nextPosition;  // an open dialog keeps its piece: the buttons must act on what it shows

class EquipUpgradeLayer : public EquipDialog {
public:
    static const ScreenStyle style;
    using EquipDialog::EquipDialog;

    void onReceiveEquipResult(int result, int level) {
        if (result != 0) return showEquipErrorCode(result);
        // Redrawing from level 0 would show the piece as if it had never been strengthened.
        if (level == 0) return;
        showEquipLevel(level);
        playSuccessEffect();
    }

private:
    void InitLayer() override {
        bindButtons(sendEquipmentStrengthReq);
        const ItemRecord* piece = showEquip();
        // Without a record there is no level to draw from, so the quality, attributes and cost are
        // not filled in.
        if (!piece) return;
        label("qualityLabel").setString(gradeText(*piece->getItemInfo()));
        label("qualityLabel").setColor(qualityColor(equipQuility));
        showEquipLevel(piece->itemLevel);
    }

    // Drops a position that was preset while this dialog was open, which would otherwise wait for
    // the next opening.
    void onClosed(CloseWay) override { nextPosition.set(0); }

    // The one place that draws what depends on the level, used on opening and after each success,
    // so that the three parts cannot show different levels.
    void showEquipLevel(int level) {
        label("equipLevel").setString(getEquipLevelStr(equipId, level, UserData::GetUserLevel()));
        showEquipAttr(level);
        showEquipCost(level);
    }

    void showEquipAttr(int level) {
        UIScrollList& rows = list("attrList");
        // The rows are built anew for each level; without clearing, every success would add a
        // second set below the first.
        rows.clearChildrens();
        const EquipInfo& info = getEquipInfo(equipId);
        for (const EquipInfo::Basic& basic : info.basicInfo) showEquipBasicAttr(rows, basic, level);
        for (const EquipInfo::Locked& extra : info.lockedInfo) showEquipExtraAttr(rows, extra, level);
    }

    void showEquipCost(int level) {
        const int type = getEquipTypeById(equipId);
        // The price is that of the level to be reached: at level 5 the costs of level 6 are looked
        // up.
        const EquipUpgradeCost cost = getEquipUpgradeCost(equipQuility, plus(level, 1), type);
        showCoinCost(cost.coins);
        label("costFragStoneLabel").setString(std::to_string(cost.fragStones));
        label("owerFragLabel").setString(amountText(UserData::GetUserInfo().m_fragStone));
        // Ordinary equipment hides the stones and the player's stock of them; the texts are filled
        // in either way.
        setVisible({"costFragStoneLabel", "costFragPic", "owerFragLabel", "owerFragPic"}, type != kOrdinaryEquip);
        // The special material is the piece itself: further copies with the same id are used up.
        showSpecialCost({equipId, cost.copies});
    }
};

const ScreenStyle EquipUpgradeLayer::style{.tag = UITagTable::EquipUpgradeLayer,
                                           .file = "equipUpgrade",
                                           .layout = "equipUpgradeLayout",
                                           .zOrder = 20,
                                           .dim = 200,
                                           .closesOn = ClosesOn::nothing};

const Route route{UITagTable::EquipUpgradeLayer, [] { openScreen<EquipUpgradeLayer>(nextPosition.take()); }};
}  // namespace

bool setUpgradedEquipPos(int pos) {
    nextPosition.set(pos);
    return true;
}

// The position is compared because the dialog may by now show another piece than the one the
// request was about; such a reply changes nothing on screen.
void onReceiveEquipUpgradeResult(int pos, int result, int level) {
    if (auto dialog = findScreen<EquipUpgradeLayer>(); dialog && dialog->equipPos == pos)
        dialog->onReceiveEquipResult(result, level);
}

BRIDGE_FUNCTION(setUpgradedEquipPos);
