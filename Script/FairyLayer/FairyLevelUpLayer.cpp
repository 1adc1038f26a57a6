/*
 * Raises one companion's level with feed companions or with essence. A new choice of feed or a
 * change of tab asks the server for a preview, and the eat buttons send the same kind of request
 * in earnest; onReply takes both answers and either draws the preview or starts the growth. The
 * run state keeps the essence count and the needs from the last reply, which buyLevels compares
 * before it sends. A new choice of feed goes through select, which also notes who stood at each
 * position, so that a later roster change can drop those who left.
 */
#include "Script/FairyLayer/FairyLevelUpLayer.h"

#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/Fairy/FairyOpeners.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/Fairy/FairySighting.h"
#include "Script/FairyLayer/FairyExperience.h"
#include "Script/FairyLayer/FairyMgr.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "host/services/Dialogs.h"
#include "host/services/MainMenuLayer.h"

namespace {
constexpr int FRIRY_SER_COUNT = 6;  // feed slots

struct LevelUpState {
    LastLayer lastLayer = LastLayer::none;
    int64_t essence = 0;                           // as the host told last
    int64_t nextLevelNeed = 0, fiveLevelNeed = 0;  // of essence, by the last reply
    // The bar starts to grow from here after a success, since the roster may already hold the new
    // experience when that reply is read.
    std::optional<FairyExperience> last;           // at the last preview
    double barSpeed = ExpBars::kUsualSpeed;
};
RunState<LevelUpState> state;  // outlives the screen, and a logout

void qorCloseFairyLevelUpLayer();

class FairyLevelUpLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit FairyLevelUpLayer(int pos = 0) : fairyPos(pos) {}

    void showEssence() { label("nowMarrowNum").setString(std::to_string(state->essence)); }

    const int fairyPos;

private:
    enum class Tab { feed, essence };

    void InitLayer() override {
        onTap("closeBtn", qorCloseFairyLevelUpLayer);
        onTap("useFairyBtn", [this] { selectTab(Tab::feed); });
        onTap("useMarrowBtn", [this] { selectTab(Tab::essence); });
        for (int slot = 1; slot <= FRIRY_SER_COUNT; ++slot) onTap(numbered("fairyBtn", slot), [this] { pickFeed(); });
        onTap("quickAddBtn", [this] { quickAdd(); });
        // The two tabs share this button: it feeds the chosen companions on one and buys a single
        // level on the other.
        onTap("eatBtn", [this] {
            if (tab_ == Tab::feed) return feed();
            buyLevels(1, state->nextLevelNeed);
        });
        onTap("eatFiveBtn", [this] { buyLevels(5, state->fiveLevelNeed); });
        onTap("escortBtn", [this] {
            MainMenuLayer::getMainMenuLayer()->ShowEscortLayer(true);
            destroy();
        });
        onMessageForTheRun<FairyLevelUpLayer, &FairyLevelUpLayer::onReply>("CSFairyAddExpRsp");
        // The sighting is taken now, while the screen opens, so later messages are checked against
        // the companion first shown. If that one is gone the screen closes; otherwise only the
        // feed is thinned out.
        onMessage("CSCALBattleFairyRsp", [this, shown = FairySighting(fairyPos)](const Message&) {
            if (!shown.isStillThere()) return destroy();
            dropMovedFeed();
        });

        // Has to be read before selectTab, which moves the button on the essence tab and needs
        // this place to put it back.
        eatPlace_ = nodeOf("eatBtn").getPosition();
        showEssence();
        bars().setUp(0, 0);
        if (const PlayerFairyInfo* fairy = peekFairy(fairyPos)) showHeader(*fairy);
        showSlots();
        selectTab(Tab::feed);
    }

    ExpBars bars() const { return {picture("fairyExpNow"), picture("fairyExpNext")}; }

    void showHeader(const PlayerFairyInfo& fairy) {
        showLevel(fairy.fairyLevel);
        picture("fairyMasterIcon").setSprite(fairy.icon());
        showFairyName(label("fairyName"), fairy.fairyId, fairy.fairyGrade);
        showFairyFigure(nodeOf("fairyFrame"), fairy.fairyId);
        if (fairy.fairyGrade == kGodGrade) showGodFrame(picture("godrect"));
    }

    void showLevel(int level) {
        for (const char* name : {"masterLevelText", "fairyLevel"}) showFairyLevel(label(name), level);
    }

    // Controls count from 1 and the vector from 0, so the first choice goes to fairySerIcon1. A
    // slot beyond the choice, or one whose companion is no longer found, gets the add icon.
    void showSlots() {
        for (size_t slot = 0; slot < FRIRY_SER_COUNT; ++slot) {
            const PlayerFairyInfo* fairy = slot < selectFairysPos_.size() ? peekFairy(selectFairysPos_[slot]) : nullptr;
            picture(numbered("fairySerIcon", slot + 1))
                .setSprite(fairy ? fairy->icon() : frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_ADDFAIRY"));
        }
    }

    // Ends with a new preview because the request differs by tab: the chosen feed on one, an
    // amount of essence on the other.
    void selectTab(Tab tab) {
        tab_ = tab;
        const bool feeds = tab == Tab::feed;
        setVisible("fairyContainer", feeds);
        setVisible("marrowContainer", !feeds);
        button("useFairyBtn").setSelected(feeds);
        button("useMarrowBtn").setSelected(!feeds);
        for (const char* name : {"eatBtn", "eatText"})
            nodeOf(name).setPosition(feeds ? eatPlace_ : nodeOf("midEatFrame").getPosition());
        askForPreview();
    }

    // The picker starts from the present choice and hands back a whole one, which replaces it
    // instead of adding to it.
    void pickFeed() {
        openFairySelectLayer(FairySelectMode::toFeed(fairyPos), selectFairysPos_,
                             whileOpen([this](const std::vector<int>& chosen) { select(chosen); }));
    }

    // Keeps at most the first six positions; of eight, the last two are dropped. On the essence
    // tab no preview is asked for, as feed has no part in that one.
    void select(std::vector<int> positions) {
        selectFairysPos_ = std::move(positions);
        if (selectFairysPos_.size() > FRIRY_SER_COUNT) selectFairysPos_.resize(FRIRY_SER_COUNT);
        // Sighted anew at each choice, so both vectors name the same companions until the choice
        // is cleared.
        feedAsChosen_ = std::vector<FairySighting>(selectFairysPos_.begin(), selectFairysPos_.end());
        showSlots();
        if (tab_ == Tab::feed) askForPreview();
    }

    // Works on a copy, so that an unchanged choice causes no redraw and no request. If the feed is
    // 4, 7, 9 and the companion at 7 has gone, select gets 4, 9. It is called after the loop
    // because it replaces feedAsChosen_. Sightings left over from a cleared choice find nothing to
    // erase.
    void dropMovedFeed() {
        std::vector<int> feed = selectFairysPos_;
        for (const FairySighting& chosen : feedAsChosen_)
            if (!chosen.isStillThere()) std::erase(feed, chosen.pos());
        if (feed != selectFairysPos_) select(std::move(feed));
    }

    // Does nothing without a roster. When no feed is found, the earlier choice is emptied too, and
    // the player is told why.
    void quickAdd() {
        if (!getUserFairyList()) return;
        if (std::vector<int> feed = bestFeedFor(fairyPos, FRIRY_SER_COUNT); !feed.empty())
            return select(std::move(feed));
        selectFairysPos_.clear();
        showSlots();
        tell("M_FAIRY_LU_MORE");
    }

    // The essence offered is never more than the next level takes: with a need of 500, a stock of
    // 300 previews 300 and a stock of 900 previews 500. Before any reply the need is 0, and the
    // reply itself brings the real one.
    void askForPreview() {
        if (tab_ == Tab::feed)
            addExp(selectFairysPos_, 0, true);
        else
            addExp({}, std::min(state->essence, state->nextLevelNeed), true);
    }

    // With isPreview the server is asked only for the outcome. Both kinds are answered by
    // CSFairyAddExpRsp, where the succ flag tells them apart.
    void addExp(const std::vector<int>& feed, int64_t essence, bool isPreview) {
        sendAndWait(
            "CSFairyAddExpReq",
            {{"fairy_pos", fairyPos}, {"del_fairy_poss", feed}, {"fairy_elem", essence}, {"req_info", isPreview}});
    }

    // Taps are ignored while the bar still grows from the last success, here and in buyLevels.
    void feed() {
        if (isGrowing_) return;
        if (selectFairysPos_.empty()) return tell("M_FAIRYLU_NONE");
        addExp(selectFairysPos_, 0, false);
    }

    // Sends a number of levels, not an amount of essence. The need is only compared with the
    // host's last count, to offer ways to more essence instead of sending.
    void buyLevels(int levels, int64_t need) {
        if (isGrowing_) return;
        if (state->essence < need) return offerWaysToEssence();
        sendAndWait("CSFairyAddExpReq", {{"fairy_pos", fairyPos}, {"req_info", false}, {"times", levels}});
    }

    // Either way this screen closes first, then the market or the decomposing screen opens.
    void offerWaysToEssence() {
        const auto toShop = [this] {
            destroy();
            MainMenuLayer::getMainMenuLayer()->ShowMarketLayer(true, 1);
        };
        const auto toDecomposing = [this] {
            destroy();
            G_OpenFairyDecomposeLayer();
        };
        // Both answers lead somewhere, which a plain question has no room for.
        MessageBox::Show(localized("M_FAIRY_LU_ERROR_2"), whileOpen(toShop), whileOpen(toDecomposing),
                         MB_OKCANCELCLOSE);
        MessageBox::AdjustStyle(localized("M_GET_FAIRY"), localized("M_DECOMPOSE_FAIRY"));
    }

    // The coin cost is shown even when the rest can't be: without the companion or its fairy_info
    // the method stops there, and the needs and the bar stay as they were.
    void onReply(const Message& reply) {
        label("coinNum").setString(std::to_string(reply.number("cost_coin")));
        const std::optional<PlayerFairyInfo> fairy = getUserFairyByPos(fairyPos);
        if (!fairy || !reply.has("fairy_info")) return;
        const Message after = reply.message("fairy_info"), basic = after.message("fairy_basic");
        const int quality = getFairyQualityById(fairy->fairyId);
        // The present state comes from the roster and the next one from the reply, both under the
        // quality of the same companion.
        const FairyExperience now{quality, fairy->fairyLevel, fairy->fairyExp};
        const FairyExperience next{quality, toInt(basic.number("fairy_lv")), basic.number("fairy_exp")};
        const FairyAttributes nextAttributes = readFairyAttributes(after.messages("fairy_attrs"));

        RefreshAttrPanel(*this, &fairy->fairyAttr, &nextAttributes);
        // Without a new level the second column is blanked. This must follow RefreshAttrPanel,
        // which has just filled it.
        if (next.level == now.level)
            for (const FairyAttrRow& row : fairyAttrRows()) label(numbered("attrUpNum", row.number)).setString("");
        showFairyLevel(label("masterLevelUpText"), next.level);
        label("masterExpNum").setString(std::to_string(minus(next.total(), now.total())));
        label("costMarrowNum").setString(std::to_string(fairy->fairyNextLvExp));
        state->nextLevelNeed = fairy->fairyNextLvExp;
        // The rest of the current level plus the four whole levels after it. With 60 still
        // missing, a span(1) of 100 and a span(5) of 700, this gives 60 + 700 - 100 = 660.
        state->fiveLevelNeed = plus(fairy->fairyNextLvExp, now.span(5) - now.span(1));

        // Returns before `last` is overwritten, so the growth starts from what the last preview
        // showed.
        if (reply.flag("succ")) return celebrate(state->last.value_or(now), next);
        bars().preview(now.progress(), next.progress());
        state->last = now;
    }

    // The level label changes at once, while the bar catches up. The effects come before the
    // choice is cleared, because its size tells which slots were fed.
    void celebrate(const FairyExperience& from, const FairyExperience& to) {
        showLevel(to.level);
        for (size_t slot = 1; slot <= selectFairysPos_.size(); ++slot)
            playUpgradeEffect(nodeOf(numbered("fairySerIcon", slot)));
        selectFairysPos_.clear();
        // The eaten companions' icons stay for a moment under the effect. showSlots reads the
        // choice as it is by then, so feed picked meanwhile appears correctly.
        after(1, [this] { showSlots(); });
        // Set before grow is called, so that the callback is sure to clear it afterwards.
        isGrowing_ = true;
        bars().clearPreview();
        bars().grow(from.progress(), to.progress(), whileOpen([this] { onGrown(); }), state->barSpeed);
        if (to.level != from.level) playLevelEffect();
        tell("M_AD_TEXT3");
        playSound(SOUND_SUCCESS);
    }

    // On the essence tab the next level has a new need, so a preview is fetched. On the feed tab
    // the choice was emptied, and any newer one has asked for its own.
    void onGrown() {
        if (tab_ == Tab::essence) askForPreview();
        isGrowing_ = false;
    }

    // The effect's number serves as its tag too, so one still playing from an earlier level is
    // removed before the new one is added. It sits at half the frame's width and height.
    void playLevelEffect() {
        constexpr int kLevelEffect = 442;
        Node* effect = createEffect(kLevelEffect, false);
        if (!effect) return;
        const Size frame = frameSize(KUI_BIN, "map_ui_FRAME_FAIRY_LU_MASTER_FRAME");
        effect->setPosition({frame.width / 2, frame.height / 2});
        nodeOf("fairyMasterIcon").removeChildByTag(kLevelEffect);
        nodeOf("fairyMasterIcon").addChild(effect, 0, kLevelEffect);
    }

    std::vector<int> selectFairysPos_;  // in the order of choosing
    // Who stood at each position when it was chosen; a position alone can't tell whether its
    // companion has changed.
    std::vector<FairySighting> feedAsChosen_;
    Tab tab_ = Tab::feed;
    Point eatPlace_;  // on the feed tab
    bool isGrowing_ = false;
};

const ScreenStyle FairyLevelUpLayer::style{.tag = UITagTable::FairyLevelUpLayer,
                                           .file = "FairyLevelUpUI",
                                           .layout = "FairyLevelUpUI",
                                           .onStack = true,
                                           .hidesChat = true,
                                           .showsChatAfter = kByAnyWay};

const Route route{UITagTable::FairyLevelUpLayer, [] { openScreen<FairyLevelUpLayer>(); }};

// A free function, so that the close button and the bridge share it. It needs no open screen
// object, as the way back is in the run state.
void qorCloseFairyLevelUpLayer() {
    closeScreen<FairyLevelUpLayer>();
    returnTo(state->lastLayer);
}

// The count is stored even while the screen is closed, and InitLayer shows it at the next opening.
void RefreshFairyElementCount(int64_t count) {
    state->essence = count;
    if (auto screen = findScreen<FairyLevelUpLayer>()) screen->showEssence();
}
}  // namespace

void openFairyLevelUpLayer(int fairyPos, LastLayer lastLayer) {
    state->lastLayer = lastLayer;
    openScreen<FairyLevelUpLayer>(fairyPos);
}

int levelUpFairyPos() {
    const auto screen = findScreen<FairyLevelUpLayer>();
    return screen ? screen->fairyPos : 0;
}

// 50000 sets the speed to 1 and 25000 to 0.5. It applies from the next growth on and lasts beyond
// this screen.
void DebugExpSpeed(double number) {
    constexpr double kOneBarASecond = 50000;
    state->barSpeed = number / kOneBarASecond;
    ShowMessage(fillText("Set Exp Speed %s", {number}));
}

BRIDGE_FUNCTION(qorCloseFairyLevelUpLayer);
BRIDGE_FUNCTION(RefreshFairyElementCount);
