/*
 * Shows the fetters of one companion as a scrolling list, one row for each fetter with its
 * members' icons, its name and its description. The companion id is stored through the bridge
 * function first; opening the screen by its tag then reads that id and passes it to the
 * constructor. A member is present when the count looked up for it is above zero, and a fetter is
 * active when no member is missing.
 */
#include "Script/FairyLayer/FairyExchangeContactLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Fairy/FairyConfigTable.h"
#include "Script/Fairy/FairyDataCenter.h"
#include "Script/FairyLayer/FairyInfoLayer.h"
#include "Script/FairyLayer/FairyPortrait.h"
#include "Script/GameConfig/ItemTables.h"
#include "host/services/ItemManager.h"

namespace {
constexpr Color3 kOrange{251, 158, 38};

Preset<int> listedFairy;

// An id with a row in EquipmentItems is equipment. Every other id is treated as a companion, here
// and in the tap and icon choices below.
bool isEquipment(int memberId) { return static_cast<bool>(EquipmentItems[memberId]); }

bool isPresent(int memberId) {
    return (isEquipment(memberId) ? ItemManager::Get()->getItemNumberById(memberId)
                                  : GetBattleFairyCountById(memberId)) > 0;
}

class FairyExchangeContactLayer : public Screen {
public:
    static const ScreenStyle style;
    explicit FairyExchangeContactLayer(int fairyId) : fairyId_(fairyId) {}

private:
    void InitLayer() override {
        onTap("closeBtn", [this] { destroy(); });
        for (int fetterId : getFettersByFairyId(fairyId_)) addFetter(fetterId);
    }

    // The members come before the two labels because their colour depends on all of them. A fetter
    // with no members stays active and gets the active colours.
    void addFetter(int fetterId) {
        constexpr const char* kBackground = "map_ui_FRAME_GROUP_FAIRY_FRAME_GROUP_BACKGROUND";
        const Row row(list("contactScrollList"), KUI_BIN, kBackground);
        row.picture(kBackground);
        bool active = true;
        int number = 0;
        for (int memberId : getFairyListByFetterId(fetterId)) {
            const bool present = isPresent(memberId);
            addMember(row, ++number, memberId, present);
            active = active && present;
        }
        row.label("map_ui_FRAME_GROUP_FAIRY_FRAME_GROUP_NAME", getFetterNameById(fetterId),
                  {24, active ? kOrange : kWhite, Align::centre});
        row.label("map_ui_FRAME_GROUP_FAIRY_FRAME_GROUP_TEXT", getFetterDescribeById(fetterId),
                  {.color = active ? kFairyPaleGold : kWhite});
    }

    void addMember(const Row& row, int number, int memberId, bool present) {
        const std::string place = numbered("map_ui_FRAME_GROUP_FAIRY_FRAME_GROUP_ICON", number);
        Button& member =
            row.button(numbered("member", number), place + "FRAME", {.normal = place + "FRAME", .touchPriority = -135});
        // Equipment gets a tip at its button, while a companion opens the info screen.
        onTap(member, row.ifInView([&member, memberId] {
            if (isEquipment(memberId))
                showItemTip(member, memberId);
            else
                ShowFairyInfoLayer(memberId);
        }));
        Sprite* icon = isEquipment(memberId) ? itemIcon(memberId) : fairyIcon(memberId);
        // The button is already bound here, so a member without an icon can still be tapped.
        if (!icon) return hostLog(numbered("no icon for the fetter member ", memberId));
        row.picture(place, present ? icon : graylightWithCCSprite(icon));
    }

    const int fairyId_;
};

const ScreenStyle FairyExchangeContactLayer::style{.tag = UITagTable::FairyExchangeContactLayer,
                                                   .file = "FairyExchangeContactUI",
                                                   .layout = "FairyExchangeContactUI",
                                                   .zOrder = 30};

const Route route{UITagTable::FairyExchangeContactLayer,
                  [] { openScreen<FairyExchangeContactLayer>(listedFairy.lasting()); }};
}  // namespace

void setExchangeContactFairyId(int fairyId) { listedFairy.set(fairyId); }

BRIDGE_FUNCTION(setExchangeContactFairyId);
