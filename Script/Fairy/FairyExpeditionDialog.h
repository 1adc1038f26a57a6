// What the four dialogs of an expedition have in common.
#pragma once
#include <optional>

#include "Script/Common/Screen.h"
#include "Script/Fairy/FairyExpeditionDataCenter.h"

// Base of the dialogs that deal with one expedition. The id is fixed when the dialog is made, so a
// late reply can be matched against it and a dialog never changes over to another expedition.
// Derived classes build their style with dialogStyle and draw from InitLayer with the helpers
// below.
class FairyExpeditionDialog : public Screen {
public:
    explicit FairyExpeditionDialog(int id = 0) : expeditionId(id) {}  // 0: opened by its tag, for no expedition

    const int expeditionId;

protected:
    static constexpr int kFragStoneItem = 416015, kPotentialItem = 416016;
    // Additional slots are numbered from 1 to this.
    static constexpr int kAdditionalSlots = 4;
    static constexpr int kCornerFontSize = 18;

    // Being constexpr, it can fill the static style of a derived class. A dialog differs from the
    // others in its tag, file and layout, and in closesOn where it passes one.
    static constexpr ScreenStyle dialogStyle(int tag, const char* file, const char* layout,
                                             ClosesOn closesOn = ClosesOn::nothing) {
        return {.tag = tag,
                .file = file,
                .layout = layout,
                .zOrder = 10,
                .showsChatAfter = kByAnyWay,
                .closesOn = closesOn};
    }

    std::optional<FairyExpeditionInfo> record() const;
    std::optional<PlayerActivatedExpeditionInfo> state() const;

    void showIconAndName();
    void showDuration(int64_t seconds);  // in whole hours
    void showBasicReward(int slot, int64_t itemId, const std::string& count);
    void showAdditionalReward(int slot, ItemPair reward, bool grey = false);
    void setAdditionalSlotVisible(int slot, bool visible);
};
