/*
 * Sets the player's troops against the opponent's, with the element of each and a mark for which
 * restrains which, and starts the match. The player's troops are not copied: dragging, picking,
 * swapping and the server's recommendation change those of PeakArenaMgr directly, and
 * showOwnTroops then redraws them. The opponent's troops are fixed and drawn once, before the
 * player's, because the marks need their elements. Starting sends the troops to the server and
 * then hands the opponent's identity to the host.
 */
#include "Script/PeakArena/PeakArenaFightPrepare.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyBasicInfo.h"
#include "Script/Fairy/PlayerFairyInfo.h"
#include "Script/PeakArena/PeakArenaMgr.h"
#include "host/services/PvAIManager.h"
#include "host/services/UserData.h"

namespace {
// A reference to the shared troops, so changes stay when the screen closes, even if no match was
// started.
OwnTroops& ownTroops() { return PeakArenaMgr::Get().OwntroopFairyTable; }

// Grade 3 gives "+3", and grade 0 gives an empty text.
std::string gradeText(int grade) { return grade == 0 ? "" : numbered("+", grade); }

class PeakArenaFightPrepare : public Screen {
public:
    static const ScreenStyle style;
    explicit PeakArenaFightPrepare(PeakOpponent enemy) : enemy_(std::move(enemy)) {}

    void drop(int fromIndex, int toIndex) {
        // A drag can change the elements of two troops at once, so the whole side is redrawn with
        // its marks.
        exchangeCells(ownTroops(), fromIndex, toIndex);
        showOwnTroops();
    }

private:
    void InitLayer() override {
        showTexts();
        onTap("BUTTON_CLOSE", [this] { destroy(); });
        onTap("BUTTON_RECOMMEND", [] { sendAndWait("CSTopPVAIGroupReq"); });
        // The troop is read at the tap, so the picker fills the one that is checked then, not the
        // one checked when the screen opened.
        onTap("BUTTON_FAIRY_SELECT", [this] { pick(OwntroopIndex_); });
        onTap("BUTTON_FIGHT", [this] { fight(); });
        for (int troop = 0; troop < kTroops; ++troop) {
            bindTroop(troop);
            showEnemyTroop(troop);
        }
        // Must come after the loop above: the marks compare with EnmyProperty_, which
        // showEnemyTroop fills. Earlier they would be worked out against zeros.
        showOwnTroops();
        check(0);

        onMessage("CSTopPVAIGroupRsp", [this](const Message& reply) {
            // The recommendation replaces the player's arrangement in the shared troops, and the
            // redraw brings the marks into line with it.
            takePositions(ownTroops(), reply.messages("fairys"));
            showOwnTroops();
        });
        // The reply is just logged; the match itself is started through PvAIManager in start().
        onMessage("CSTopPVAIStartRsp", [](const Message& reply) { logCall("CSTopPVAIStartRsp", reply.number("res")); });
    }

    void onClosed(CloseWay way) override {
        // The server is told that the player has left the preparation. When another opponent's
        // screen takes over, the old one is closed with kByHost and nothing is sent.
        if (way != kByHost) send_message("CSTopPVAICloseReq", {});
    }

    void showTexts() {
        constexpr int kBattleSlots = 2;  // the others assist
        showCaptions(*this, {{"titlelabel", "M_PVAI_CHALLENGE"},
                             {"recommend_text", "M_HIGH_PVAI_TEAM_RECOMMEND"},
                             {"btn_fairyselect_text", "M_HIGH_PVAI_CHOOSE_SPIRIT"},
                             {"btn_fight_text", "M_START_FIGHT"},
                             {"tipsLabel", "M_HIGH_PVAI_TEXT1"}});
        label("EnmeyNameLabel").setString(enemy_.name);
        label("OwnNameLabel").setString(UserData::getUserName());
        for (const char* side : {"EnmyLabel", "OwnLabel"})
            for (int slot = 1; slot <= kTroopSlots; ++slot)
                label(numbered(side, slot))
                    .setString(localized(slot <= kBattleSlots ? "M_HIGH_PVAI_OUT" : "M_HIGH_PVAI_IN"));
    }

    IconButton& cell(int troop, int slot) { return iconButton(fillText("btn_troop%d_icon%d", {troop + 1, slot + 1})); }

    void bindTroop(int troop) {
        onTap(numbered("btn_click", troop + 1), [this, troop] { check(troop); });
        onTap(numbered("BUTTON_REPLACE", troop + 1), [this, troop] { replace(troop); });
        for (int slot = 0; slot < kTroopSlots; ++slot) {
            IconButton& own = cell(troop, slot);
            own.setImages(frameOf(KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_DARE_ICON_1_6"),
                          frameOf(KUI_BIN_2, "map_ui2_FRAME_HIGH_PVAI_DARE_ICON_ON_1_6"));
            makeDropTarget(own, troop, slot, EPVPTopPrepareButton);
            // A tap on a companion checks its troop as well, so the player needn't hit the troop's
            // own button.
            onTap(own, [this, troop] { check(troop); });
        }
    }

    void showEnemyTroop(int troop) {
        // Starts with zeros, which count as empty slots when the element is worked out.
        std::array<int, kTroopSlots> ids{};
        for (int slot = 0; slot < kTroopSlots; ++slot) {
            const TroopMember& member = enemy_.troops[troop][slot];
            // The id is noted before the test for an icon, so a companion whose picture is lacking
            // still counts for the troop's element.
            ids[slot] = member.fairy_id;
            Sprite* icon = fairyIcon(member.fairy_id);
            if (!icon) continue;
            picture(fillText("troop%d_icon%d_pic", {troop + 1, slot + 1})).setSprite(icon);
            label(fillText("enemy_grade_%d_%d", {troop + 1, slot + 1})).setString(gradeText(member.grade));
        }
        // The opponent's companions are known by id, not by a position in the player's roster,
        // hence the false.
        const TroopElement enemy = G_getFairyCampPropertyAndIcon(ids, false);
        picture(fillText("troop%d_nature1_pic", {troop + 1})).setSprite(enemy.icon);
        EnmyProperty_[troop] = enemy.element;
    }

    void showOwnTroops() {
        for (int troop = 0; troop < kTroops; ++troop) {
            for (int slot = 0; slot < kTroopSlots; ++slot) showOwnFairy(troop, slot);
            const TroopElement own = G_getFairyCampPropertyAndIcon(ownTroops()[troop], true);
            picture(fillText("troop%d_nature2_pic", {troop + 1})).setSprite(own.icon);
            // The opponent's element comes first, so the mark tells how the opponent's troop
            // stands to the player's, not the other way round.
            picture(numbered("restrictPic", troop + 1))
                .setSprite(G_getFairyCampCompareIcon(EnmyProperty_[troop], own.element));
        }
    }

    void showOwnFairy(int troop, int slot) {
        const int pos = ownTroops()[troop][slot];
        const PlayerFairyInfo* fairy = showInCell(cell(troop, slot), pos);
        // An empty slot gets an empty text, so the grade of a companion that was moved away
        // doesn't linger. A position that is filled but yields no companion leaves the label
        // alone.
        if (fairy || pos == 0)
            label(fillText("own_grade_%d_%d", {troop + 1, slot + 1}))
                .setString(gradeText(fairy ? fairy->fairyGrade : 0));
    }

    void check(int troop) {
        OwntroopIndex_ = troop;
        // The loop goes over the buttons of the three troops, so the one checked before is
        // released and one stays selected.
        for (int each = 0; each < kTroops; ++each) button(numbered("btn_click", each + 1)).setSelected(each == troop);
    }

    void pick(int troop) {
        // The troop is captured by value: what is picked goes to the troop the picker was opened
        // for, even if OwntroopIndex_ changes by then.
        const auto take = [this, troop](const std::vector<int>& chosen) {
            takePickedTroop(ownTroops(), troop, chosen);
            showOwnTroops();
        };
        pickTroop(ownTroops(), troop, whileOpen(take));
    }

    // The first tap marks a troop, the second names the one that it changes places with.
    void replace(int troop) {
        // The mark is taken and cleared in one step. A tap on troop 0 and then on troop 2 swaps
        // these two; two taps on the same troop swap it with itself and so just take the mark
        // back.
        if (const auto marked = std::exchange(replaceIdx_, std::nullopt)) {
            std::swap(ownTroops()[*marked], ownTroops()[troop]);
            showOwnTroops();
        } else {
            replaceIdx_ = troop;
        }
        // By now replaceIdx_ holds the new state: set after a first tap, empty after a second. The
        // buttons of the three troops change together, to show that the next tap names the
        // partner.
        const char* frame =
            replaceIdx_ ? "map_ui2_FRAME_HIGH_PVAI_DARE_REPLACE_THIS1" : "map_ui2_FRAME_HIGH_PVAI_DARE_REPLACE1";
        for (int number = 1; number <= kTroops; ++number)
            button(numbered("BUTTON_REPLACE", number)).setImages(frameOf(KUI_BIN_2, frame), frameOf(KUI_BIN_2, frame));
    }

    void fight() {
        // The names are kept in the manager because the result screens open later and read them
        // from there.
        PeakArenaMgr::Get().enemyName = enemy_.name;
        PeakArenaMgr::Get().ownName = UserData::getUserName();
        // A troop with an empty slot doesn't prevent the match, but the player has to confirm it.
        if (areFull(ownTroops())) return start();
        ask(localized("M_SPIRIT_LACK"), [this] { start(); },
            {.yesText = localized("M_AUTOFIGHT_FIGHT"), .noText = localized("M_BACK")});
    }

    // The screen stays; the host takes over.
    void start() {
        // The troops go out before the host is told whom to fight, so the server has the
        // arrangement by the time the host asks for the match.
        sendAndWait("CSTopPVAIStartReq", {{"fairys", wireTroops(ownTroops())}});
        PvAIManager::Get()->sendPvAITop(enemy_.id.getID(), enemy_.id.getRegTime(), enemy_.id.getChannel());
    }

    const PeakOpponent enemy_;
    std::array<int, kTroops> EnmyProperty_{};  // the elements of the opponent's troops
    int OwntroopIndex_ = 0;                    // the checked troop, which the picker fills
    // Empty when no troop is marked for a swap.
    std::optional<int> replaceIdx_;
};

const ScreenStyle PeakArenaFightPrepare::style{.tag = UITagTable::PeakArenaFightPrepare,
                                               .file = "PeakArenaFightPrepare",
                                               .layout = "PeakArenaFightPrepare",
                                               .onStack = true,
                                               .closesOn = ClosesOn::layerCloseAndDisconnect};

// A drag that ends after the screen has closed is ignored.
void ExchangePVPTopPrepare(int fromIndex, int toIndex) {
    if (auto preparation = findScreen<PeakArenaFightPrepare>()) preparation->drop(fromIndex, toIndex);
}
}  // namespace

void openPeakArenaFightPrepare(const PeakOpponent& enemy) {
    // One that is left over shows another opponent. It goes without a word to the server, which has moved on.
    if (auto old = findScreen<PeakArenaFightPrepare>()) old->destroy(kByHost);
    openScreen<PeakArenaFightPrepare>(enemy);
}

BRIDGE_FUNCTION(ExchangePVPTopPrepare);
