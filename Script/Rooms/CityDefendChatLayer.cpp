/*
 * Shows the NPC's dialogue and, on a yes, leads to the list of rooms. The NPC's id is kept outside
 * the screen, so opening the dialogue and drawing the NPC are separate steps.
 */
#include "Script/Rooms/CityDefendChatLayer.h"

#include "Script/Common/Kit.h"
#include "Script/Instance/TimingActivityMgr.h"
#include "Script/Instance/showNpcBody.h"
#include "Script/Rooms/CityDefendRoomListLayer.h"

namespace {
RunState<int> CityDefendNpcId;  // outlasts the dialogue and a logout

class CityDefendChatLayer : public Screen {
public:
    static const ScreenStyle style;

    void refresh() {
        showNpcBody(picture("npcPic"), *CityDefendNpcId);
        label("npcName").setString(localized("NPC_518_name"));  // whichever NPC it is
    }

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("noBt", [this] { destroy(); });
        onTap("yesBt", [] { confirm(); });
    }

    static void confirm() {  // the dialogue stays, beneath the list
        // The state is asked at the tap, so a dialogue left open until the defence is over tells
        // the player so instead of opening the list.
        if (!GetCityDefendStartState()) return tell("M_CITYDEFEND_TIMEISUP");
        OpenCityDefenceRoomList();
    }
};

const ScreenStyle CityDefendChatLayer::style{
    .tag = UITagTable::CityDefendChatLayer, .file = "CityDefendChatUI", .layout = "CityDefendChatUI", .onStack = true};

const Route route{UITagTable::CityDefendChatLayer, [] { openScreen<CityDefendChatLayer>(); }};

// Does nothing while the dialogue is closed, so the host may call it at any time.
void RefreshCityDefendChatLayer() {
    if (const auto dialogue = findScreen<CityDefendChatLayer>()) dialogue->refresh();
}
}  // namespace

void openCityDefendChatLayer(int npcId) {
    // InitLayer draws no NPC, so the refresh must come last, once the screen is there and the id
    // is stored.
    showUILayerByTag(UITagTable::CityDefendChatLayer, true);
    *CityDefendNpcId = npcId;
    RefreshCityDefendChatLayer();
}

BRIDGE_FUNCTION(RefreshCityDefendChatLayer);
