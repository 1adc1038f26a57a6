/*
 * Lists the login and VIP bundles two to a row, each with a button to claim it. setupScrollist
 * turns every item of the data center into an Offer that ties a copy of the item to its button and
 * caption. A claim sends the key of the item's kind, and a granting reply looks up the open screen
 * and marks the claimable offers of that key as taken. The host opens and closes the screen and
 * can pass clicks through the bridge functions, and the way of closing decides whether the reward
 * hub comes back.
 */
#include "Script/DailyLogin/DailyLoginLayer.h"

#include "Script/Common/Kit.h"
#include "Script/DailyLogin/dailyLoginLayerDataCenter.h"
#include "Script/DailyReward/DailyRewardMainLayer.h"
#include "Script/DailyReward/DailyRewardNetWorkHandler.h"
#include "Script/GameConfig/AwardDaily.h"
#include "Script/GameConfig/ItemTables.h"
#include "Script/GameConfig/Localization.h"
#include "host/services/XLogicManager.h"

namespace {
using State = dailyLoginOneItem::State;

constexpr int REWARD_KEY = PB_ATTR_GET_DAILY_LOGIN_REWARD_TIME, VIP_REWARD_KEY = PB_ATTR_GET_DAILY_VIP_REWARD_TIME;
constexpr const char* kLeftCell = "map_ui_dailyreward_FRAME_LOGINREWARD_FRAME_REWARDDAY1";
constexpr const char* kRightCell = "map_ui_dailyreward_FRAME_LOGINREWARD_FRAME_REWARDDAY2";
constexpr TextStyle kCaption{.size = 24, .align = Align::centre};

// Requests and replies carry this key instead of a row id. All bundles of one kind share it, so
// the state of an offer has to tell which one is meant.
int keyOf(const dailyLoginOneItem& item) { return item.isVip ? VIP_REWARD_KEY : REWARD_KEY; }

void showBundle(const Row& cell, Table::Row bundle) {
    // An empty text and "0" both stand for no icon; the caption is set in either case.
    if (const std::string_view icon = bundle.text("Task_LookFace"); !icon.empty() && icon != "0")
        cell.picture("map_ui_dailyreward_FRAME_LOGINREWARD_ICON_REWARDDAY1", frameOf(KICON_BIN, systemIconFrame(icon)));
    cell.label("map_ui_dailyreward_FRAME_LOGINREWARD_TEXT_REWARDDAY1",
               std::string(GetLuaLocalization(bundle.text("Task_Text"))), kCaption);
    int place = 0;
    for (const ItemPair reward : rewardsOf(bundle)) {
        // Advances before the item is looked up, so a reward with an unknown item lacks its
        // picture but keeps its place, and later rewards don't slide into it.
        ++place;
        if (const Table::Row item = Items[reward.id])
            cell.picture(numbered("map_ui_dailyreward_FRAME_LOGINREWARD_ICON_DAY1_REWARD", place),
                         frameOf(KICON_BIN, "map_ui_system_icon_FRAME_" + std::string(item.text("LookFace"))));
        cell.label(numbered("map_ui_dailyreward_FRAME_LOGINREWARD_NUM_DAY1_REWARD", place), amountText(reward.count),
                   {.size = 18, .align = Align::centre});
    }
}

// Unlike the rest of a right cell, its button has a place of its own in the row.
Button& addClaimButton(const Row& cell, const std::string& name, bool isLeft) {
    const ButtonLook look{.normal = "map_ui_dailyreward_FRAME_LOGINREWARD_BUTTON_GETREWARD1",
                          .pressed = "map_ui_dailyreward_FRAME_LOGINREWARD_BUTTON_GETREWARD1_CANTGET",
                          .touchPriority = -132};
    if (isLeft) return cell.button(name, "map_ui_dailyreward_FRAME_LOGINREWARD_BUTTON_GETREWARD1_CLICKED", look);
    const Row wholeRow = cell.cell(kRightCell, kLeftCell);
    return wholeRow.button(name, "map_ui_dailyreward_FRAME_LOGINREWARD_BUTTON_GETREWARD2_CLICKED", look);
}

class DailyLoginLayer : public Screen {
public:
    static const ScreenStyle style;

    void setupScrollist() {
        // The offers hold references to buttons and captions in the old rows, so they go before
        // the rows do. addOffer also derives the side of a cell from their number, which has to
        // start at 0 again.
        offers_.clear();
        list("scrollList").clearChildrens();
        TwoToARow cells(list("scrollList"), kDailyRewardSheet, "map_ui_dailyreward_FRAME_LOGINREWARD_FRAME_LINE1",
                        kLeftCell, kRightCell);
        for (const auto& [id, item] : dailyLoginLayerDataCenter::Items()) addOffer(cells.next(), id, item);
    }

    void claim(int id) {
        const auto offer = offers_.find(id);
        // Covers taps as well as clicks passed on by the host, whose id may not be in the list.
        // Nothing is sent unless the offer can be claimed now, so a click on a taken one has no
        // effect.
        if (offer == offers_.end() || offer->second.item.state != State::claimable) return;
        addMsgCallBack("CSGetDailyRewardRsp", onClaimAnswered);
        sendGetDailyRewardReq(keyOf(offer->second.item));
    }

private:
    // The item is a copy, so marking it as taken leaves the data center as it was. The two
    // references are good only as long as the row that holds the controls.
    struct Offer {
        dailyLoginOneItem item;
        Button& button;
        RIDUD::UILabelTTF& caption;
    };

    void InitLayer() override {
        setVisible("loginPanel", false);  // the older hub's part of the file
        onTap("loginCloseBtn", [this] { destroy(); });
        label("login_text_tile").setString(localized("M_DAILYREWARD_TITLE"));
        setupScrollist();
    }

    void addOffer(const Row& cell, int id, const dailyLoginOneItem& item) {
        // The number of offers so far gives the side: 0 is left, 1 right, 2 left again. It keeps
        // in step with cells.next() only if every item adds one offer, and emplace adds none for
        // an id that is already there.
        const bool isLeft = offers_.size() % 2 == 0;
        cell.picture(kLeftCell, isLeft ? kLeftCell : kRightCell);
        showBundle(cell, item.bundle);
        Button& button = addClaimButton(cell, numbered("getBtn", id), isLeft);
        // Captures the id and not the offer, so that claim looks up the state as it is at the tap.
        onTap(button, cell.ifInView([this, id] { claim(id); }));
        auto& caption = cell.label("map_ui_dailyreward_FRAME_LOGINREWARD_TEXT_GETREWARD1", "", kCaption);
        const Offer offer{item, button, caption};
        offers_.emplace(id, offer);
        // The caption was created empty; this gives it its text and the button its state. Later
        // changes of state take the same path.
        FlushOneButtonState(offer);
    }

    // Only a claimable offer has an enabled button. The caption tells just taken offers from the
    // rest, so one that can't be claimed yet has the same words as a claimable one.
    static void FlushOneButtonState(const Offer& offer) {
        const State state = offer.item.state;
        enableOrDarken(offer.button, state == State::claimable);
        offer.caption.setString(
            localized(state == State::taken ? "M_LOGINREWARD_ALREADYGOT" : "M_UNDERGROUND_GETREWARD"));
    }

    // The reply may come after the screen was closed, so the screen is looked up here instead of
    // being captured with the request. If none is open, the reply has no effect on the list.
    static void onClaimAnswered(const Message& reply) {
        const auto screen = findScreen<DailyLoginLayer>();
        if (screen && (grantsReward(reply, REWARD_KEY) || grantsReward(reply, VIP_REWARD_KEY)))
            screen->OnHandleGetReward(reply.number("key"));
    }

    // A key stands for today's bundle of its kind. The mark lasts until the list is built anew from what the host has
    // told.
    void OnHandleGetReward(int64_t key) {
        tell("M_GET_SUCCESS");
        for (auto& [id, offer] : offers_) {
            // Other bundles of the same kind match the key too; the test of the state leaves those
            // alone that are already taken or can't be claimed yet.
            if (keyOf(offer.item) != key || offer.item.state != State::claimable) continue;
            offer.item.state = State::taken;
            FlushOneButtonState(offer);
        }
    }

    void onClosed(CloseWay way) override {
        // A close by the host has no follow-up. A broadcast one only tells the manager that the
        // next UI may appear, and any other also brings back the reward hub.
        if (way == kByHost) return;
        XLogicManager::sharedManager()->notifyShowNextAppearUI();
        if (way != kByBroadcast) showDailyRewardHub(true);
    }

    std::map<int, Offer> offers_;  // by row id
};

const ScreenStyle DailyLoginLayer::style{.tag = UITagTable::DailyLoginLayer,
                                         .file = "DailyLogin",
                                         .layout = "DailyLogin",
                                         .closesOn = ClosesOn::layerCloseAndDisconnect,
                                         .closesWhenCurrent = true,
                                         .watchesForTheRun = true};

// Gives the host the layer of the opened screen, or null when no screen came of it.
Layer* CreateLayer(Layer* parent) {
    const auto screen = openScreenIn<DailyLoginLayer>(parent);
    return screen ? screen->layer() : nullptr;
}

// Goes through the same checks as a tap on the button and does nothing while the list is closed.
void onDailyLoginLayerOneItemClickEvent(int id) {
    if (auto screen = findScreen<DailyLoginLayer>()) screen->claim(id);
}

void CloseLayer() {
    closeScreen<DailyLoginLayer>();
    showDailyRewardHub(true);  // also when the list was not open
}
}  // namespace

void FlushLoginRewardLayer() {
    if (auto screen = findScreen<DailyLoginLayer>()) screen->setupScrollist();
}

BRIDGE_FUNCTION_AS("DailyLoginLayer.CreateLayer", CreateLayer);
BRIDGE_FUNCTION_AS("DailyLoginLayer.CloseLayer", CloseLayer);
BRIDGE_FUNCTION_AS("onDailyLoginLayerCloseClick", CloseLayer);
BRIDGE_FUNCTION(onDailyLoginLayerOneItemClickEvent);

// The host runs these by their files.
MODULE(kDailyLoginModule) {}
MODULE_WITH(kDailyLoginModule, "Script/DailyLogin/DailyLoginNetWorkHandler") {}
