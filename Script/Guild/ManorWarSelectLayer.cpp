/*
 * Shows one city of the territory war, where the player picks a garrison or asks the server to
 * suggest one, occupies the city, or collects its reward. The city's state lives in Territory and
 * not here: updateUI() reads it afresh whenever guild info arrives. The replies to occupying and
 * collecting therefore don't change the state themselves but ask for the guild info again. Picker,
 * suggestion and held record all pass through showFairySelected(), whose stored positions occupy()
 * sends.
 */
#include "Script/Guild/ManorWarSelectLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairySelectLayer.h"
#include "Script/Guild/ManorTroop.h"
#include "Script/Guild/Territory.h"
#include "Script/PeakArena/FairyTroop.h"

namespace {
constexpr int kTouchPriority = -134;
constexpr int kItemsShown = 2;  // of what was won, and of what was lost

// A non-zero res is a refusal: its code is shown and the rewards are not read. Otherwise there is
// one message for each item.
void tellOfCollection(const Message& reply) {
    if (const int64_t refusal = reply.number("res"))
        return ShowMessage(numbered("Failed to get rewards. ret:", refusal));
    for (const ItemPair item : readItems(reply.messages("rewards")))
        ShowMessage(localized("M_GETREWARD_BUTTON") + amountText(item.count) + " " + itemName(item.id));
}

class ManorWarSelectLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit ManorWarSelectLayer(int city) : CityId_(city) {}

    // A city with no known state counts as LOCK, and LOCK leaves the screen as it was. UNLOCK
    // offers holding and recommending, REWARD offers collecting, and OWNED offers neither.
    void updateUI() {
        const CityState state = Territory::Get().stateOf(CityId_).value_or(CityState::LOCK);
        if (state == CityState::LOCK) return;
        setVisible({"holdBt", "recommendBt", "holdLabel", "recommmendLabel"}, state == CityState::UNLOCK);
        setVisible({"getRewardBt", "getRewardBtLabel"}, state == CityState::REWARD);
        // The held record decides this half, not the state: with one, the garrison and its gains
        // are shown, without one, slots to fill.
        if (const HeldCity* held = Territory::Get().find(CityId_))
            showHeldCity(*held);
        else
            showFreeCity();
    }

    int city() const { return CityId_; }

private:
    void InitLayer() override {
        layer()->setTouchHandler(kTouchPriority, true, nullptr);
        onTap("closeBt", [this] { closeWithClick(); });
        onTap("recommendBt", [this] { recommend(); });
        onTap("holdBt", [this] { occupy(); });
        // The server's groups count from 0, so city 3 is asked for as group 2.
        onTap("getRewardBt", [this] { send_message("CSGetGuildLandRewardReq", {{"group", CityId_ - 1}}); });
        picture("cityicon").setSprite(cityIcon(CityId_));
        label("cityname").setString(cityName(CityId_));
        label("holdLabel").setString(localized("M_MANOR_WAR_HOLD"));

        listenForTheRun();
        updateUI();
    }

    // An occupation or a collection counts also when the screen has closed meanwhile.
    static void listenForTheRun() {
        using Self = ManorWarSelectLayer;
        // The two static handlers look the screen up themselves, so they can do their work without
        // one. The other two replies concern only what the screen shows, and are bound as its
        // methods.
        addMsgCallBack("CSSetGuildLandTeamRsp", CSSetGuildLandTeamRsp);
        onMessageForTheRun<Self, &Self::GuildCalGuildLandRsp>("GuildCalGuildLandRsp");
        addMsgCallBack("CSGetGuildLandRewardRsp", CSGetGuildLandRewardRsp);
        onMessageForTheRun<Self, &Self::CSPackGuildInfoRsp>("CSPackGuildInfoRsp");
    }

    // The guild info is asked for again whatever res says; only the message depends on success and
    // on an open screen.
    static void CSSetGuildLandTeamRsp(const Message& reply) {
        const auto screen = findScreen<ManorWarSelectLayer>();
        if (screen && reply.number("res") == 0) ShowMessage(localized("M_MANOR_WAR_HOLD") + cityName(screen->CityId_));
        CSPackGuildInfoReq();
    }

    // The screen closes after a refusal too, once the message has told of it.
    static void CSGetGuildLandRewardRsp(const Message& reply) {
        tellOfCollection(reply);
        CSPackGuildInfoReq();
        if (const auto screen = findScreen<ManorWarSelectLayer>()) screen->closeWithClick();
    }

    void GuildCalGuildLandRsp(const Message& reply) { showFairySelected(readPositions(reply)); }
    void CSPackGuildInfoRsp(const Message&) { updateUI(); }  // the map's handler is older, and has read the reply

    // Keeps the list and the flag in step with the slots. occupy() needs both: the flag says
    // whether there is a troop to send, the list is what it sends.
    void showFairySelected(std::vector<int> positions) {
        selectedFairyTable_ = std::move(positions);
        hasAddFairy_ = showManorTroop(*this, "fairyBt", "elementIcon", selectedFairyTable_);
    }

    // Clears the flag but not the list, so occupy() refuses until a troop is shown again, while
    // the picker still opens with the earlier choice.
    void showFreeCity() {
        hasAddFairy_ = false;
        lockSlots(*this, "fairyBt");
        for (int slot = 1; slot <= kTroopSlots; ++slot) onTap(numbered("fairyBt", slot), [this] { pickGarrison(); });
    }

    // The city may come to be held after its slots were bound, and also while the picker is open.
    void pickGarrison() {
        if (isHeld()) return;
        const auto take = [this](const std::vector<int>& chosen) {
            if (!isHeld()) showFairySelected(chosen);
        };
        openFairySelectLayer(FairySelectMode::forManorWar(Territory::Get().garrisonedFairys()), selectedFairyTable_,
                             whileOpen(take));
    }

    void showHeldCity(const HeldCity& held) {
        showFairySelected(held.fairyList);
        showFirstItems(*this, "getrewardicon", "getrewardnum", held.rewards, kItemsShown);
        showFirstItems(*this, "loserewardicon", "loserewardnum", held.lostReward, kItemsShown);
        showScore("getScoreIcon", "getScoreLabel", held.reward_score);
        showScore("loseScoreIcon", "loseScoreLabel", held.lost_score);
    }

    // A score the server didn't send leaves icon and label untouched, whereas a score of 0 is
    // shown as an amount.
    void showScore(const std::string& icon, const std::string& amount, std::optional<int64_t> score) {
        if (!score) return;
        picture(icon).setSprite(territoryScoreIcon());
        label(amount).setString(amountText(*score));
    }

    bool isHeld() const { return Territory::Get().find(CityId_) != nullptr; }

    // True means that the player has been told and the caller must stop.
    bool refuseWhenHeld() const {
        if (isHeld()) ShowMessage("already owned this city");
        return isHeld();
    }

    void recommend() {
        if (!refuseWhenHeld()) send_message("GuildCalGuildLandReq", {});
    }

    // Ownership is checked before the troop, so an owned city gives its own message even with
    // empty slots. Nothing changes on the screen here; the reply handler does the rest.
    void occupy() {
        if (refuseWhenHeld()) return;
        if (!hasAddFairy_) return ShowMessage("no fairy,add first");
        send_message("CSSetGuildLandTeamReq", {{"group", CityId_ - 1}, {"poss", selectedFairyTable_}});
    }

    const int CityId_;
    std::vector<int> selectedFairyTable_;
    bool hasAddFairy_ = false;  // some slot shows a companion
};

const ScreenStyle ManorWarSelectLayer::style{.tag = UITagTable::ManorWarSelectLayer,
                                             .file = "ManorWarSelect",
                                             .layout = "ManorWarSelectLayout",
                                             .zOrder = 10,
                                             .showsChatAfter = kByAnyWay};
}  // namespace

void openManorWarSelectLayer(int city) { openScreen<ManorWarSelectLayer>(city); }

// Another city's countdown leaves the open screen alone. The new state must be in Territory before
// this call, because updateUI() reads it from there.
void onCityRewardReady(int city) {
    const auto screen = findScreen<ManorWarSelectLayer>();
    if (screen && screen->city() == city) screen->updateUI();
}
