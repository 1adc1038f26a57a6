/*
 * Sets a companion's present grade beside the next one, shows what the step costs, and asks the
 * server to take it. Opening draws what the roster already knows, then requests a preview; its
 * reply brings the materials and the coming attributes. The cost from that reply is kept, and the
 * advance button and the material tips work from it. A successful advance plays an effect and, a
 * second later, looks ahead again: to another preview, or to the closing display if no grade is
 * left. The close button returns to the place kept in wayBack.
 */
#include "Script/FairyLayer/FairyAdvanceLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairySighting.h"
#include "Script/FairyLayer/FairyAdvanceCost.h"
#include "Script/FairyLayer/FairyMgr.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "Script/FairyLayer/FairySkillManager.h"
#include "Script/FairyLayer/showMaterialTip.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/UserData.h"

namespace {
RunState<LastLayer> wayBack;  // outlives the screen, and a logout

void showEnd(Label& label) {
    label.setString(localized("M_FAIRY_AWAKEN_END"));
    label.setColor(kWhite);
}

void qorCloseFairyAdvanceLayer();

class FairyAdvanceLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit FairyAdvanceLayer(int fairyPos = 0) : fairyPos_(fairyPos) {}

private:
    void InitLayer() override {
        onTap("closeBtn", qorCloseFairyAdvanceLayer);
        onTap("advanceBtn", [this] { advance(); });
        // Slots count from 0 in the code and from 1 in the layout: slot 0 belongs to itemBtn1.
        for (size_t slot = 0; slot < FairyAdvanceCost::kSlots; ++slot)
            onTap(numbered("itemBtn", slot + 1), [this, slot] { showTip(slot); });
        onMessageForTheRun<FairyAdvanceLayer, &FairyAdvanceLayer::onReply>("CSFairyUpGradeLevelRsp");
        // The sighting is made once, when the handler is registered, so later roster messages are
        // held against the companion seen at the opening.
        onMessage("CSCALBattleFairyRsp", [this, shown = FairySighting(fairyPos_)](const Message&) {
            if (!shown.isStillThere()) destroy();
        });

        const std::optional<PlayerFairyInfo> fairy = getUserFairyByPos(fairyPos_);
        if (!fairy) return;
        showGrade(*fairy);
        for (int side : {1, 2}) {
            showFairyLevel(label(numbered("fairyLevel", side)), fairy->fairyLevel);
            showFairyFigure(nodeOf(numbered("fairyFrame", side)), fairy->fairyId);
        }
        RefreshAttrPanel(*this, &fairy->fairyAttr, nullptr);
        lookAhead();
    }

    // Reads the roster anew instead of taking a companion from the caller, so it serves both the
    // opening and the moment after an advance.
    void lookAhead() {
        const std::optional<PlayerFairyInfo> fairy = getUserFairyByPos(fairyPos_);
        if (!fairy) return;
        if (!canAdvance(*fairy)) return showMaximum(*fairy);
        request(true);
    }

    void request(bool isPreview) {
        sendAndWait("CSFairyUpGradeLevelReq", {{"fairy_pos", fairyPos_}, {"req_info", isPreview}});
    }

    // With grade 3 the names show 3 on the left and 4 on the right. At the highest grade
    // showMaximum writes over the right one afterwards.
    void showGrade(const PlayerFairyInfo& fairy) {
        showFairyName(label("fairyName1"), fairy.fairyId, fairy.fairyGrade);
        showFairyName(label("fairyName2"), fairy.fairyId, plus(fairy.fairyGrade, 1));
        initdamagegrowdata(fairy);
        // Both the grade before the awakening and the awakened one wear the awakening texts. For
        // the latter, the frame that canawake has just dressed is hidden again below.
        if (fairy.fairyGrade == kAwakeningGrade || fairy.fairyGrade == kGodGrade) canawake();
        if (fairy.fairyGrade != kGodGrade) return;
        showGodFrame(picture("god_rect2"));
        setVisible("god_rect", false);
    }

    void canawake() {
        showGodFrame(picture("god_rect"));
        setVisible("fairyExplainText", false);
        label("fairyTitle").setString(localized("T_502028_name"));
        label("advanceText").setString(localized("M_FAIRY_AWAKEN"));
        showAwakenImage(button("advanceBtn"));
    }

    // The left values include the awakening bonus only at kGodGrade. The right ones need the skill
    // and awakening rows of both attacks: if one of the four is missing, both labels get the end
    // text. With a hurt of 120 and a bonus of 30, the left shows the text for 120 and the right
    // that for 150.
    void initdamagegrowdata(const PlayerFairyInfo& fairy) {
        const FairyAttack general = generalAttackOf(fairy.fairyId), special = specialSkillOf(fairy.fairyId);
        const bool isAwake = fairy.fairyGrade == kGodGrade;
        showDamage("normalbefore", general, isAwake);
        showDamage("skillbefore", special, isAwake);
        if (!isAwake && general.skill && general.awakening && special.skill && special.awakening) {
            showDamage("normalafter", general, true);
            showDamage("skillafter", special, true);
        } else {
            showEnd(label("normalafter"));
            showEnd(label("skillafter"));
        }
    }

    void showDamage(const char* name, const FairyAttack& attack, bool awakened) {
        // A missing row leaves the label's text untouched.
        if (!attack.skill || (awakened && !attack.awakening)) return;
        label(name).setString(
            skillValueText(plus(attack.skill.number("hurt"), awakened ? attack.awakening.number("hurt") : 0)));
    }

    // The cost is stored before it is drawn, so that taps and the tests in advance() work on what
    // the player sees. With two materials, slots 1 and 2 are filled, 3 and 4 hidden. An empty cost
    // hides all four and shows 0 coins.
    void showCost(FairyAdvanceCost cost, const PlayerFairyInfo& fairy) {
        cost_ = std::move(cost);
        label("coinNum").setString(std::to_string(cost_.coins));
        for (size_t slot = 1; slot <= FairyAdvanceCost::kSlots; ++slot) {
            const std::string icon = numbered("itemIcon", slot), count = numbered("itemNum", slot);
            const bool isFilled = slot <= cost_.materials.size();
            setVisible({numbered("itemBtn", slot), icon, count}, isFilled);
            if (!isFilled) continue;
            const FairyAdvanceCost::Material& material = cost_.materials[slot - 1];
            // Spare copies are copies of the companion on show, so they take its icon; the id is
            // looked up for items alone.
            picture(icon).setSprite(material.isFairy ? fairy.icon() : itemIcon(material.id));
            // Having 3 of 5 gives a red "3/5"; 5 of 5 is enough and turns green.
            label(count).setString(fillText("%d/%d", {material.have, material.need}));
            label(count).setColor(material.isShort() ? kRed : kGreen);
        }
    }

    // showGrade has to come first, since it writes a next grade into fairyName2 that the text
    // below replaces. The empty cost also clears the kept materials, so the slots have no tips
    // left to show.
    void showMaximum(const PlayerFairyInfo& fairy) {
        showGrade(fairy);
        showCost({}, fairy);
        RefreshAttrPanel(*this, &fairy.fairyAttr, nullptr);
        label("fairyName2").setString(localized("M_AD_ERROR3"));
        label("fairyName2").setColor(kYellow);
        setVisible("fairyLevel2", false);
        for (const FairyAttrRow& row : fairyAttrRows()) showEnd(label(numbered("attrUpNum", row.number)));
    }

    void showTip(size_t slot) {
        // Until a preview has brought materials cost_ is empty, and a tap does nothing.
        if (slot < cost_.materials.size())
            showMaterialTip(button(numbered("itemBtn", slot + 1)), cost_.materials[slot].id);
    }

    // The tests run from the grade to coins, spare copies and items, and the first that fails
    // gives the player its message. Lacking copies is the one case that offers a way to the shop.
    void advance() {
        const PlayerFairyInfo* fairy = peekFairy(fairyPos_);
        if (!fairy || !canAdvance(*fairy)) return tell("M_AD_ERROR2");
        if (UserData::GetUserInfo().m_gold < cost_.coins) return tell("M_FINDSPIRIT_COINSHORTAGE");
        if (!cost_.fairyEnough()) return ask(localized("M_CANT_FAIRYAD1"), [this] { goToShop(); });
        if (!cost_.itemEnough())
            return tell(cost_.lacksAdvanceStones() ? "M_UPGRADEROCK_NOTENOUGH" : "M_FAIRY_NUMBER_LACK");
        request(false);
    }

    // Uses destroy() and not the close function, which would follow wayBack instead of leaving the
    // player in the market.
    void goToShop() {
        destroy();
        MainMenuLayer::getMainMenuLayer()->ShowMarketLayer(true, 0);
    }

    // Preview and advance share this reply, and `succ` tells them apart: with it the advance is
    // done, without it the rest is drawn as a preview. An empty material list keeps the cost shown
    // so far, and a reply for another position is dropped.
    void onReply(const Message& reply) {
        const std::optional<PlayerFairyInfo> fairy = getUserFairyByPos(fairyPos_);
        if (!fairy || reply.number("fairy_pos") != fairyPos_) return;
        if (reply.flag("succ")) return celebrate();
        showGrade(*fairy);
        if (const MessageList items = reply.messages("consume_items"); !items.empty())
            showCost(FairyAdvanceCost::read(items, fairyPos_), *fairy);
        if (!reply.has("fairy_info")) return;
        const FairyAttributes next = readFairyAttributes(reply.message("fairy_info").messages("fairy_attrs"));
        RefreshAttrPanel(*this, &fairy->fairyAttr, &next);
    }

    // Redraws nothing itself. The old grade stays in view under the effect until lookAhead runs.
    void celebrate() {
        constexpr int kAdvanceEffect = 443, kEffectZ = 10;
        tell("M_AD_TEXT2");
        playSound(SOUND_SUCCESS);
        putAtCentre(nodeOf("fairyFrame1"), createEffect(kAdvanceEffect, false), kEffectZ, kAdvanceEffect);
        after(1, [this] { lookAhead(); });  // by then the roster has the new grade
    }

    int fairyPos_;
    FairyAdvanceCost cost_;
};

const ScreenStyle FairyAdvanceLayer::style{.tag = UITagTable::FairyAdvanceLayer,
                                           .file = "FairyAdvanceUI",
                                           .layout = "FairyAdvanceUI",
                                           .onStack = true,
                                           .hidesChat = true,
                                           .showsChatAfter = kByAnyWay};

const Route route{UITagTable::FairyAdvanceLayer, [] { openScreen<FairyAdvanceLayer>(); }};

void qorCloseFairyAdvanceLayer() {
    closeScreen<FairyAdvanceLayer>();
    returnTo(*wayBack);
}
}  // namespace

void openFairyAdvanceLayer(int fairyPos, std::optional<LastLayer> lastLayer) {
    if (lastLayer) *wayBack = *lastLayer;
    openScreen<FairyAdvanceLayer>(fairyPos);
}

BRIDGE_FUNCTION(qorCloseFairyAdvanceLayer);
