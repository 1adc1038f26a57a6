// The player chooses a new hero name.
#include "Script/Common/Screen.h"
#include "Script/UILayerRouter.h"
#include "host/services/UserData.h"

namespace {
class ChangeNameLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("confirmBt", [this] { confirm(); });
        onMessage("CSChangeNameRsp", [this](const Message& reply) { renamed(reply); });
    }

    // An empty name sends nothing. The screen stays open after sending, since only the reply tells
    // whether the name was accepted.
    void confirm() {
        if (auto name = editBox("NameInput").getString(); !name.empty())
            send_message("CSChangeNameReq", {{"nick_name", name}});
    }

    // A refusal leaves the screen and the typed name in place. On success the name from the reply
    // is stored before the broadcast, so that a listener reading UserData already gets the new
    // one.
    void renamed(const Message& reply) {
        if (!reply.flag("res")) return;
        UserData::setUserName(reply.text("nick_name"));
        NotificationCenter::defaultCenter()->broadcast(GM_GET_PLAYER_CHANGE_NAME);
        destroy();
    }
};

const ScreenStyle ChangeNameLayer::style{
    .tag = UITagTable::ChangeNameLayer, .file = "ChangeNameUI", .layout = "ChangeNameLayout", .zOrder = 30};

const Route route{UITagTable::ChangeNameLayer, [] { openScreen<ChangeNameLayer>(); }};
}  // namespace
