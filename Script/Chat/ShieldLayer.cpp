/*
 * Lists the blocked players with a delete button on each row. Opening asks the server for the
 * list; its arrival leads to the callback, which rebuilds all rows. Deleting only sends a request,
 * and the refreshed list comes back the same way.
 */
#include "Script/Chat/ShieldLayer.h"

#include "Script/Chat/ShieldPlayerCenter.h"
#include "Script/Common/Kit.h"

namespace {
constexpr int kDeletePriority = -139;

class ShieldLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        // The callback captures nothing and looks for the screen when it runs, because it stays
        // registered after this screen has closed. It is set before the request, so that the
        // answer finds it in place.
        setShieldListCallBack([] {
            if (auto screen = findScreen<ShieldLayer>()) screen->resetList();
        });
        sendCSDndInfoReq();
    }

    void resetList() {
        // Rows are not matched against the old ones. Tags start at 1 again and serve only the log
        // line.
        list("shieldList").clearChildrens();
        int tag = 0;
        for (const ShieldPlayerInfo& player : getShieldPlayerList()) addRow(player, ++tag);
    }

    // The row stays until the server has sent the list without it.
    void addRow(const ShieldPlayerInfo& player, int tag) {
        const char* background = "map_ui2_FRAME_CHATSHIELDLIST_BUTTON_PLAYER1";
        const Row row = Row(list("shieldList"), KUI_BIN_2, background)
                            .cell("map_ui2_FRAME_CHATSHIELDLIST_FRAME_PLAYER1", background);
        row.picture(background);
        row.label("map_ui2_FRAME_CHATSHIELDLIST_TEXT_PLAYER1", player.name, {.size = 28});
        const char* deleteFrame = "map_ui2_FRAME_CHATSHIELDLIST_BUTTON_DELETE";
        const ButtonLook look{deleteFrame, "map_ui2_FRAME_CHATSHIELDLIST_BUTTON_DELETE_CLICKED", kDeletePriority};
        // The handler copies the id, since the table that player refers to is cleared when the
        // next list comes.
        onTap(row.button("deleteBt", deleteFrame, look), row.ifInView([id = player.playerId, tag] {
            hostLog(numbered("block list row ", tag));
            sendCSDelDndReq(id);
        }));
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
