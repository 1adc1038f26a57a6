/*
 * Draws the skill slots and builds a paged skill list for the screen that derives from it, which
 * gives frame names, slot count and page size in its Look. The screen calls bindSlots, then adds
 * pages and their items, and last selectFirstItem, which comes back to it through onSelected.
 * Items are kept by skill id, so that a later selection or level change finds their controls
 * without walking the pages.
 */
#include "Script/Skill/SkillSlotScreen.h"

using namespace SkillDataCenter;

Sprite* skillIcon(int skillId) {
    const auto frame = GetOneSkillIconName(skillId);
    return frame ? frameOf(KICON_BIN, *frame) : nullptr;
}

void SkillSlotScreen::bindSlots() {
    showPictureFile(picture("equipFrameRect"), "UI/ui_skillequip.png");
    picture("skillIconAttack").setSprite(frameOf(KICON_BIN, "map_ui_system_icon_FRAME_ICON_ATTACK"));
    for (int slot = 1; slot <= look_.slots; ++slot) {
        IconButton& target = iconButton(numbered("skillIconBtn_", slot));
        target.getMenuItem()->setTag(slot);
        target.SetButtonIndex(slot);
        target.creatDragReceiver(look_.dragKind);
    }
    showSlots(SlotDataTable());
}

void SkillSlotScreen::showSlots(const std::vector<SkillSlotData>& slots) {
    for (const SkillSlotData& slot : slots) ShowOneSlotIcon(slot.SkillId, slot.SlotIndex);
}

void SkillSlotScreen::ShowOneSlotIcon(int skillId, int slot) {
    // The slot data may name a slot that this screen doesn't draw. With 6 slots, a record for slot
    // 7 is passed over before a control is looked up under its name.
    if (slot < 1 || slot > look_.slots) return;
    const bool locked = look_.showsLocks && IsOneSlotLock(slot);
    IconButton& target = iconButton(numbered("skillIconBtn_", slot));
    target.SetNormalIcon(locked ? frameOf(KUI_BIN_2, kSkillLockFrame) : skillIcon(skillId));
    target.setDragMove(!locked && skillId > 0);
}

int SkillSlotScreen::pageCount(size_t moreThanClassSkills) const {
    // Rounds up: 9 items at 4 a page give (9 + 3) / 4 = 3 pages, and no items give 0.
    const int items = GetOneRoleSkillCount(GetHeroTypeId()) + static_cast<int>(moreThanClassSkills);
    return (items + look_.perPage - 1) / look_.perPage;
}

Row SkillSlotScreen::addPage() {
    Node& sheet = addEmptyPage(page("skillItemsScrollPage"));
    sheet.setContentSize(nodeOf("skillItemsScrollPage").getContentSize());
    return Row(sheet, KUI_BIN_2, look_.listArea);
}

int SkillSlotScreen::listIndex(int position) const {
    // The page count already includes the page being filled, so position 2 on the third page of 4
    // gives 2 * 4 + 2 = 10. Filling an earlier page once another has been added would give wrong
    // numbers.
    return (page("skillItemsScrollPage").getPageCount() - 1) * look_.perPage + position;
}

SkillSlotScreen::ListItem SkillSlotScreen::addItem(const Row& page, int position, int skillId) {
    const auto addButton = [&](const char* name, const char* stem) {
        // Frames repeat from page to page and go by position; control names go by list index, so
        // that they differ over the whole list.
        const std::string frame = numbered(stem, position);
        IconButton& added = page.button(numbered(name, listIndex(position)), frame, {frame, frame + "_SELECTED"});
        added.getMenuItem()->setTag(skillId);
        return &added;
    };
    ListItem item{addButton("skillFrameBtn_", look_.itemFrame), addButton("skillBtn_", look_.iconGrid), nullptr};
    addText(page, position, "NAME", GetSkillName(skillId).value_or(""));
    item.level = &addText(page, position, "LEVEL", "");
    onTap(*item.frame, [this, skillId] { select(skillId); });
    if (listIndex(position) == 1) firstSkill_ = skillId;
    return items_[skillId] = item;
}

RIDUD::UILabelTTF& SkillSlotScreen::addText(const Row& page, int position, const char* part, std::string text) const {
    const std::string place = fillText("%s%d_%s", {look_.itemText, position, part});
    return page.label(place, std::move(text), {.align = Align::centre});
}

void SkillSlotScreen::makeDraggable(IconButton& icon, int position, int skillId) const {
    Sprite* sprite = skillIcon(skillId);
    icon.SetNormalIcon(sprite);
    if (sprite) sprite->setTag(skillId);
    icon.SetButtonIndex(listIndex(position));
    icon.creatDragReceiver(look_.dragKind);
    icon.setDragMove(true);
}

void SkillSlotScreen::selectFirstItem() {
    page("skillItemsScrollPage").moveToPage(0);
    // An empty list leaves nothing selected, and onSelected isn't called.
    if (firstSkill_) select(*firstSkill_);
}

void SkillSlotScreen::select(int skillId) {
    for (const auto& [id, item] : items_) item.frame->setSelected(id == skillId);
    onSelected(skillId);
}

const SkillSlotScreen::ListItem* SkillSlotScreen::itemOf(int skillId) const {
    const auto found = items_.find(skillId);
    return found == items_.end() ? nullptr : &found->second;
}
