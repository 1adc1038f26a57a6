/*
 * Lists the skills of the class and the awakened ones, shows what the selected one costs and
 * gives, and sends the upgrade. Selecting a skill clears the details and asks for figures, which
 * arrive later through PushDiffInfoToLua and are sorted by showFigures into the level reached and
 * the next one. The figures of the next level are also kept, for upgrade() to check before it
 * sends. After a gained level showUpgrade refreshes the item and asks again. An awakened skill
 * takes its texts from the localization and its button leads to another screen.
 */
#include "Script/Skill/SkillUpgradeLayer.h"

#include <algorithm>

#include "Script/GameConfig/HeroTables.h"
#include "Script/Skill/SkillRequests.h"
#include "Script/Skill/SkillSlotScreen.h"
#include "Script/Skill/SkillSlots.h"
#include "host/services/MainMenuLayer.h"
#include "host/services/SkillUIManager.h"
#include "host/services/UserData.h"

using namespace SkillDataCenter;

namespace {
constexpr int kPerPage = 4;
// Also the number of slots given to the base class, so the awakened skill has the last one.
constexpr int kAwakeSlot = 6;
constexpr int kTopAwakeLevel = 6;

class SkillUpgradeLayer : public SkillSlotScreen {
public:
    static const ScreenStyle style;

    SkillUpgradeLayer()
        : SkillSlotScreen({.slots = kAwakeSlot,
                           .showsLocks = false,
                           .dragKind = ESkillUpgradeItem,
                           .perPage = kPerPage,
                           .listArea = "map_ui2_FRAME_SKILLUPGRADE_LISTAREA",
                           .itemFrame = "map_ui2_FRAME_SKILLUPGRADE_FRAME_SKILL",
                           .iconGrid = "map_ui2_FRAME_SKILLUPGRADE_ICONGRID_SKILL",
                           .itemText = "map_ui2_FRAME_SKILLUPGRADE_TEXT_SKILL"}) {}

    // Takes the figures of one level per call. With the skill at level 3, those for 3 fill the
    // LEVEL_REACHED block, those for the level that nextLevelOf gives fill LEVEL_NEXT and the
    // costs, and those for another level are dropped.
    void showFigures(const SkillLevelBasicData& figures) {
        if (figures.skill_id != selected_) return;  // the price stands beside the button that upgrades the selected one
        const auto showBlock = [&](const std::string& block) {
            setVisible(block, true);
            showDetail(block + "_LEVEL", numbered("Lv.", figures.skill_level));
            showDetail(block + "_DETAIL", localized("M_SKILLUPGRADE_DAMAGE", figures.diff_hurt, figures.skill_attack));
        };
        if (figures.skill_level == GetOneSkillLevel(figures.skill_id)) return showBlock("LEVEL_REACHED");
        if (figures.skill_level != nextLevelOf(figures.skill_id)) return;
        showBlock("LEVEL_NEXT");
        setVisible({"COST_TEXT", "COST_GOLD_ICON", "COST_MATERIAL_ICON", "LEVELNEEDED_TEXT"}, true);
        showDetail("COST_GOLD_QUANTITY", std::to_string(figures.next_money));
        showDetail("COST_MATERIAL_QUANTITY", std::to_string(figures.next_exploit));
        showDetail("LEVELNEEDED_LEVEL", std::to_string(figures.next_lv));
        needed_ = figures;
    }

    void showUpgrade(int skillId) {
        // The item in the list is refreshed whether or not it is selected; the details further
        // down belong to the selected skill alone.
        if (const ListItem* item = itemOf(skillId)) {
            playUpgradeEffect(*item->icon->getCurrentNode());
            item->level->setString(numbered("Lv", GetOneSkillLevel(skillId)));
        }
        askForOwnSkills();
        if (skillId != selected_) return askForCurrentAndNextFigures(skillId);  // the details stay as they are
        // The old figures go at once, because the new ones come in later calls.
        hideDetails();
        requestFigures(skillId);
    }

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        onTap("UPGRADE_BTN", [this] { upgrade(); });
        onEvent(GM_ATTR_COIN_UPDATE, [this] { ShowMoney(); });
        onEvent(GM_ATTR_PLAYER_EXPOLIT, [this] { ShowExploit(); });
        bindSlots();
        showList();
        ShowMoney();
        ShowExploit();
        // Comes after bindSlots, which draws the last slot from the slot table and would otherwise
        // cover this icon.
        if (const auto equiped = equipedAwakeSkill()) ShowOneSlotIcon(*equiped, kAwakeSlot);
        // Stands last because it needs the list: showList sets the first skill, and the selection
        // fills the details.
        selectFirstItem();
    }

    // The awakened skills fill the places that the skills of the class leave free.
    void showList() {
        // Declared outside the loop, so that a page goes on where the one before stopped. Six
        // class skills and three awakened ones make three pages: four of the class, then two and
        // two awakened, then the last awakened one.
        auto awakened = awakeSkills().begin();
        for (int number = 1, pages = pageCount(awakeSkills().size()); number <= pages; ++number) {
            const Row page = addPage();
            int position = 0;
            const auto add = [&](int skillId, int level) {
                const ListItem item = addItem(page, ++position, skillId);
                makeDraggable(*item.icon, position, skillId);
                item.level->setString(numbered("Lv", level));
            };
            for (const int skillId : GetOnePageIdList(number, kPerPage)) add(skillId, GetOneSkillLevel(skillId));
            for (; position < kPerPage && awakened != awakeSkills().end(); ++awakened)
                add(awakened->SkillId, awakened->SkillLv);
        }
    }

    void ShowMoney() { label("HOLD_GOLD_QUANTITY").setString(amountText(UserData::GetUserInfo().m_gold)); }

    void ShowExploit() {
        label("HOLD_MATERIAL_QUANTITY").setString(amountText(UserData::GetUserInfo().m_player_exploit));
    }

    void onSelected(int skillId) override {
        selected_ = skillId;
        // Drops the price of the skill selected before, which upgrade() would otherwise check
        // against this one.
        needed_ = {};
        hideDetails();
        // An awakened skill has no figures to wait for, so nothing is requested.
        if (isAwakeSkill(skillId)) return showAwakeSkill(skillId);
        label("UPGRADE_TEXT").setString(localized("M_SKILLUPGRADE_UPGRADE"));
        label("skillExplainContent").setString(GetSkillDescription(skillId).value_or(""));
        requestFigures(skillId);
    }

    void showAwakeSkill(int skillId) {
        const auto skill = std::ranges::find(awakeSkills(), skillId, &AwakeSkillData::SkillId);
        if (skill == awakeSkills().end()) return;
        // The levels of an awakened skill have consecutive text numbers, starting at the skill id:
        // id 5000 at level 3 reads SKI_DESCRIPTION_5002, and the next level 5003.
        const auto description = [skillId](int64_t level) {
            return GetLuaLocalization(numbered("SKI_DESCRIPTION_", skillId + level - 1));
        };
        label("UPGRADE_TEXT").setString(localized("M_JUEXING1"));
        label("skillExplainContent").setString(description(skill->SkillLv));
        // At the top level the closing text takes the place of the next level's description, and
        // the heading LEVEL_NEXT stays hidden, as hideDetails left it.
        if (skill->SkillLv >= kTopAwakeLevel) return showDetail("LEVEL_NEXT_DETAIL", localized("M_SKILL_AWAKEN_TEXT2"));
        showDetail("LEVEL_REACHED_DETAIL", localized("M_SKILL_AWAKEN_TEXT1"));
        setVisible("LEVEL_NEXT", true);
        showDetail("LEVEL_NEXT_LEVEL", numbered("Lv.", skill->SkillLv + 1));
        showDetail("LEVEL_NEXT_DETAIL", description(skill->SkillLv + 1));
    }

    // Both callers hide the details first, so that at the highest level this notice stands where
    // the next level's detail would.
    void requestFigures(int skillId) {
        askForCurrentAndNextFigures(skillId);
        if (IsUptoMaxLevel(skillId)) showDetail("LEVEL_NEXT_DETAIL", localized("M_SKILLUPGRADE_LEVELMAX"));
    }

    void showDetail(const std::string& name, std::string text) {
        label(name).setString(std::move(text));
        setVisible(name, true);
    }

    // Must name whatever showFigures, showAwakeSkill and requestFigures turn on. A control left
    // out would keep showing the text of the skill selected before.
    void hideDetails() {
        setVisible({"LEVEL_REACHED", "LEVEL_REACHED_LEVEL", "LEVEL_REACHED_DETAIL", "LEVEL_NEXT", "LEVEL_NEXT_LEVEL",
                    "LEVEL_NEXT_DETAIL", "COST_TEXT", "COST_GOLD_QUANTITY", "COST_MATERIAL_QUANTITY", "COST_GOLD_ICON",
                    "COST_MATERIAL_ICON", "LEVELNEEDED_TEXT", "LEVELNEEDED_LEVEL"},
                   false);
    }

    // The first check that fails decides the message. A hero of level 20 with 500 gold, facing
    // next_lv 20 and next_money 600, passes the level, since equal is enough, and is stopped at
    // the gold. The awakened skill is tested first because needed_ holds nothing for it.
    void upgrade() {
        if (!selected_) return;
        const UserInfo hero = UserData::GetUserInfo();
        if (isAwakeSkill(*selected_))
            showUILayerByTag(UITagTable::AwakeSkillLayer, true);
        else if (IsUptoMaxLevel(*selected_))
            tell("M_SKILLUPGRADE_LEVELMAX");
        else if (needed_.next_lv > hero.level)
            tell("M_SKILLUPGRADE_CANNOTUPGRADE");
        else if (needed_.next_money > hero.m_gold)
            tell("G_ERROR1");
        else if (needed_.next_exploit > hero.m_player_exploit)
            ::ask(localized("M_SKILLUPGRADE_MATERIALGUIDANCE"), goEarnExploit, {.buttons = MB_OKCANCELCLOSE});
        else  // without the busy overlay
            SkillUIManager::getInstance()->sendAddUserSkillReqMessage(*selected_, nextLevelOf(*selected_));
    }

    // Static, so that the question box keeps no pointer to the screen and can be answered after
    // the screen has gone.
    static void goEarnExploit() {
        closeScreen<SkillUpgradeLayer>();
        if (auto* menu = MainMenuLayer::getMainMenuLayer()) menu->ShowHunterDungeonLayer(true);
    }

    std::optional<int> selected_;
    SkillLevelBasicData needed_;  // all 0 until the figures of the next level have come, and then the server decides
};

const ScreenStyle SkillUpgradeLayer::style{.tag = UITagTable::SkillUpgradeLayer,
                                           .file = "SkillUpgrade",
                                           .layout = "SkillUpgradePanel",
                                           .onStack = true,
                                           .hidesChat = true,
                                           .showsChatAfter = kByPlayer | kByEvent,
                                           .closesOn = ClosesOn::layerCloseAndDisconnect,
                                           .watchesForTheRun = true};

bool ListItemDragToUpgradeSLotItem(int listIndex, int slot) {
    // The drop is worked out and stored before showDrop looks for the screen, so it counts even if
    // the screen is closed; just the drawing is left out.
    return showDrop<SkillUpgradeLayer>(dropListItemOnSlot(listIndex, slot));
}
bool UpgradeSlotItemToSelf(int from, int to) { return showDrop<SkillUpgradeLayer>(dropSlotOnSlot(from, to)); }

// The host passes 24 values; of its sixteen attributes at the end only the third is shown.
void PushDiffInfoToLua(int skill_id, int skill_level, int64_t next_money, int64_t next_exploit, int next_lv,
                       const Value& /*diff_own_cd*/, const Value& /*continue_cd*/, double diff_hurt,
                       const Value& /*physical_attack*/, const Value& /*magic_attack*/, double skill_attack) {
    // The values are matched by position, so their order must follow the members of
    // SkillLevelBasicData. Figures that come after the screen has closed are dropped.
    if (auto screen = findScreen<SkillUpgradeLayer>())
        screen->showFigures({skill_id, skill_level, next_money, next_exploit, next_lv, diff_hurt, skill_attack});
}

void updateAwakeSkillSlot(int skillId) {
    // Draws the icon and nothing more: no slot is stored and no message sent.
    if (auto screen = findScreen<SkillUpgradeLayer>()) screen->ShowOneSlotIcon(skillId, kAwakeSlot);
}

const Route route{UITagTable::SkillUpgradeLayer, openSkillUpgradeLayer};
}  // namespace

void openSkillUpgradeLayer() { openScreen<SkillUpgradeLayer>(); }

void showUpgradeOnSkillUpgradeLayer(int skillId) {
    if (auto screen = findScreen<SkillUpgradeLayer>()) screen->showUpgrade(skillId);
}

BRIDGE_FUNCTION(ListItemDragToUpgradeSLotItem);
BRIDGE_FUNCTION(UpgradeSlotItemToSelf);
BRIDGE_FUNCTION(PushDiffInfoToLua);
BRIDGE_FUNCTION(updateAwakeSkillSlot);
