// The screen that trades five fresh companions of quality 4 for one that the server chooses.
#include <algorithm>

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/SpriteElf/SpriteMergeListItem.h"
#include "Script/SpriteElf/SpriteMergeSlot.h"
#include "host/engine/Action.h"
#include "host/services/SpriteFactory.h"

namespace {
// Reaching the end of the list adds the next batch, so 25 candidates appear as 10, 10 and 5 rows.
constexpr int kRowBatch = 10;
constexpr int kIdleEffect = 361, kMergeEffect = 450;  // also their tags in the merge area
// playMerge runs these one after another, so choosing starts again 0.3 + 1 + 1.5 = 2.8 after the
// reply.
constexpr float kFlightTime = 0.3f, kEffectTime = 1, kResultTime = 1.5f;

// A round begins in startChoosing. Taps fill the slots through choose, and merge locks the screen
// and sends the chosen ids. The reply reaches onMerged, which starts the timed sequence of
// playMerge: flight, effect, result, and startChoosing again, which unlocks. The result stays on
// show into the new round until a tap takes it down.
class SpriteMergeLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    struct Slot {
        SpriteMergeSlot look;
        std::optional<SpriteMergeListItem> chosen = {};
        // Keeps its old value after free(), so it counts only while chosen is set.
        int fairyId = 0;

        bool isFree() const { return !chosen; }
        void free() {
            chosen.reset();
            look.showFree();
        }
    };

    void InitLayer() override {
        onTap("mergeCloseBtn", [this] { closeWithClick(); });
        onClick("directionsBt", [] { showHelp("SpriteMergeLayer"); });
        onClick("oneKeyMergeBtn", [this] { merge(); });
        setVisible({"oneKeyChoseBtn", "oneChoseBtnLable"}, false);
        list("contentList").setScrollEndHandler(whileOpen([this] { AddFairyData(); }));
        // The slots must exist before startChoosing, which resets each of them.
        for (int number = 1; number <= SpriteMergeSlot::kCount; ++number) slots_.push_back({{*this, number}});
        // Created before Reset, which finds this effect by its tag to make it visible.
        playEffect(kIdleEffect, true);
        Reset();
        startChoosing();
        addMsgCallBack("CSExchangeSpiritRsp", onMerged);  // stays: the player hears of the result after closing too
    }

    void startChoosing() {
        isLocked_ = false;
        // Slots, rows and candidates are renewed together, because a filled slot refers to a row
        // of the list that is cleared next.
        for (Slot& slot : slots_) slot.free();
        list("contentList").clearChildrens();
        waiting_ = getMergeCandidates();
        setVisible("mergeChoseText3", waiting_.empty());
        AddFairyData();
    }

    void AddFairyData() {
        addBatch(list("contentList"), waiting_, kRowBatch, [this](const PlayerFairyInfo& fairy) {
            const auto item = SpriteMergeListItem::create(list("contentList"), fairy);
            onTap(item.row.self(), [this, item] { tapped(item); });
        });
    }

    void tapped(const SpriteMergeListItem& item) {
        // Stands before the lock check, so a tap during the result's time on show already takes it
        // down, although nothing can be chosen until startChoosing unlocks.
        if (ifShouldReset_) Reset();
        if (isLocked_) return;
        const auto held =
            std::ranges::find_if(slots_, [&](const Slot& slot) { return slot.chosen && slot.chosen->pos == item.pos; });
        // A row out of view is not chosen or released. Its look is just set back to what the slots
        // say.
        if (!item.row.isInView()) return item.setSelected(held != slots_.end());  // the touch may have changed its look
        if (held == slots_.end()) return choose(item);
        held->free();
        item.setSelected(false);
        playSound(SOUND_EFFECT_CLICK);
    }

    void choose(const SpriteMergeListItem& item) {
        const auto slot = std::ranges::find_if(slots_, &Slot::isFree);
        // With the slots full, a further companion is refused and the row stays unselected. One
        // has to be released first.
        if (slot == slots_.end()) return tell("M_MERGE_13");
        const PlayerFairyInfo* fairy = peekFairy(item.pos);
        if (!fairy) return item.row.remove();  // it has left the roster since the list was made
        // Choosing the same companion twice in a row, with a release between, makes no second
        // sound here.
        if (std::exchange(lastChosenPos_, item.pos) != item.pos) playSound(SOUND_EFFECT_CLICK);
        item.setSelected(true);
        slot->chosen = item;
        slot->fairyId = fairy->fairyId;
        slot->look.show(*fairy);
    }

    void merge() {
        if (isLocked_) return;
        // Past this check each slot has a chosen row, which the loop below relies on when it
        // dereferences chosen.
        if (std::ranges::any_of(slots_, &Slot::isFree)) return tell("M_MERGE_11");
        std::vector<int> fairyIds;
        for (const Slot& slot : slots_) {
            fairyIds.push_back(slot.fairyId);
            // The rows go before the reply comes. chosen stays set, so the slots still count as
            // filled until startChoosing frees them.
            slot.chosen->row.remove();
            slot.look.hideName();
        }
        sendAndWait("CSExchangeSpiritReq", {{"use_spirits", fairyIds}});
        isLocked_ = true;  // after a refusal, until the screen is closed
    }

    // Static because it can run with the screen closed: it looks the screen up instead of holding
    // on to one. Of several ids the last is shown, and an empty list gives 0, which means no
    // result.
    static void onMerged(const Message& reply) {
        const std::vector<int64_t> obtained = reply.numbers("get_spirits");
        const int fairyId = obtained.empty() ? 0 : toInt(obtained.back());
        if (fairyId > 0) tell("M_MERGE_12");
        if (auto screen = findScreen<SpriteMergeLayer>()) screen->playMerge(fairyId);
    }

    void playMerge(int obtainedFairyId) {
        isLocked_ = true;  // also for the reply to an earlier opening
        for (const Slot& slot : slots_) slot.look.flyToMergeArea(kFlightTime);
        // Stops a sequence still running from an earlier reply, whose last step would otherwise
        // unlock the screen in the middle of this one.
        mergeArea().stopAllActions();
        mergeArea().runAction(
            sequence({delay(kFlightTime), callFunction(whileOpen([this] { showMergeEffect(); })), delay(kEffectTime),
                      callFunction(whileOpen([=, this] { showResult(obtainedFairyId); })), delay(kResultTime),
                      callFunction(whileOpen([this] { startChoosing(); }))}));
    }

    Node& mergeArea() const { return nodeOf("mergeSpriteAnimation"); }

    void playEffect(int id, bool loop) { putAtCentre(mergeArea(), createEffect(id, loop), 0, id); }

    void showIdleEffect(bool shown) {
        if (Node* effect = mergeArea().getChildByTag(kIdleEffect)) effect->setVisible(shown);
    }

    void showMergeEffect() {
        showIdleEffect(false);
        playSound(SOUND_MERGE);
        playEffect(kMergeEffect, false);
    }

    void showResult(int fairyId) {
        // Without a new companion the merge area returns to its idle look, and ifShouldReset_
        // stays false, as there is no result to take down.
        if (fairyId <= 0) return Reset();
        const FairyBasicInfo& kind = getFairyBasicInfo(fairyId);
        // A figure left from before is removed first, so that two don't stand in the merge area.
        // The idle effect stays hidden until Reset.
        SpriteFactory::sharedFactory()->RemoveElfFromParent(&mergeArea());
        showFigure(mergeArea(), fairyId);
        showResultTexts(kind.name, getFairyQualityStr(kind.quality));
        ifShouldReset_ = true;
    }

    void showResultTexts(const std::string& name, const std::string& quality) {
        // One tag serves both texts, since each has a parent node of its own.
        constexpr int kFontSize = 18, kTextTag = 1;
        putAtCentre(nodeOf("mergeFairyNameLabel"), RIDUD::UILabelTTF::create(name, KJLinXin, kFontSize), 0, kTextTag);
        putAtCentre(nodeOf("mergeFairyQuality"), RIDUD::UILabelTTF::create(quality, KJLinXin, kFontSize), 0, kTextTag);
    }

    // Restores the merge area and its two texts and leaves slots and lock alone, so it can run in
    // the middle of a tap or of the merge sequence.
    void Reset() {
        showResultTexts(localized("M_WORLDBOSS_HP"), localized("M_WORLDBOSS_HP"));
        SpriteFactory::sharedFactory()->RemoveElfFromParent(&mergeArea());
        showIdleEffect(true);
        ifShouldReset_ = false;
    }

    std::vector<Slot> slots_;
    std::deque<PlayerFairyInfo> waiting_;  // candidates without a row
    int lastChosenPos_ = 0;
    bool isLocked_ = false;       // from the request to the end of the merge sequence
    bool ifShouldReset_ = false;  // a result is on show
};

const ScreenStyle SpriteMergeLayer::style{.tag = UITagTable::SpriteMergeLayer,
                                          .file = "SpriteMergeLayer",
                                          .layout = "SpriteMergeLayout",
                                          .zOrder = 9,
                                          .onStack = true,
                                          .closesOn = ClosesOn::nothing};

const Route route{UITagTable::SpriteMergeLayer, [] { openScreen<SpriteMergeLayer>(); }};
}  // namespace
