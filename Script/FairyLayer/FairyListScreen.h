// What skill cultivation and evolution have in common: a list of the player's best companions with a tab for each
// element, and the figure of the selected one.
#pragma once
#include <array>
#include <vector>

#include "Script/Common/Row.h"
#include "Script/Common/Screen.h"
#include "Script/Fairy/FairyPosition.h"
#include "Script/Fairy/PlayerFairyInfo.h"

bool isHighQualityFairy(const PlayerFairyInfo& fairy);  // only these are cultivated and evolve

// Frames of KUI_BIN.
struct FairyListLook {
    const char *row, *chosenRow;
    const char *icon, *name, *level, *quality, *state;  // places in a row
    SlotMarks marks;                                    // at `state`
    std::array<const char*, 5> badges;                  // of the elements from water to thunder
    std::vector<const char*> tabs;                      // the same; a sixth shows all
};

class FairyListScreen : public Screen {
protected:
    explicit FairyListScreen(const FairyListLook& look) : look_(look) {}

    enum class Order { qualityFirst, gradeFirst };
    void setUpTabs();                            // with all elements shown
    void listFairys(int firstPos, Order order);  // reads the roster, and selects the first row
    virtual void onSelected() = 0;
    virtual void onTabChosen() { refreshSpriteList(); }  // of the companions as they were read

    // The screen's own copy, or null. A tab without companions leaves the one that was selected before.
    PlayerFairyInfo* selected() const { return selected_; }
    bool isListEmpty() const { return rows_.empty(); }

private:
    struct ListedFairy {
        Row row;
        PlayerFairyInfo* fairy;
    };
    void chooseTab(int tab);
    void refreshSpriteList();
    void addRow(PlayerFairyInfo& fairy);
    void tapRow(const ListedFairy& listed, bool onIcon);
    void select(PlayerFairyInfo& fairy);
    void markSelectedRow();
    void refreshAnimation();

    static constexpr int kAllElements = 6;
    const FairyListLook& look_;
    int element_ = kAllElements;
    std::vector<PlayerFairyInfo> fairys_;  // of all elements
    std::vector<ListedFairy> rows_;
    PlayerFairyInfo* selected_ = nullptr;
};
