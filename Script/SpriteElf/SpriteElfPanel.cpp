/*
 * Lists the elves and shows the figure, skill, bonuses and fight button of the selected one. A tap
 * on a row goes through onListItemClick, which redraws these details when the selection changes.
 * The fight button passes the selected position to the follower's requests, and the server's
 * answer returns through showElfStateInPanel. Rows, selection and requests share the data centre's
 * list position as their key. The training button, here and on the chat toolbar, closes the panel
 * and hands over to the host.
 */
#include "Script/SpriteElf/SpriteElfPanel.h"

#include "Script/Common/Kit.h"
#include "Script/HelpUI/HelpManager.h"
#include "Script/SpriteElf/ElfConfig.h"
#include "Script/SpriteElf/ElfDrawing.h"
#include "Script/SpriteElf/ElfFollower.h"
#include "host/services/SpriteFactory.h"
#include "host/services/Transport.h"

namespace {
constexpr int G_exloperElfNeedTaskId = 503042;  // the quest that exploring needs

LuaSpriteElfDataCenter& elves() { return LuaSpriteElfDataCenter::get(); }

// Declared ahead because InitLayer binds it, while its body needs the complete class.
void ChatToolTrainButtonClick();

// Clearing comes first because an owned elf has no mark: one that stops following must end up with
// an empty cell.
void ShowListItemRightIconByState(const Row& mark, ElfState state) {
    mark.clear();
    if (state == ElfState::locked) mark.picture("map_ui_FRAME_FAIRY_ICON_LOCK");
    if (state == ElfState::newlyGot) mark.picture("map_ui_FRAME_FAIRY_ICON_NEW");
    if (state == ElfState::following) mark.picture("map_ui_FRAME_FAIRY_ICON_INBATTLE");
}

void showTotalPotential(const Controls& controls) {
    controls.label("trainNumPotentialLabel").setString(std::to_string(elves().GetTotalPotential()));
}

class SpriteElfPanel : public Screen {
public:
    static const ScreenStyle style;

    void showState(int position, ElfState state) {
        if (const auto item = items_.find(position); item != items_.end())
            ShowListItemRightIconByState(item->second.mark, state);
        // The button is redrawn here just for the selected elf and just when it starts to follow.
        // The way back is drawn by GoToFightBtnClick itself.
        if (position == selected_ && state == ElfState::following) showFightButton(state);
    }

    void clearSelection() {
        highlight_.clear();
        // With no selection, the next tap counts as a change even on the same row, so the details
        // are drawn anew from the reverted states. Until then the fight button finds no elf and
        // does nothing.
        selected_ = kNone;
    }

private:
    static constexpr int kNone = -1;
    struct ListItem {
        Row row, mark;
    };

    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("helpBt", [] { showHelp("SpriteElfLayer"); });
        onTap("trainButton", ChatToolTrainButtonClick);
        onTap("battleBtn", [this] { GoToFightBtnClick(); });
        onTap("attributeBtn", [this] { ShowAllElfAddAttributeInfo(); });
        onTap("lookUpOkBtn", [this] { setVisible("attributePanelContainer", false); });
        setVisible({"attributePanelContainer", "battleBtn", "battle_text"}, false);
        showCaptions(*this, {{"attribute_title_txt", "M_FAIRY_ADDATTRIBUTE"},
                             {"attribute_btn_text", "M_LOOK_ALLATTRIBUTES"},
                             {"lookUpTitleLabel", "M_ELF_GAINS"},
                             {"lookUpBtnLabel", "M_CONFIRM"}});
        showStoredPicture(picture("lookUpBg"), "UI/ui_card_attribute.png");
        showStoredPicture(picture("frameDecoration"), "UI/ui_fairy.png");
        showTotalPotential(*this);

        for (const auto& [position, elf] : elves().Items()) {
            AddNewListItem(position, elf);
            // The states decide over the stored index, which is corrected here if another elf
            // follows.
            if (elf.elfState == ElfState::following) elves().battleFairyIndex = position;
        }
        // Comes after the loop, since the highlight needs the row to exist. Index 0 opens the
        // panel on position 1. If the elf at 4 has stopped following, the index is still 4 and the
        // panel opens there.
        onListItemClick(elves().battleFairyIndex == 0 ? 1 : elves().battleFairyIndex);
        OnlineNetworkManager::sShareInstance()->sendGetTaskStatusMessage(G_exloperElfNeedTaskId);
    }

    void onClosed(CloseWay way) override {
        if (way == kByHost) return;
        SpriteFactory::sharedFactory()->ResetValue();
        // The HUD mark is worked out again from the current states, so it goes once no elf or
        // companion is new. A close by the host skips this.
        ShowNewElfTipIconOrNot();
    }

    void AddNewListItem(int position, const spriteElfDataItem& elf) {
        auto image = [&](const char* frame) {
            // A locked elf gets the same locked frame for both looks, so selecting its row doesn't
            // make it look unlocked.
            return frameOf(KUI_BIN,
                           elf.elfState == ElfState::locked ? "map_ui_FRAME_FAIRY_FRAME_FAIRYICON_LOCKED" : frame);
        };
        const Row row = Row::tappable(list("elfScrollList"), KUI_BIN, "map_ui_FRAME_FAIRY_FRAME_FAIRYBAR",
                                      image("map_ui_FRAME_FAIRY_FRAME_FAIRYICON"),
                                      image("map_ui_FRAME_FAIRY_FRAME_FAIRYICON_SELECTED"));
        row.label("map_ui_FRAME_FAIRY_TEXT_FAIRYNAME", GetOneElfName(elf.elfId), {.size = 28});
        if (const std::string getWay = GetFairyGetWayDescription(elf.elfId); !getWay.empty())
            row.label("map_ui_FRAME_FAIRY_TEXT_GETWAY", getWay, {.size = 18});
        // The mark has a cell of its own, so showState can clear and redraw it without rebuilding
        // the row.
        const Row mark = row.cell();
        ShowListItemRightIconByState(mark, elf.elfState);
        row.picture("map_ui_FRAME_FAIRY_ICON_FAIRY", elfIcon(elf.elfId));
        onTap(row.self(), row.ifInView([this, position] { onListItemClick(position); }));
        items_.emplace(position, ListItem{row, mark});
    }

    void onListItemClick(int position) {
        const spriteElfDataItem* elf = elves().itemAt(position);
        // The exchange stores the new position and compares the old one in a single step. With 3
        // selected, a tap on 3 redraws nothing below, while a tap on 5 redraws the details.
        const bool isAnother = std::exchange(selected_, position) != position;
        if (const auto item = items_.find(position); item != items_.end()) highlight_.moveTo(item->second.row);
        if (!elf || !isAnother) return;
        showElf(*this, elf->elfId);
        showLines("attribute_txt_", LuaSpriteElfDataCenter::AttributeLabelCount, GetOneFairyAddAttributes(elf->elfId));
        showFightButton(elf->elfState);
    }

    void showFightButton(ElfState state) {
        setVisible({"battleBtn", "battle_text"}, state != ElfState::locked);
        label("battle_text")
            .setString(localized(state == ElfState::following ? "SPRITE_ELFLAYER_LABEL1" : "SPRITE_ELFLAYER_LABEL2"));
    }

    // Labels count from 1 and lines from 0. Labels without a line are emptied, so that no text of
    // the elf before remains: three bonuses fill labels 1 to 3 and clear 4 and 5.
    void showLines(const char* labels, int count, const std::vector<std::string>& lines) {
        for (int line = 0; line < count; ++line)
            label(numbered(labels, line + 1)).setString(line < std::ssize(lines) ? lines[line] : "");
    }

    void ShowAllElfAddAttributeInfo() {
        constexpr Color3 kGain{36, 255, 0};
        constexpr int kLines = LuaSpriteElfDataCenter::SumAttributeLabelCount;
        // While the attributes are on show, another tap changes nothing. The sums are taken afresh
        // at each opening.
        if (container("attributePanelContainer").isVisible()) return;
        showLines("lookUpAtt_", kLines, elves().GetAllFairyAddAttributes());
        for (int line = 1; line <= kLines; ++line) label(numbered("lookUpAtt_", line)).setColor(kGain);
        setVisible("attributePanelContainer", true);
    }

    void GoToFightBtnClick() {
        const spriteElfDataItem* elf = elves().itemAt(selected_);
        if (!elf) return;
        // Stopping is drawn at once, as the elf's figure also leaves at once. Following is not:
        // the button keeps its text until the server's answer arrives through showState. A locked
        // elf matches neither branch, so nothing is sent for it.
        if (elf->elfState == ElfState::following) {
            askElfToStop(selected_);
            showFightButton(ElfState::owned);
        } else if (elf->elfState == ElfState::owned || elf->elfState == ElfState::newlyGot) {
            askElfToFollow(selected_);
        }
    }

    std::map<int, ListItem> items_;  // by list position
    int selected_ = kNone;
    RowHighlight highlight_;
};

const ScreenStyle SpriteElfPanel::style{.tag = UITagTable::SpriteElfPanel,
                                        .file = "SpriteElfPanel",
                                        .layout = "SpriteElfPanel",
                                        .zOrder = 10,
                                        .onStack = true,
                                        .hidesChat = true,
                                        .showsChatAfter = kByPlayer | kByBroadcast,
                                        .watchesForTheRun = true};

void CreateSpriteElfLayer() { openScreen<SpriteElfPanel>(); }

const Route route{UITagTable::SpriteElfPanel, CreateSpriteElfLayer};

void ChatToolTrainButtonClick() {
    closeScreen<SpriteElfPanel>();
    SpriteFactory::sharedFactory()->ShowElfPanelWithBackPackLayer();
}

// The toolbar is no Screen of this code, so its controls are found by name and the handler is set
// on the menu item itself. The potential is written once per call and doesn't follow later
// changes.
void InitChatToolLayerPanel() {
    const Controls toolbar = Controls::of("chatToolbar");
    Button& train = toolbar.button("trainButton");
    train.setIconSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_TRAIN"));
    train.getMenuItem()->setTapHandler([](MenuItem*) { ChatToolTrainButtonClick(); });
    showTotalPotential(toolbar);
}
}  // namespace

void showElfStateInPanel(int position, ElfState state) {
    if (auto panel = findScreen<SpriteElfPanel>()) panel->showState(position, state);
}

void clearElfPanelSelection() {
    if (auto panel = findScreen<SpriteElfPanel>()) panel->clearSelection();
}

BRIDGE_FUNCTION(InitChatToolLayerPanel);
BRIDGE_GLOBAL(G_exloperElfNeedTaskId);
