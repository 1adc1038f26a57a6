/*
 * Lets the player rearrange the defending troops by dragging companions between cells or by
 * picking a whole troop, and sends them to the server on saving. The screen works on its own copy,
 * troops_, which holds positions in the roster; closing it without saving drops the changes.
 * Loading, dragging and picking change troops_ first and then redraw the cells and the element of
 * a troop from it.
 */
#include "Script/PeakArena/PeakArenaDefenceCamp.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"

namespace {
class PeakArenaDefenceCamp : public Screen {
public:
    static const ScreenStyle style;
    explicit PeakArenaDefenceCamp(const std::optional<TroopInfo>& defence) : defaultTroopTable_(defence) {}

    // The two indexes may lie in different troops, so the three are redrawn, and with them their
    // elements.
    void drop(int fromIndex, int toIndex) {
        exchangeCells(troops_, fromIndex, toIndex);
        for (int troop = 0; troop < kTroops; ++troop) showTroop(troop);
    }

private:
    void InitLayer() override {
        showCaptions(*this, {{"titlelabel", "M_DEFEND_ADJUST"},
                             {"label1", "M_HIGH_PVAI_TEAM"},
                             {"label2", "M_HIGH_PVAI_OUT"},
                             {"label3", "M_HIGH_PVAI_OUT"},
                             {"label4", "M_HIGH_PVAI_IN"},
                             {"label5", "M_HIGH_PVAI_IN"},
                             {"label7", "M_TITLE_ATTRIBUTE"},
                             {"button_save_text", "M_SAVE_TEAM"}});
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onTap("BUTTON_SAVE", [this] { save(); });
        for (int troop = 0; troop < kTroops; ++troop) {
            const int number = troop + 1;
            label(fillText("troop%d_text", {number})).setString(localized(numbered("M_HIGH_PVAI_", number)));
            label(fillText("troop%d_selectfairy_text", {number})).setString(localized("M_HIGH_PVAI_CHOOSE_SPIRIT"));
            onTap(fillText("TROOP%d_BUTTON_SELECT_FAIRY", {number}), [this, troop] { pick(troop); });
            // Without a record from the server troops_ keeps its zeros, which stand for empty
            // slots.
            if (defaultTroopTable_) loadTroop(troop);
        }
    }

    IconButton& cell(int troop, int slot) {
        return iconButton(fillText("BUTTON_TROOP%d_ICON%d", {troop + 1, slot + 1}));
    }

    // The server's record doesn't tell who has evolved, so the icons are plain until the first change.
    void loadTroop(int troop) {
        // The picture is found by the companion's id, but what is kept is its position in the
        // roster, since the rest of the editor and the request work with positions.
        for (int slot = 0; slot < kTroopSlots; ++slot) {
            const TroopMember& member = (*defaultTroopTable_)[troop][slot];
            Sprite* icon = fairyIcon(member.fairy_id);
            makeDropTarget(cell(troop, slot), troop, slot, EPVPTopCampButton);
            cell(troop, slot).setIconSprite(icon);
            // A cell without an icon can't be dragged, yet it stays a drop target, so a companion
            // can be moved into an empty slot.
            cell(troop, slot).setDragMove(icon != nullptr);
            troops_[troop][slot] = member.pos;
        }
        showElement(troop);
    }

    void showTroop(int troop) {
        for (int slot = 0; slot < kTroopSlots; ++slot) showInCell(cell(troop, slot), troops_[troop][slot]);
        showElement(troop);
    }

    void showElement(int troop) {
        // The true says that the numbers are roster positions, not companion ids; with false they
        // would be looked up as the wrong kind.
        picture(fillText("troop%d_nature_pic", {troop + 1}))
            .setSprite(G_getFairyCampPropertyAndIcon(troops_[troop], true).icon);
    }

    void pick(int troop) {
        // The troop is captured by value, as the picker answers after this method has returned.
        // The picked companions go into troops_ before the redraw, which reads them from there.
        const auto take = [this, troop](const std::vector<int>& chosen) {
            takePickedTroop(troops_, troop, chosen);
            showTroop(troop);
        };
        pickTroop(troops_, troop, whileOpen(take));
    }

    // Empty slots are not checked for here, unlike before an attack, where the player is asked
    // first.
    void save() {
        sendAndWait("CSTopPVAISetDefReq", {{"fairys", wireTroops(troops_)}});  // the hub takes the reply
        destroy();
    }

    // A copy, so a newer record from the server doesn't change the editor while it is open.
    const std::optional<TroopInfo> defaultTroopTable_;
    OwnTroops troops_{};
};

const ScreenStyle PeakArenaDefenceCamp::style{.tag = UITagTable::PeakArenaDefenceCamp,
                                              .file = "PeakArenaDefenceCamp",
                                              .layout = "PeakArenaDefenceCamp",
                                              .closesOn = ClosesOn::layerCloseAndDisconnect};

// Called over the bridge with the cells where a drag began and ended. If the editor has closed in
// the meantime, the drag is ignored.
void ExchangePVPTopCamp(int fromIndex, int toIndex) {
    if (auto editor = findScreen<PeakArenaDefenceCamp>()) editor->drop(fromIndex, toIndex);
}
}  // namespace

void openPeakArenaDefenceCamp(const std::optional<TroopInfo>& defence) { openScreen<PeakArenaDefenceCamp>(defence); }

BRIDGE_FUNCTION(ExchangePVPTopCamp);
