#include "Script/Chat/ShieldLayer.h"

#include "Script/Chat/ShieldPlayerCenter.h"
#include "Script/Common/Kit.h"

namespace {
class ShieldLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        setShieldListCallBack([] {
            if (auto screen = findScreen<ShieldLayer>()) screen->resetList();
        });
        sendCSDndInfoReq();
    }

    void resetList() {
        list("shieldList").clearChildrens();
        for (const ShieldPlayerInfo& player : getShieldPlayerList()) addRow(player);
    }

    // The row stays until the server has sent the list without it.
    void addRow(const ShieldPlayerInfo& player) {
        const Row row(list("shieldList"), KUI_BIN_2, "map_ui2_FRAME_CHATSHIELDLIST_FRAME_PLAYER1");
        row.picture("map_ui2_FRAME_CHATSHIELDLIST_BUTTON_PLAYER1");
        row.label("map_ui2_FRAME_CHATSHIELDLIST_TEXT_PLAYER1", player.name, {.size = 28});
        const char* deleteFrame = "map_ui2_FRAME_CHATSHIELDLIST_BUTTON_DELETE";
        const ButtonLook look{deleteFrame, "map_ui2_FRAME_CHATSHIELDLIST_BUTTON_DELETE_CLICKED", -139};
        onTap(row.button("deleteBt", deleteFrame, look), row.ifInView([id = player.playerId] { sendCSDelDndReq(id); }));
    }
};

const ScreenStyle ShieldLayer::style{.tag = UITagTable::ShieldLayer,
                                     .file = "shieldLayer",
                                     .layout = "shieldLayout",
                                     .zOrder = 82,
                                     .closesOn = ClosesOn::nothing};

const Route route{UITagTable::ShieldLayer, [] { openScreen<ShieldLayer>(); }};
}  // namespace

void closeShieldLayer() { closeScreen<ShieldLayer>(); }
