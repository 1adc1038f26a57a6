/*
 * Shows the map where the hero is, the elves to be found and the tries left, and lets the player
 * pay for another map or take one of the two choices of an event. The screen keeps no exploration
 * state of its own: each redraw reads it from ElfExploreDataCenter. Taps send requests; when the
 * data there changes, the refresh functions at the end look for the open screen and redraw the
 * part concerned.
 */
#include "Script/SpriteElfExplore/ElfExploerLayer.h"

#include "Script/Common/Kit.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "Script/SpriteElf/ElfDrawing.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "Script/SpriteElfExplore/ElfExploreDataCenter.h"
#include "Script/SpriteElfExplore/ExchangeElfLayer.h"
#include "host/services/Dialogs.h"
#include "host/services/ElfServices.h"
#include "host/services/ScreenStack.h"
#include "host/services/SpriteFactory.h"

namespace {
using namespace ElfExploreDataCenter;

constexpr int kChoices = 2;
constexpr const char* kNoTryLeft = "Today Over ";

bool hasTries() { return ExploreLeftTimes() > 0; }
// The column of the current map holds a localization key, not the text itself.
std::string mapText(std::string_view column) { return GetLuaLocalization(Explore[MapId()].text(column)); }

// Given to the diamond question as its callback. The tries are counted again here because the last
// one may have gone while the question was open; then no request is sent.
void refreshMap() {
    if (!hasTries()) return ShowMessage(kNoTryLeft);
    ElfExploreManger::Get()->SendExploreReq(ElfExploreManger::kPaidRefresh);
    PushOneWaitingLayer("CSExploreReq");
}

class ElfExploerLayer : public Screen {
public:
    static const ScreenStyle style;

    void ShowLeftScrollList() {
        // This also runs while the screen is open, after a reward with an elf, so the old rows
        // must go first or each elf would be listed twice.
        list("elfScrollList").clearChildrens();
        for (int elfId : GetExploreElfTabel()) ShowOneListItem(elfId);
    }

    void FreshRightPanel() {
        constexpr Color3 kOrange{255, 144, 0};
        // 0 means that no map has arrived yet. The panel then stays as it is until
        // refreshExplorationMap calls again.
        if (MapId() == 0) return;
        const auto encounter = GetMapElfIdAndEventId(MapId());
        // The name turns orange only while the map has an elf that the hero lacks; otherwise it is
        // white.
        label("exploer_map_name").setString(mapText("UI_Name"));
        label("exploer_map_name").setColor(encounter ? kOrange : kWhite);
        button("freshBtn").setEnabled(!encounter || !hasTries());  // so that nobody pays to walk past an elf
        showMapPicture();
        // The figure of the map before has to go even when the new map has no encounter, as
        // nothing would be drawn over it.
        for (const char* holder : {"ElfExploerContainer", "exploer_map_icon"})
            SpriteFactory::sharedFactory()->RemoveElfFromParent(&nodeOf(holder));
        if (encounter) showElfFigure(nodeOf("exploer_map_icon"), encounter->elfId);
    }

    // Tries that arrive later don't bring the buttons back: the next opening does.
    void ShowExploreNumsInfoPanel() {
        // A count below zero shows as 0 too, in line with hasTries.
        label("exploer_tip_info").setString(hasTries() ? std::to_string(ExploreLeftTimes()) : "0");
        if (!hasTries()) setVisible({"freshBtn", "exploerBtn", "exploer_fresh_btn_txt", "exploer_go_btn_txt"}, false);
    }

private:
    // The event panel starts hidden and opens only through explore. The three redraws at the end
    // fill the screen from what the data center holds already, so it needs no new report to be
    // complete.
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("helpBt", [] { showHelp("ElfExploerLayer"); });
        onTap("freshBtn", [this] { offerRefresh(); });
        onTap("exploerBtn", [this] { explore(); });
        // The number is captured by value, so each button sends its own choice, 1 or 2.
        for (int choice = 1; choice <= kChoices; ++choice)
            onTap(numbered("choice_Btn_", choice), [this, choice] { choose(choice); });
        for (int event : {GM_ATTR_COIN_UPDATE, GM_ATTR_SP_DIAMOND_UPDATE}) onEvent(event, [this] { showMoney(); });
        setVisible("eventPanelContainer", false);
        label("fairyEncountContent").setString(localized("ELF_CAN_MEET"));
        showMoney();
        ShowLeftScrollList();
        FreshRightPanel();
        ShowExploreNumsInfoPanel();
    }

    void onClosed(CloseWay way) override {
        if (way != kByHost) SpriteFactory::sharedFactory()->ResetValue();
    }

    void showMoney() { showCoinsAndDiamonds(*this, "money_num", "diamond_num"); }

    void ShowOneListItem(int elfId) {
        constexpr TextStyle kText{.size = 18};
        // Called once for each of the two button states, so that each gets a frame of its own,
        // though both look the same.
        auto image = [] { return frameOf(KUI_BIN, "map_ui_FRAME_EXPLORE_FRAME_FAIRYICON"); };
        const Row row =
            Row::tappable(list("elfScrollList"), KUI_BIN, "map_ui_FRAME_EXPLORE_FRAME_FAIRYBAR", image(), image());
        row.picture("map_ui_FRAME_EXPLORE_ICON_FAIRY", elfIcon(elfId));
        row.label("map_ui_FRAME_EXPLORE_TEXT_FAIRYNAME", GetOneElfName(elfId), kText);
        row.label("map_ui_FRAME_EXPLORE_TEXT_FAIRYSKILL", localized("M_SKILL") + GetOneElfSkillName(elfId), kText);
        row.label("map_ui_FRAME_EXPLORE_TEXT_PLACE", localized("S_Where_content") + ":", kText);
        row.label("map_ui_FRAME_EXPLORE_TEXT_FAIRYPLACE", GetOneElfExistWhere(elfId), kText);
        onTap(row.self(), [] {});  // the rows only inform
    }

    // A map id without a row in Explore is logged and leaves the picture empty, so the last map's
    // picture isn't shown for the wrong place.
    void showMapPicture() {
        const Table::Row map = Explore[MapId()];
        if (!map) hostLog(numbered("unknown exploration map ", MapId()));
        Sprite* sprite = map ? Sprite::createFromFile("UI/" + std::string(map.text("LookFace")) + ".png") : nullptr;
        picture("exploer_map_icon").setSprite(sprite);
        // A missing picture counts as width 0, which skips the division below and leaves the scale
        // as it was.
        if (const float width = sprite ? sprite->getContentSize().width : 0; width > 0) {
            // Fits the picture to the width of its frame: a frame of 300 and a picture of 600 give
            // 0.5. The same factor for both axes keeps the proportions; the height isn't looked
            // at.
            const float scale = nodeOf("exploer_map_frame_icon").getContentSize().width / width;
            nodeOf("exploer_map_icon").setScale(scale, scale);
        }
    }

    void offerRefresh() {
        constexpr int kRefreshPrice = 20300;  // in ExchangeParameter
        DiamondWarningLayer::Show(localized("Dailytask_4011_Name"), static_cast<double>(priceOf(kRefreshPrice)),
                                  whileOpen(refreshMap), nullptr, kWhite, "", localized("EXPLOER_TIPS1"));
    }

    // Opens the event of the current map from the tables alone; nothing is sent until a choice is
    // made.
    void explore() {
        if (!hasTries()) return ShowMessage(kNoTryLeft);
        // FreshRightPanel switches this button off on a map with an encounter. Once the player has
        // opened the event, paying for another map is allowed again.
        button("freshBtn").setEnabled(true);
        setVisible("eventPanelContainer", true);
        label("exploer_event_content_label").setString(mapText("Event"));
        const auto encounter = GetMapElfIdAndEventId(MapId());
        // With UI_ID "1/2003" and elf 2003 not yet owned, choice 1 shows that elf's icon and
        // choice 2 the plain reward. The texts come from the columns Option1_Text and
        // Option2_Text. Without an encounter both show the reward.
        for (int choice = 1; choice <= kChoices; ++choice) {
            label(numbered("exploer_choice_content_", choice)).setString(mapText(numbered("Option", choice) + "_Text"));
            picture(numbered("goldPacker_", choice))
                .setSprite(encounter && encounter->choice == choice
                               ? elfIcon(encounter->elfId)
                               : frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_REWARD"));
        }
    }

    // The panel goes away without waiting for the reply. The number sent counts from 1, like
    // Encounter::choice.
    void choose(int choice) {
        setVisible("eventPanelContainer", false);
        ElfExploreManger::Get()->SendExploreDetermineReq(choice);
        PushOneWaitingLayer("CSExploreDetermineReq");
    }
};

const ScreenStyle ElfExploerLayer::style{.tag = UITagTable::ElfExploerLayer,
                                         .file = "ElfExploerPanel",
                                         .layout = "ElfExploerPanel",
                                         .onStack = true,
                                         .hidesChat = true,
                                         .showsChatAfter = kByPlayer | kByEvent,
                                         .closesOn = ClosesOn::layerCloseAndDisconnect,
                                         .watchesForTheRun = true};

// The layout names it.
void ElfExchangeBtnClick() {
    // Closing can reset the shared SpriteFactory in onClosed, so the old screen goes before the
    // new one draws its elf.
    closeScreen<ElfExploerLayer>();
    openExchangeElfLayer();
}
}  // namespace

void refreshExplorationElves() {
    if (auto screen = findScreen<ElfExploerLayer>()) screen->ShowLeftScrollList();
}

void refreshExplorationMap() {
    if (auto screen = findScreen<ElfExploerLayer>()) screen->FreshRightPanel();
}

void refreshExplorationTries() {
    if (auto screen = findScreen<ElfExploerLayer>()) screen->ShowExploreNumsInfoPanel();
}

void ShowExploreResfashNumsInfoPanel() {
    // While tries are left this changes nothing. It only enables the button and doesn't make a
    // hidden one visible.
    if (auto screen = findScreen<ElfExploerLayer>(); screen && !hasTries()) screen->button("freshBtn").setEnabled(true);
}

BRIDGE_FUNCTION_AS("ElfExploerLayer.CreateLayer", [](Layer* parent) { openScreenIn<ElfExploerLayer>(parent); });
BRIDGE_FUNCTION(ElfExchangeBtnClick);
