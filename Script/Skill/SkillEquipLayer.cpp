/*
 * Shows the skills of the class in pages and lets the player drag learnt ones into the slots.
 * InitLayer binds the slots, adds the pages and then selects the first item, whose description
 * onSelected puts on the screen. Drops come in through the bridge functions at the end, which work
 * out the change and pass its result to showDrop.
 */
#include "Script/Skill/SkillEquipLayer.h"

#include "Script/Skill/SkillSelectLayer.h"
#include "Script/Skill/SkillSlotScreen.h"
#include "Script/Skill/SkillSlots.h"
#include "host/services/UserData.h"

using namespace SkillDataCenter;

namespace {
// The base class and GetOnePageIdList both get this number, so a page has as many places as ids
// are fetched for it.
constexpr int kPerPage = 6;

class SkillEquipLayer : public SkillSlotScreen {
public:
    static const ScreenStyle style;

    SkillEquipLayer()
        : SkillSlotScreen({.slots = 5,
                           .showsLocks = true,
                           .dragKind = ESkillEquipItem,
                           .perPage = kPerPage,
                           .listArea = "map_ui2_FRAME_SKILLEQUIP_LISTAREA",
                           .itemFrame = "map_ui2_FRAME_SKILLEQUIP_FRAME_SKILL",
                           .iconGrid = "map_ui2_FRAME_SKILLEQUIP_ICONGRID_SKILL",
                           .itemText = "map_ui2_FRAME_SKILLEQUIP_TEXT_SKILL"}) {}

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        const UserInfo hero = UserData::GetUserInfo();
        label("MoneyLabel").setString(amountText(hero.m_gold));
        label("ExpolitLabel").setString(amountText(hero.m_player_exploit));
        setVisible({"MoneyLabel", "ExpolitLabel", "iconPic", "expolitPic"}, false);  // nothing is paid for here
        bindSlots();
        // The number of pages is taken once, before showPage adds the first.
        for (int number = 1, pages = pageCount(); number <= pages; ++number) showPage(number);
        selectFirstItem();
    }

    void showPage(int number) {
        const Row page = addPage();
        int position = 0;
        // The position starts again at 1 on each page. With 8 skills the second page holds the
        // positions 1 and 2, and its other places stay empty.
        for (const int skillId : GetOnePageIdList(number, kPerPage)) {
            IconButton& icon = *addItem(page, ++position, skillId).icon;
            // A skill not learnt gets the lock and its unlock level, even if the hero has already
            // reached that level, and it cannot be dragged. Once drawn, the item is not changed
            // here when the skill is learnt.
            if (GetOneSkillLevel(skillId) == 0) {
                icon.SetNormalIcon(frameOf(KUI_BIN_2, kSkillLockFrame));
                addText(page, position, "UNLOCKLEVEL", numbered("Lv", GetOneSkillUnLockLevel(skillId).value_or(0)));
            } else {
                makeDraggable(icon, position, skillId);
            }
        }
    }

    void onSelected(int skillId) override {
        // A skill without a description clears the text, so that of the skill selected before does
        // not stay.
        label("skillExplainContent").setString(GetSkillDescription(skillId).value_or(""));
    }
};

const ScreenStyle SkillEquipLayer::style{.tag = UITagTable::SkillEquipLayer,
                                         .file = "SkillEquip",
                                         .layout = "SkillEquipPanel",
                                         .onStack = true,
                                         .hidesChat = true,
                                         .showsChatAfter = kByPlayer | kByEvent,
                                         .closesOn = ClosesOn::layerCloseAndDisconnect,
                                         .watchesForTheRun = true};

// The drop is worked out as the argument, so it has taken effect before showDrop runs.
bool ListItemDragToSLotItem(int listIndex, int slot) {
    return showDrop<SkillEquipLayer>(dropListItemOnSlot(listIndex, slot));
}
bool SlotItemToSelf(int from, int to) { return showDrop<SkillEquipLayer>(dropSlotOnSlot(from, to)); }

void BackToSkillLearnPanelBtnClick() {
    // This screen closes before the learn panel opens, so that the panel is not stacked on top of
    // it.
    closeScreen<SkillEquipLayer>();
    openSkillSelectLayer();
}
}  // namespace

void openSkillEquipLayer() { openScreen<SkillEquipLayer>(); }

BRIDGE_FUNCTION(ListItemDragToSLotItem);
BRIDGE_FUNCTION(SlotItemToSelf);
BRIDGE_FUNCTION(BackToSkillLearnPanelBtnClick);
