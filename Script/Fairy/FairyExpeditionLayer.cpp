/*
 * Shows the player's expeditions on numbered buttons and opens, for a tapped one, the dialog that
 * fits its status. InitLayer asks the server for the list, and ShowExpeditionInfo then gives the
 * expeditions their slots and redraws them through ShowSingleExpeditionInfo. The slots are kept
 * outside the screen in slotted, so an expedition stays on its button from one redraw to the next.
 * When the countdown of a running expedition reaches zero, the list is requested again.
 */
#include "Script/Fairy/FairyExpeditionLayer.h"

#include <algorithm>
#include <ranges>

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"
#include "Script/Fairy/FairyExpeditionRewardLayer.h"
#include "Script/Fairy/FairyExpeditionSelectLayer.h"
#include "Script/Fairy/FairyExpeditionWaitLayers.h"
#include "Script/Fairy/FairyMessage.h"
#include "Script/HelpUI/HelpManager.h"
#include "host/services/TimeManager.h"

namespace {
using Status = ExpeditionStatus;
// Further expeditions get no slot until the list is cleared.
constexpr size_t kSlots = 5;
constexpr Color3 kGold{255, 208, 106};

RunState<std::vector<int>> slotted;  // the expedition of each slot; lasts until the screen closes, also over a logout

// The status is looked up at the time of the tap, so a button drawn earlier still leads to the
// dialog that fits now. An expedition the player no longer has opens nothing.
void openDialogOf(int expeditionId) {
    const auto state = getActivatedExpeditonInfo(expeditionId);
    if (!state) return;
    switch (state->status) {
        case Status::preOpen:
            return openFairyExpeditionPreopenLayer(expeditionId);
        case Status::running:
            return openFairyExpeditionCountDownLayer(expeditionId);
        case Status::finished:
            return openFairyExpeditionRewardLayer(expeditionId);
        case Status::open:
            return openFairyExpeditionSelectLayer(expeditionId);
    }
}

class FairyExpeditionLayer : public Screen {
public:
    static const ScreenStyle style;

    // Sets what depends on the status first and what comes from the expedition's description last.
    // If the description is missing, the button can therefore still be tapped and has its mark and
    // countdown, but name and images stay as they were.
    void ShowSingleExpeditionInfo(int slot, const PlayerActivatedExpeditionInfo& state) {
        Button& slotButton = button(numbered("expeditionInstanceBt", slot));
        Label& name = label(numbered("expeditionInstanceNameLabel", slot));
        const Status status = state.status;
        onTap(slotButton, [id = state.exp_id] { openDialogOf(id); });
        setVisible(numbered("expeditionInstanceCountComplete", slot), status == Status::finished);
        setVisible(numbered("expeditionInstanceCountLabel", slot), status == Status::running);
        name.setColor(status == Status::preOpen ? kGrey : kGold);
        // The mark stands where the player can act: rewards to collect or companions to send.
        setMark(slotButton, status == Status::finished || status == Status::open);
        if (status == Status::running) countDown(slot, state.time);

        const auto expedition = getBasicExpeditionInfo(state.exp_id);
        if (!expedition) return hostLog("expeditionInfo is nil ");
        name.setString(expedition->name);
        showImages(slotButton, *expedition, status == Status::preOpen);
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { closeWithClick(); });
        onTap("helpBt", [] {
            showHelp("FairyExpeditionLayer");
            SetChatBar(true, -1);
        });
        // Goes by the buttons the layout has, up to the first number that is missing.
        for (int slot = 1; has(numbered("expeditionInstanceBt", slot)); ++slot)
            onTap(numbered("expeditionInstanceBt", slot), [] {});  // until the reply gives it an expedition
        sendFairyExpeditionInfoReq();
    }

    // The next list after this hands out the slots afresh, in the order of its keys.
    void onClosed(CloseWay) override { slotted->clear(); }

    static void showImages(Button& slotButton, const FairyExpeditionInfo& expedition, bool grey) {
        const auto image = [grey](const std::string& frame) {
            Sprite* sprite = frameIfAny(KICON_BIN, frame);
            return grey ? graylightWithCCSprite(sprite) : sprite;
        };
        Sprite *normal = image(expedition.iconName), *pressed = image(expedition.clickedIconName);
        // Without a normal image the button keeps the images it has. Without a pressed one the
        // normal frame is made a second time, so that the two states don't share one sprite.
        if (normal) slotButton.setImages(normal, pressed ? pressed : image(expedition.iconName));
    }

    void countDown(int slot, int64_t endTime) {
        // Slots count from 1, so these timers stay clear of TIMER_EXPEDITION_START itself, which
        // the countdown dialog uses.
        const int timer = TIMER_EXPEDITION_START + slot;
        // A redraw finds the timer of its slot running and must not start a second one.
        if (!TimeManager::Get()->hasTimer(timer))
            countdown(timer, endTime, [this, slot](int left) { showCountDownLabel(slot, left); });
        // Writes the time at once, without waiting for the timer. A run already at its end is left
        // out, because zero would make showCountDownLabel send a request, and the redraw after the
        // reply could send the next.
        if (const int64_t left = minus(endTime, serverTime()); left > 0) showCountDownLabel(slot, left);
    }

    void showCountDownLabel(int slot, int64_t left) {
        if (left == 0)
            sendFairyExpeditionInfoReq();  // only the server ends a run
        else
            label(numbered("expeditionInstanceCountLabel", slot)).setString(durationText(left));
    }
};

const ScreenStyle FairyExpeditionLayer::style{.tag = UITagTable::FairyExpeditionLayer,
                                              .file = "FairyExpeditionUILayer",
                                              .layout = "FairyExpeditionLayout",
                                              .zOrder = 10,
                                              .onStack = true,
                                              .showsChatAfter = kByAnyWay};

const Route route{UITagTable::FairyExpeditionLayer, [] { openScreen<FairyExpeditionLayer>(); }};
}  // namespace

// Slots are given before the screen is looked for, so they are also kept for a screen that opens
// later.
void ShowExpeditionInfo() {
    const auto states = getActivatedExpeditionList();
    if (!states) return;
    // An id that has a slot keeps it, and new ones go to the end. With 7 and 9 in slots 1 and 2, a
    // list of 3, 7 and 9 puts 3 into slot 3, although its key comes first.
    for (int id : *states | std::views::keys)
        if (slotted->size() < kSlots && std::ranges::count(*slotted, id) == 0) slotted->push_back(id);
    const auto screen = findScreen<FairyExpeditionLayer>();
    // Places count from 0 and buttons from 1. An expedition that has left the list is skipped but
    // holds its slot, so the ones behind it don't move up.
    for (int place = 0; screen && place < std::ssize(*slotted); ++place)
        if (const auto state = states->find((*slotted)[place]); state != states->end())
            screen->ShowSingleExpeditionInfo(place + 1, state->second);
}
