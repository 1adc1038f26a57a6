/*
 * Lists the skills of the class and lets the player learn or upgrade the selected one. InitLayer
 * draws a row for each skill and selects the first; SelectItemIndex then tells both the request
 * for figures and the upgrade button which skill is meant. An upgrade comes back in two steps:
 * showUpgrade runs on the server's answer, and finishUpgrade, when the host reports success, asks
 * for the figures of the new level.
 */
#include "Script/Skill/SkillSelectLayer.h"

#include "Script/ChatToolLayer.h"
#include "Script/Skill/SkillRequests.h"
#include "Script/Skill/SkillSlotScreen.h"
#include "host/services/SkillUIManager.h"
#include "host/services/UserData.h"

using namespace SkillDataCenter;

namespace {
// Within a row the frame and the lock lie over the icon, and the texts over both.
constexpr int kIconZ = 1, kIconFrameZ = 2, kTextZ = 10, kEffectZ = 10;
constexpr int kUnlockLevelTag = 1001, kNameTag = 1002, kLevelTag = 1003, kEffectTag = 10010;

class SkillSelectLayer : public Screen {
public:
    static const ScreenStyle style;

    // The rows stay as they were drawn.
    void showUpgrade() {
        label("upgradeBtnLabel").setString(localized("S_Upgrade_common_content"));
        askForOwnSkills();
        // Arms finishUpgrade for the host's report that follows.
        isLevelUpSuc = false;
        playUpgradeEffect(nodeOf("topListItemIcon"), kEffectZ, kEffectTag);
    }

    void finishUpgrade() {
        // The first report after an upgrade finds false, sets true and asks for the figures. A
        // repeated report, or one without an upgrade before it, finds true and does nothing.
        if (!std::exchange(isLevelUpSuc, true)) SendSkillDiffMessage();
    }

private:
    void InitLayer() override {
        SetLayerOneTouch(layer());
        onTap("closeBtn", [this] { destroy(); });
        onTap("upLevelBtn", [this] { learnOrUpgrade(); });
        onTap("equipBtn", [this] { goToSlots(); });
        onEvent(GM_ATTR_COIN_UPDATE, [this] { showAmounts(); });
        onEvent(GM_ATTR_PLAYER_EXPOLIT, [this] { showAmounts(); });
        showAmounts();
        for (const SkillBasicData& skill : DataTable()) InsertOneSkillItem(skill);
        // select() reads the list of rows, so it must not run for a class without skills. The
        // index then stays 0, for which GetSkillIdByTableIndex gives nothing, and the upgrade
        // button has no effect.
        if (!ListButtons.empty()) select(1);
        SetChatBar(true, -1);  // this screen gives back at once what every full screen takes
    }

    void showAmounts() {
        const UserInfo hero = UserData::GetUserInfo();
        label("MoneyLabel").setString(amountText(hero.m_gold));
        label("ExpolitLabel").setString(amountText(hero.m_player_exploit));
    }

    void InsertOneSkillItem(const SkillBasicData& skill) {
        constexpr const char* kIconPlace = "map_ui2_FRAME_SKILLLEARN_ICONGRID_SKILL1";
        const Row row = Row::tappable(list("leftScrollList"), KUI_BIN_2, "map_ui2_FRAME_SKILLLEARN_FRAME_SKILL1",
                                      frameOf(KUI_BIN_2, "map_ui2_FRAME_SKILLLEARN_BUTTON_SKILL1"),
                                      frameOf(KUI_BIN_2, "map_ui2_FRAME_SKILLLEARN_BUTTON_SKILL1_SELECTED"));
        const auto addText = [&](const char* place, std::string text, int size, int tag) {
            row.at(kTextZ).label(place, std::move(text), {.size = size, .align = Align::centre}).setTag(tag);
        };
        row.at(kIconZ).picture(kIconPlace, skillIcon(skill.SkillID));
        row.at(kIconFrameZ).picture(kIconPlace);
        // For a hero of level 10, a skill that unlocks at 12 gets the lock and its unlock level.
        // One that unlocks at 8 and is not learnt shows just its name, and a learnt one shows its
        // own level further down.
        if (skill.SkillLevel == 0 && !IsSkillCanLearn(skill.SkillID)) {
            row.at(kIconFrameZ).picture(kIconPlace, kSkillLockFrame);
            addText("map_ui2_FRAME_SKILLLEARN_TEXT_SKILL1_LOCKLEVEL", numbered("Lv", skill.SkillUnLockLevel), 24,
                    kUnlockLevelTag);
        }
        addText("map_ui2_FRAME_SKILLLEARN_TEXT_SKILL1_NAME", GetSkillName(skill.SkillID).value_or(""), 28, kNameTag);
        if (skill.SkillLevel > 0)
            addText("map_ui2_FRAME_SKILLLEARN_TEXT_SKILL1_LEVEL", numbered("Lv", skill.SkillLevel), 20, kLevelTag);
        ListButtons.push_back(&row.self());
        // The index is taken after the row was added, so the first row gets 1, as the list in
        // SkillDataCenter counts. It is copied into the handler, because the size goes on growing
        // with the next rows.
        onTap(row.self(), row.ifInView([this, listIndex = toInt(std::ssize(ListButtons))] { select(listIndex); }));
    }

    // Expects an index from 1 to the number of rows. A tap on the row that is already selected
    // asks for its figures again.
    void select(int listIndex) {
        SelectItemIndex = listIndex;
        for (Button* row : ListButtons) row->setSelected(row == ListButtons[listIndex - 1]);
        SendSkillDiffMessage();
    }

    // The panel asks for the figures, though it shows none of them.
    void SendSkillDiffMessage() {
        const auto skillId = GetSkillIdByTableIndex(SelectItemIndex);
        if (!skillId) return;
        // Level 0 has no figures to ask for, so a skill not learnt asks for level 1 alone.
        if (GetOneSkillLevel(*skillId) == 0)
            askForFigures(*skillId, 1);
        else
            askForCurrentAndNextFigures(*skillId);
    }

    // Whether the hero can pay is the server's to say.
    void learnOrUpgrade() {
        const auto skillId = GetSkillIdByTableIndex(SelectItemIndex);
        if (!skillId) return;
        // The hero's level is checked for learning alone; an upgrade that needs a higher one goes
        // to the server all the same. The known level does not change here but with the server's
        // answer.
        if (GetOneSkillLevel(*skillId) == 0 && !IsSkillCanLearn(*skillId)) return tell("S_Not_Enough_Level_Content");
        if (IsUptoMaxLevel(*skillId)) return tell("S_UpToMaxLevel_content");
        askForNextLevel(*skillId);
    }

    void goToSlots() {
        playSound(SOUND_CLICK);
        destroy();
        openSkillScreenOfClass();
        // Comes after the opening, because a full screen takes the chat bar when it opens.
        SetChatBar(true, -1);
    }

    std::vector<Button*> ListButtons;
    int SelectItemIndex = 0;   // from 1
    bool isLevelUpSuc = true;  // false from an upgrade until the host has dealt with it too
};

const ScreenStyle SkillSelectLayer::style{.tag = UITagTable::SkillSelectLayer,
                                          .file = "SkillLearn",
                                          .layout = "SkillLearnPanel",
                                          .onStack = true,
                                          .hidesChat = true,
                                          .showsChatAfter = kByPlayer | kByEvent,
                                          .closesOn = ClosesOn::layerCloseAndDisconnect,
                                          .watchesForTheRun = true};

// The host gets true whether or not the panel is open.
bool SkillLevelUpSucMessage() {
    if (auto panel = findScreen<SkillSelectLayer>()) panel->finishUpgrade();
    return true;
}

bool SkillHandleSkillUpdateNotification() { return true; }  // the host calls it; there is nothing to do
}  // namespace

void openSkillSelectLayer() { openScreen<SkillSelectLayer>(); }

// Does nothing while the panel is closed, so the server's answer can be handled whatever screen is
// open.
void showUpgradeOnLearnPanel() {
    if (auto panel = findScreen<SkillSelectLayer>()) panel->showUpgrade();
}

BRIDGE_FUNCTION(SkillLevelUpSucMessage);
BRIDGE_FUNCTION(SkillHandleSkillUpdateNotification);
