/*
 * Runs the map of the territory war: the state of each city, the time left to play and the search
 * for an opponent. Opening it asks the server for the guild's data, and the reply fills the shared
 * Territory that labels, countdowns and taps read. A search lasts a fixed time and then checks
 * whether an opponent was stored meanwhile, which decides between the preview and a message.
 * Closing the map empties Territory again.
 */
#include "Script/Guild/ManorWarLayer.h"

#include "Script/ChatToolLayer.h"
#include "Script/Common/Kit.h"
#include "Script/GameConfig/ExchangeParameter.h"
#include "Script/Guild/ManorWarPreopenLayer.h"
#include "Script/Guild/ManorWarSelectLayer.h"
#include "Script/Guild/Territory.h"
#include "Script/HelpUI/HelpManager.h"

namespace {
constexpr int kTouchPriority = -132;
constexpr int kContributionAttribute = 416025, kContributionToSearch = 50;
constexpr int kSearchExchange = 31053;  // of ExchangeParameter
constexpr float kSearchSeconds = 5;
// City countdowns use the start number plus the city, from 1 to CITY_NUMBER. The next number is
// free for the play time, so with four cities it is 5.
constexpr int FIND_TIME_CD_INDEX = CITY_NUMBER + 1;  // the cities' countdowns come first
constexpr int SEARCH_LABLE_TAG = 3000, kSearchLabelOrder = 30;
constexpr Color3 kLockedColor{168, 168, 168}, kFreeColor{72, 255, 0}, kWaitingColor{255, 24, 0};

RunState<std::optional<int64_t>> manorContribute;  // outlives the screen, and a logout

void CSAttributesRspCallBack(const Message& reply) {
    // The reply may carry other attributes, which are ignored. Until the right key has come the
    // contribution stays empty, which find() treats as unknown and not as 0.
    for (const Message attribute : reply.messages("values"))
        if (attribute.number("key") == kContributionAttribute) *manorContribute = attribute.number("value");
}

void setImagesGreyWhenPressed(Button& button, Sprite* image) {
    // Without an image the button keeps the one it had.
    if (image) button.setImages(image, graylightWithCCSprite(image));
}

void tapCity(int city) {
    const auto state = Territory::Get().stateOf(city);
    // A city without a known state, as before the guild's data has come, ignores the tap.
    if (!state) return;
    // A locked city tells the levels it needs; a city in another state opens its own screen.
    if (state != CityState::LOCK) return openManorWarSelectLayer(city);
    if (const Table::Row row = cityRow(city))
        tell("M_MANOR_WAR_OPEN_CONDITION", row.number("Open_lv"), row.number("Guild_lv"));
}

class ManorWarLayer : public Screen {
public:
    static const ScreenStyle style;

    // A search takes its time however fast the server answers. It ends with the map.
    void search() {
        // The flag is set and tested in one step, so a second call during a search neither sends
        // another request nor starts another timer.
        if (std::exchange(isSearching_, true)) return;
        after(kSearchSeconds, [this] { endSearch(); });
        sendAndWait("CSGuildLandSearchReq");
        auto* searching = RIDUD::UILabelTTF::create(localized("M_MANOR_WAR_LOOKING_FOR"), KJLinXin, 32);
        // The tag is how endSearch finds this label again to remove it.
        putAtCentre(*layer(), searching, kSearchLabelOrder, SEARCH_LABLE_TAG);
    }

private:
    void InitLayer() override {
        layer()->setTouchHandler(kTouchPriority, true, nullptr);
        // The plain destroy is enough here, since onClosed plays the click.
        onTap("closeBt", [this] { destroy(); });
        onTap("helpBtn", [] {
            showHelp("ManorWarLayer");
            SetChatBar(true, -1);
        });
        onTap("rankBtn", [] {
            showUILayerByTag(UITagTable::TerritoryFightRankLayer, true);
            SetChatBar(true, -1);
        });
        onTap("findBt", [this] { find(); });
        setImagesGreyWhenPressed(button("findBt"), frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_FOUND"));
        label("spendNumber").setString("20");  // fixed; only the kind of item comes from the table
        picture("spendIcon").setSprite(scaled(itemIcon(toNumber(GetFromItems(kSearchExchange).itemId)), 0.5f));
        // The layout decides how many cities can be tapped: the loop stops at the first missing
        // number, so the buttons must be numbered without a gap.
        for (int city = 1; has(numbered("CityInstanceBt", city)); ++city) {
            Button& cityButton = button(numbered("CityInstanceBt", city));
            onTap(cityButton, [city] { tapCity(city); });
            setImagesGreyWhenPressed(cityButton, cityIcon(city));
        }

        // For the rest of the run.
        onMessageForTheRun<ManorWarLayer, &ManorWarLayer::CSPackGuildInfoRsp>("CSPackGuildInfoRsp");
        // The preview keeps the opponent, but its screen is not open yet when the reply comes, so
        // the map registers the handler. The handlers are in place before the requests below go
        // out.
        addMsgCallBack("CSGuildLandSearchRsp", storeSearchReply);
        addMsgCallBack("CSAttributesRsp", CSAttributesRspCallBack);
        CSPackGuildInfoReq();
        send_message("CSAttributesReq", {{"keys", std::vector{kContributionAttribute}}});
    }

    void onClosed(CloseWay way) override {
        // Territory is shared and outlives the screen, so it is reset here; the next opening fills
        // it from a new reply.
        Territory::Get() = {};
        if (way != kByHost) playSound(SOUND_CLICK);
    }

    void CSPackGuildInfoRsp(const Message& reply) {
        Territory& territory = Territory::Get();
        // This assigns to the shared object, and it must come before the loop, because
        // updateSingleCityInfo reads the cities from there.
        territory = Territory::read(reply);
        for (int city = 1; city <= CITY_NUMBER; ++city) updateSingleCityInfo(city);
        label("numberText").setString(localized("M_MANOR_WAR_NUMBER", territory.fight_times) + "/10");
        // With no time left there is nothing to count, and the time label is left alone.
        if (territory.left_tm <= 0) return;
        showPlayTimeCountDownLabel(territory.left_tm);
        // The server sends a span here, and countdown wants a moment, hence serverTimeIn. The
        // reward_tm of a city is a moment already and is passed on as it is.
        countdown(TIMER_MANORWAR_START + FIND_TIME_CD_INDEX, serverTimeIn(territory.left_tm),
                  [this](int remaining) { showPlayTimeCountDownLabel(remaining); });
    }

    Label& stateLabel(int city) { return label(numbered("CityInstanceCountLabel", city)); }

    void showState(int city, const std::string& text, Color3 color) {
        stateLabel(city).setString(text);
        stateLabel(city).setColor(color);
    }

    void updateSingleCityInfo(int city) {
        const HeldCity* held = Territory::Get().find(city);
        // A held city waits while its reward lies in the future: with reward_tm 1000 and server
        // time 940 it waits 60 seconds, and at 1000 the reward is ready.
        const bool isWaiting = held && held->reward_tm > serverTime();
        // A countdown from an earlier reply would go on writing over the label of a city that no
        // longer waits.
        if (!isWaiting) stopCountdown(TIMER_MANORWAR_START + city);
        // Locked is tested before held, so a locked city shows neither a name nor a countdown.
        if (Territory::Get().stateOf(city) == CityState::LOCK)
            return showState(city, localized("M_MANOR_WAR_LOCK"), kLockedColor);

        label(numbered("CityInstanceNameLabel", city)).setString(cityName(city));
        if (!held) return showState(city, localized("M_MANOR_WAR_HOLD_NO"), kFreeColor);
        if (!isWaiting) return setRewardReady(city);
        stateLabel(city).setColor(kWaitingColor);
        countdown(TIMER_MANORWAR_START + city, held->reward_tm,
                  [this, city](int remaining) { showCountDownLabel(city, remaining); });
    }

    void showCountDownLabel(int city, int remaining) {
        // Ticks with time left just rewrite the text. The tick that reaches 0 turns the city over
        // to its reward, and onCityRewardReady is called last, when CityStatus already says so.
        if (remaining > 0) return stateLabel(city).setString(localized("M_MANOR_WAR_TIME") + durationText(remaining));
        setRewardReady(city);
        stateLabel(city).setColor(kGreen);
        onCityRewardReady(city);
    }

    void setRewardReady(int city) {
        // The state changes here on the client's own clock, without a message from the server, so
        // that a tap on the city sees it at once.
        Territory::Get().CityStatus[city] = CityState::REWARD;
        stateLabel(city).setString(localized("M_MANOR_WAR_GET_REWARD"));
    }

    void showPlayTimeCountDownLabel(int64_t remaining) {
        label("timeText").setString(localized("M_MANOR_WAR_NUMBER_TIME") + durationText(remaining));
    }

    void find() {
        // A contribution of 49 is refused and 50 passes. An unknown one passes as well, so a late
        // reply does not block the search.
        if (*manorContribute && **manorContribute < kContributionToSearch) return tell("M_MANOR_WAR_CONTRIBUTION");
        if (Territory::Get().fight_times <= 0)
            return ShowMessage("You don't have any searches left. Please try again later.");
        search();
    }

    void endSearch() {
        // The flag falls before the result is shown, so the player can search again after finding
        // nobody.
        isSearching_ = false;
        layer()->removeChildByTag(SEARCH_LABLE_TAG);
        // A stored opponent is the sign of success. The preview takes it out when it opens, so it
        // does not count for the next search.
        if (hasSearchReply())
            openManorWarPreopenLayer();
        else
            tell("M_MANOR_WAR_NO_PEOPLE");
    }

    bool isSearching_ = false;
};

const ScreenStyle ManorWarLayer::style{.tag = UITagTable::ManorWarLayer,
                                       .file = "ManorWarUILayer",
                                       .layout = "ManorWarLayout",
                                       .zOrder = 10,
                                       .showsChatAfter = kByAnyWay};

const Route route{UITagTable::ManorWarLayer, [] { openScreen<ManorWarLayer>(); }};

void ManorWarUIDiamondLayerOkBtnClick() {
    // The map may have been closed before the answer comes; then no search starts.
    if (auto map = findScreen<ManorWarLayer>()) map->search();
}

void ManorWarUIDiamondLayercancelBtnClick() {}
}  // namespace

Layer* manorWarMapLayer() {
    const auto map = findScreen<ManorWarLayer>();
    return map ? map->layer() : nullptr;
}

BRIDGE_FUNCTION(ManorWarUIDiamondLayerOkBtnClick);
BRIDGE_FUNCTION(ManorWarUIDiamondLayercancelBtnClick);
