// What the skill screens of the base and the advanced classes share: the slots, and a paged list with one selection.
#pragma once
#include <map>

#include "Script/Common/Kit.h"
#include "Script/Skill/SkillDataCenter.h"

inline constexpr const char* kSkillLockFrame = "map_ui2_FRAME_SKILLLEARN_ICON_UNLOCK";

Sprite* skillIcon(int skillId);  // null for an id without a row

class SkillSlotScreen : public Screen {
public:
    void ShowOneSlotIcon(int skillId, int slot);
    void showSlots(const std::vector<SkillSlotData>& slots);

protected:
    struct Look {
        int slots;
        bool showsLocks;
        int dragKind;
        int perPage;
        const char* listArea;
        const char *itemFrame, *iconGrid, *itemText;  // frames; an item's position on its page follows
    };
    struct ListItem {
        IconButton* frame;
        IconButton* icon;
        RIDUD::UILabelTTF* level;
    };

    explicit SkillSlotScreen(const Look& look) : look_(look) {}
    virtual void onSelected(int skillId) = 0;

    void bindSlots();
    int pageCount(size_t moreThanClassSkills = 0) const;
    Row addPage();
    // An item with its name, and as yet without icon and level. Positions on a page count from 1.
    ListItem addItem(const Row& page, int position, int skillId);
    RIDUD::UILabelTTF& addText(const Row& page, int position, const char* part, std::string text) const;
    void makeDraggable(IconButton& icon, int position, int skillId) const;
    void selectFirstItem();
    const ListItem* itemOf(int skillId) const;  // null for a skill that the list doesn't hold

private:
    int listIndex(int position) const;  // on the page that was added last
    void select(int skillId);

    const Look look_;
    std::map<int, ListItem> items_;
    std::optional<int> firstSkill_;
};

// Draws the slots that a drop has changed, if the screen is open. The host is told true also of a drop that did
// nothing.
template <class SlotScreen>
bool showDrop(const std::vector<SkillSlotData>& changed) {
    if (auto screen = findScreen<SlotScreen>()) screen->showSlots(changed);
    return true;
}
