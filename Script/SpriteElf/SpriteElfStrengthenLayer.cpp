// The panel that trains the hero's courage, charm and trick. The host builds it, beside the bag.
#include <algorithm>
#include <array>

#include "Script/Common/Kit.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/ScreenStack.h"
#include "host/services/SpriteFactory.h"
#include "host/services/UserData.h"

namespace {
// Types run from 1 to this number and form the names of the buttons, selection icons and price
// labels. A further type needs its button and icon in the layout and its row in ExchangeParameter.
constexpr int kTrainingTypes = 4;

struct Training {
    int SelectAwakeType = 0;  // 0 before the first choice
    // Set by RefreshStrengthenSelfPotentialCount, even while the panel is closed, and read when
    // the panel shows its training part.
    int64_t remainingPotential = 0;
};
RunState<Training> training;  // outlives the panel, and a logout

// Binds a field of the user's data to its update event and its two labels, so that loops can treat
// the three values alike. now() reads through the member pointer at each call and therefore gives
// the current value.
struct TrainedValue {
    int UserInfo::*field;
    int event;
    const char *nowLabel, *afterLabel;
    int64_t now() const { return UserData::GetUserInfo().*field; }
};
constexpr TrainedValue kCourage{&UserInfo::courage, GM_ATTR_COURAGE_UPDATE, "trainNumPowerNowLabel",
                                "trainNumPowerMaxLabel"};
constexpr TrainedValue kCharm{&UserInfo::charm, GM_ATTR_CHARM_UPDATE, "trainNumIntellectNowLabel",
                              "trainNumIntellectMaxLabel"};
constexpr TrainedValue kTrick{&UserInfo::trick, GM_ATTR_TRICK_UPDATE, "skillNumIntellectNowLabel",
                              "skillNumIntellectMaxLabel"};
// The order must match that of the changes that HandleAwakeSuccessMessage passes on, because
// ShowNextAttributeInfo pairs them by place.
constexpr std::array kValues{kCourage, kCharm, kTrick};

int64_t totalPotential() { return LuaSpriteElfDataCenter::get().GetTotalPotential(); }

Color3 colorOfChange(int64_t change) {
    if (change == 0) return kYellow;
    return change > 0 ? kGreen : kRed;
}

struct TrainingPrice {
    int64_t first = 0, second = 0;
};

// Type 2 reads row 21298 + 2 = 21300. The resize gives exactly two items, so both indexes below
// are valid even for an empty row. Type 1 reports 0 as its second price, whatever its row holds.
TrainingPrice trainingPrice(int type) {
    constexpr int kPrices = 21298;  // + type, in ExchangeParameter
    std::vector<ItemPair> items = itemPairs(ExchangeParameter[kPrices + type].text("FromItems"));
    items.resize(2);  // what a row lacks shows as 0
    return {items[0].count, type == 1 ? 0 : items[1].count};
}

// The panel switches between two parts. The training part offers the types with their prices, and
// its request is answered by HandleAwakeSuccessMessage, which shows the changes in the result
// part. From there, saving sends a confirmation and HandleSaveAwakeResultMessage leads back to the
// training part, while cancelling goes back at once and sends nothing.
class CCSpriteElfStrengthenLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit CCSpriteElfStrengthenLayer(Layer* parent) : parent_(parent) {}

    void showRemainingPotential() { label("remainNum").setString(std::to_string(training->remainingPotential)); }

    void showTraining() {
        showPart(Part::training);
        for (int type = 1; type <= kTrainingTypes; ++type) {
            const TrainingPrice price = trainingPrice(type);
            showPrice(numbered("trainNumItemLabel", type), price.first);
            showPrice(numbered("trainExNumItemLabel", type), price.second);
        }
        showRemainingPotential();
        // The last choice is selected again. On the first opening it is 0, which becomes type 1,
        // so that the request has a type to send.
        AwakeListOneItemClick(std::max(training->SelectAwakeType, 1));
    }

    void ShowNextAttributeInfo(const std::array<int64_t, kValues.size()>& changes) {
        // Must come before the loop, because showPart empties the labels that the loop fills.
        showPart(Part::result);
        for (size_t place = 0; place < kValues.size(); ++place) {
            // The server sends differences, not new values: courage 50 with a change of -3 shows
            // 47 in red, and with a change of 0 it shows 50 in yellow. A sum of 0 leaves the label
            // empty.
            const int64_t change = changes[place], sum = plus(kValues[place].now(), change);
            Label& after = label(kValues[place].afterLabel);
            after.setString(sum == 0 ? "" : std::to_string(sum));
            after.setColor(colorOfChange(change));
            showNow(kValues[place]);
        }
    }

private:
    enum class Part { none, training, result };

    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("awarkBtn", [] {
            // The type is read when the button is tapped, so it is the latest choice and not the
            // one from when the panel opened.
            SpriteFactory::sharedFactory()->SendElfAwakeMessage(training->SelectAwakeType);
            PushOneWaitingLayer("CSTrainReq");
        });
        onTap("saveBtn", [] {
            SpriteFactory::sharedFactory()->SendAwakeConfigMessage();
            PushOneWaitingLayer("CSTrainDetermineReq");
        });
        onTap("cancelBtn", [this] { showTraining(); });
        for (int type = 1; type <= kTrainingTypes; ++type)
            onTap(numbered("trainItemBtn", type), [this, type] { AwakeListOneItemClick(type); });
        for (int event : {GM_ATTR_COIN_UPDATE, GM_ATTR_SP_DIAMOND_UPDATE}) onEvent(event, [this] { showMoney(); });
        for (const TrainedValue& value : kValues) {
            // The value is captured by copy, so the handler doesn't depend on the loop's
            // reference. The direct call after it fills the label before any event has come.
            onEvent(value.event, [this, value] { showNow(value); });
            showNow(value);
        }

        const int64_t potential = totalPotential();
        label("trainTxtMaxPotentialLabel")
            .setString(std::to_string(potential) + localized("SPRITE_ELFSTRENGTHEN_LABEL"));
        showMoney();
        // Without potential neither part is shown, and prices and selection are not filled in.
        if (potential == 0)
            showPart(Part::none);
        else
            showTraining();
        enterStackAs(parent_ ? parent_ : layer());
    }

    // The host knows the panel by the layer that it has given, on its stack and as the current screen.
    void enterStackAs(Layer* known) {
        PushOneLayer(known);
        // Removes the same pointer that was pushed, which may be the host's parent and not the
        // panel's own layer.
        atEnd([known] { RemoveOneLayer(known); });
        onEvent(GM_LUA_LAYER_CLOSE, [this, known] {
            // The broadcast names no layer, so the panel compares the current one with its own and
            // closes when another has taken its place.
            if (G_CurLayerInstance() != known) destroy(kByBroadcast);
        });
    }

    void onClosed(CloseWay way) override {
        auto* menu = MainMenuLayer::getMainMenuLayer();
        // A close through GlobalCloseLayer comes from the host and is not reported back to it. The
        // menu may also be absent.
        if (menu && (way == kByPlayer || way == kByBroadcast)) menu->onReceivedElfStrengthLayerClosed();
    }

    void showPart(Part part) {
        setVisible("awarkContainer", part == Part::training);
        setVisible("saveContainer", part == Part::result);
        // Emptied for whichever part comes next, so the numbers of an earlier result don't linger
        // beside the training part.
        for (const TrainedValue& value : kValues) label(value.afterLabel).setString("");
    }

    void showPrice(const std::string& name, int64_t price) {  // a layout may leave any of them out
        if (has(name)) label(name).setString(std::to_string(price));
    }

    void showNow(const TrainedValue& value) { label(value.nowLabel).setString(std::to_string(value.now())); }

    void showMoney() { showCoinsAndDiamonds(*this, "MoneyLabel", "diamondLabel"); }

    void AwakeListOneItemClick(int chosen) {
        // Kept in the run state, from which the request takes it and the next opening restores it.
        training->SelectAwakeType = chosen;
        for (int type = 1; type <= kTrainingTypes; ++type)
            setVisible(numbered("trainSelectIcon", type), type == chosen);
    }

    Layer* parent_;  // the host's, around the panel's own; may be null
};

const ScreenStyle CCSpriteElfStrengthenLayer::style{.tag = -1,  // none
                                                    .file = "SpriteElfStrengthenPanel",
                                                    .layout = "SpriteElfStrengthenPanel",
                                                    .closesOn = ClosesOn::disconnect};

void GlobalCloseLayer() {
    if (auto panel = findScreen<CCSpriteElfStrengthenLayer>()) panel->destroy(kByHost);
}

void RefreshStrengthenSelfPotentialCount(int64_t count) {
    // Stored before the panel is looked for, so a count that arrives while it is closed shows at
    // the next opening.
    training->remainingPotential = count;
    if (auto panel = findScreen<CCSpriteElfStrengthenLayer>()) panel->showRemainingPotential();
}

void HandleAwakeSuccessMessage(int64_t courage, int64_t charm, int64_t trick, std::optional<bool> success) {
    auto panel = findScreen<CCSpriteElfStrengthenLayer>();
    // A missing flag counts as a failure. The panel then stays on the part it was showing.
    if (panel && success.value_or(false)) panel->ShowNextAttributeInfo({courage, charm, trick});
}

bool HandleSaveAwakeResultMessage() {
    if (auto panel = findScreen<CCSpriteElfStrengthenLayer>()) panel->showTraining();
    return true;
}

void GlobalCreateElfStengthenLayer(Layer* parent) {  // which may be null
    // A second call while the panel is open does nothing, even with another parent.
    if (findScreen<CCSpriteElfStrengthenLayer>()) return;
    // The parent is the host's and must outlast the panel, which therefore takes a layer of its own inside it.
    Layer* own = parent ? Layer::create() : nullptr;
    if (parent) parent->addChild(own);
    // The panel is built in its own layer but registered under the parent. With a null parent both
    // arguments are null, and enterStackAs falls back to the panel's layer.
    openScreenIn<CCSpriteElfStrengthenLayer>(own, parent);
}

// How far the three can be trained. The server enforces it, not the panel.
int64_t GetMaxForce() { return plus(totalPotential(), kCourage.now()); }
// With a total potential of 120 and a charm of 45 this gives 165. It grows with the elves owned
// and with the value itself.
int64_t GetMaxIntelligence() { return plus(totalPotential(), kCharm.now()); }
int64_t GetMaxSkill() { return plus(totalPotential(), kTrick.now()); }
}  // namespace

BRIDGE_FUNCTION(GlobalCreateElfStengthenLayer);
BRIDGE_FUNCTION(GlobalCloseLayer);
BRIDGE_FUNCTION(RefreshStrengthenSelfPotentialCount);
BRIDGE_FUNCTION(HandleAwakeSuccessMessage);
BRIDGE_FUNCTION(HandleSaveAwakeResultMessage);
BRIDGE_FUNCTION(GetMaxForce);
BRIDGE_FUNCTION(GetMaxIntelligence);
BRIDGE_FUNCTION(GetMaxSkill);
// The names used towards the host differ from the fields: force is courage, intelligence is charm
// and skill is trick.
BRIDGE_FUNCTION_AS("GetHeroForce", [] { return kCourage.now(); });
BRIDGE_FUNCTION_AS("GetHeroIntelligence", [] { return kCharm.now(); });
BRIDGE_FUNCTION_AS("GetHeroSkill", [] { return kTrick.now(); });
