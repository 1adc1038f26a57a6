/*
 * Lists the elves that exploration experience can buy and shows the selected one with its price
 * and level. selected_ decides what the right panel shows: taps and the first row go through
 * select, which moves the highlight and redraws the panel. The exchange itself is sent through
 * ElfExploreDataCenter; its reply ends in refreshExchangeElfLayer, which redraws the panel but
 * leaves the rows as they are.
 */
#include "Script/SpriteElfExplore/ExchangeElfLayer.h"

#include "Script/Common/Kit.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "Script/SpriteElf/ElfDrawing.h"
#include "Script/SpriteElf/LuaSpriteElfDataCenter.h"
#include "Script/SpriteElfExplore/ElfExploreDataCenter.h"
#include "host/services/SpriteFactory.h"
#include "host/services/UserData.h"

namespace {
class ExchangeElfLayer : public Screen {
public:
    static const ScreenStyle style;

    // Three cases: with no selection everything here is hidden; with an elf that the hero has, the
    // skill and the "already got" text show; with one still to get, the skill, the price, the
    // level and the exchange button.
    void FreshRightPanel() {
        const bool wanted = canExchange();
        if (selected_) showElf(*this, selected_->elfId);
        setVisible("frameFairySkill", selected_.has_value());
        setVisible("alreadygot_text", selected_ && !wanted);
        setVisible({"exp_common_text", "level_common_text", "exchangeBtn", "exchange_text"}, wanted);
        // wanted is false without a selection, so selected_ is read only when it holds an elf. An
        // elf without a recipe has no level, and its label stays empty.
        const auto level = wanted ? ElfExploreDataCenter::GetExchangeElfUnLockLevel(selected_->elfId) : std::nullopt;
        label("exp_num_text").setString(wanted ? std::to_string(GetOneElfNeedExpPoint(selected_->elfId)) : "");
        label("level_num_text").setString(level ? std::to_string(*level) : "");
    }

private:
    struct ListItem {
        int elfId;
        Row row;
    };

    void InitLayer() override {
        for (const char* way : {"closeBtn", "backToElfExploreBtn"}) onTap(way, [this] { destroy(); });
        onTap("exchangeBtn", [this] {  // experience and level are the server's to check
            // Asked again at the tap, so that nothing is sent for an elf that has been got since
            // the panel was drawn.
            if (canExchange()) ElfExploreDataCenter::SendExchangeElfMessagge(selected_->elfId);
        });
        onEvent(GM_ATTR_PLAYER_EXPLOER_EXP, [this] { ShowExploerExp(); });
        button("backToElfExploreBtn").setIconSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_EXPLORE"));
        label("backToExploreLabel").setString(localized("M_DAILYTARGET_5040_NAME"));
        showStoredPicture(picture("frameDecoration"), "UI/ui_fairy.png");
        ShowExploerExp();
        for (int elfId : GetExchangeAbleElfTabel()) {
            // Only the first elf passes the test below, as select fills selected_. The panel is
            // thus drawn once, whatever the length of the list.
            const ListItem item = InsertOneElfItem(elfId);
            if (!selected_) select(item);
        }
        // With no rows select has never run, so the panel still has to be put into its empty
        // state.
        if (!selected_) showNoElf();
    }

    // FreshRightPanel leaves the figure, the skill texts and the skill icon alone when nothing is
    // selected, so they are cleared here before it hides the rest.
    void showNoElf() {
        SpriteFactory::sharedFactory()->ResetValue();
        for (const char* text : {"skill_name_text", "skill_description_text"}) label(text).setString("");
        picture("iconFairySkill").setSprite(nullptr);
        FreshRightPanel();
    }

    void onClosed(CloseWay way) override {
        if (way != kByHost) SpriteFactory::sharedFactory()->ResetValue();
    }

    // False both without a selection and for an elf that the hero has already.
    bool canExchange() const {
        return selected_ && !LuaSpriteElfDataCenter::get().IsOneElfExistInElfDataTable(selected_->elfId);
    }

    void ShowExploerExp() {
        label("Experience_label").setString(amountText(UserData::GetUserInfo().m_playerExploerExperience));
    }

    ListItem InsertOneElfItem(int elfId) {
        const Row row = Row::tappable(list("elfScrollList"), KUI_BIN, "map_ui_FRAME_EXCHANGE_FAIRY_FRAME_FAIRYBAR",
                                      frameOf(KUI_BIN, "map_ui_FRAME_EXCHANGE_FAIRY_FRAME_FAIRYICON"),
                                      frameOf(KUI_BIN, "map_ui_FRAME_EXCHANGE_FAIRY_FRAME_FAIRYICON_SELECTED"));
        row.label("map_ui_FRAME_EXCHANGE_FAIRY_TEXT_FAIRYNAME", GetOneElfName(elfId), {.size = 28});
        row.label("map_ui_FRAME_EXCHANGE_FAIRY_TEXT_POTENTIAL", localized("M_POTENTIAL"),
                  {.size = 18, .align = Align::right});
        row.label("map_ui_FRAME_EXCHANGE_FAIRY_NUMBER_POTENTIAL", "+" + GetOneElfPotential(elfId), {.size = 18});
        row.picture("map_ui_FRAME_EXCHANGE_FAIRY_ICON_FAIRY", elfIcon(elfId));
        // The handler keeps its own copy of the item, so it doesn't depend on this call's local
        // variables.
        const ListItem item{elfId, row};
        onTap(row.self(), row.ifInView([this, item] { select(item); }));
        return item;
    }

    void select(const ListItem& item) {
        // The selection must be replaced before the redraw, which reads selected_. The old one is
        // kept only to compare: tapping the same elf again skips the redraw, while the first
        // selection, with nothing before it, always draws.
        const auto before = std::exchange(selected_, item);
        highlight_.moveTo(item.row);
        if (!before || before->elfId != item.elfId) FreshRightPanel();
    }

    std::optional<ListItem> selected_;  // none in an empty list
    RowHighlight highlight_;
};

const ScreenStyle ExchangeElfLayer::style{.tag = UITagTable::ExchangeElfLayer,
                                          .file = "ExchangeElf",
                                          .layout = "ExchangeElfPanel",
                                          .onStack = true,
                                          .hidesChat = true,
                                          .showsChatAfter = kByPlayer | kByEvent,
                                          .closesOn = ClosesOn::layerCloseAndDisconnect,
                                          .watchesForTheRun = true};

const Route route{UITagTable::ExchangeElfLayer, openExchangeElfLayer};
}  // namespace

void openExchangeElfLayer() { openScreen<ExchangeElfLayer>(); }

void refreshExchangeElfLayer() {
    if (auto screen = findScreen<ExchangeElfLayer>()) screen->FreshRightPanel();
}
