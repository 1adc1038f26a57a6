// What another player's view shows of the hero and the companions.
#pragma once
#include <vector>

#include "Script/Common/Controls.h"
#include "host/services/UserInfo.h"

// The combat power in it is the item store's, which comes in a reply of its own.
class OtherPlayerAttrPanel {
public:
    void setUserInfo(UIScrollList& rows, PlayerId player, const UserInfo& record);
    void setEffectiveness(UIScrollList& rows, PlayerId player);

private:
    Weak<RIDUD::UILabelTTF> power_;
};

// A button for each page. The list runs from right to left, so the last page's comes first.
class OtherPlayerStrip {
public:
    void initFairyList(UIScrollList& list, PlayerId player, const UserInfo& record);
    Button& buttonOf(int page) const { return *buttons_.at(static_cast<size_t>(page)).get(); }
    bool select(int page);                                     // false when it is selected already
    void FairyListAutoWithPage(UIScrollList& list, int page);  // brings its button into view and selects it

private:
    std::vector<Weak<Button>> buttons_;  // by page
    std::optional<int> selected_;
};

namespace OtherPlayerPanels {
void showHeader(const Controls& view, const UserInfo& record);
void createModels(ScrollPage& pages, PlayerId player, int heroClass, int weaponId);  // always all six pages
void showNewEquip(IconButton& slot, int index, int itemId, int heroClass);           // index: 1 or 2
void showPlayerAlchemy(const Controls& view, bool alchemy);                          // or else the equipment
void setPageInfo(const Controls& view, PlayerId player, int page);
}  // namespace OtherPlayerPanels
