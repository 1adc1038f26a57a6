/*
 * Shows the login announcement on a screen of its own and asks the server for it as the screen
 * opens. The request can also come over the bridge without this screen, so the reply handler looks
 * for an open Notice1 first and otherwise passes the message to the Notice2 board.
 */
#include "Script/Notice1.h"

#include "Script/Announcements.h"
#include "Script/Common/Screen.h"
#include "Script/Notice2.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kTitleSize = 20;

bool sendLoginAnnouncementReq();

class Notice1 : public Screen {
public:
    static const ScreenStyle style;

    void fill(const Message& reply) {
        auto& content = list("NOTICE1_TEXT_CONTENT");
        content.clearChildrens();  // the host may have asked as well
        drawLoginAnnouncements(content, reply, kTitleSize);
    }

private:
    void InitLayer() override {
        onTap("NOTICE1_BUTTON_CLOSE", [this] { destroy(); });
        sendLoginAnnouncementReq();
    }
};

const ScreenStyle Notice1::style{.tag = -1,  // nobody looks for it by its tag
                                 .file = "Notice1",
                                 .layout = "Notice1",
                                 .zOrder = 75,
                                 .onStack = true,
                                 .hidesChat = true,
                                 .showsChatAfter = kByPlayer};

// Reports the message as handled in both cases, even when neither screen is open and nothing is
// drawn.
bool CSLoginAnnouncementRspCallBack(const Message& reply) {
    if (auto screen = findScreen<Notice1>())
        screen->fill(reply);
    else
        addToNotice2(reply);
    return true;
}

bool sendLoginAnnouncementReq() {
    // The handler is registered before sending, so that the reply finds it.
    addMsgCallBack("CSLoginAnnouncementRsp", CSLoginAnnouncementRspCallBack);
    return send_message("CSLoginAnnouncementReq", {});
}
}  // namespace

Layer* openNotice1() { return openScreenLayer<Notice1>(); }

BRIDGE_FUNCTION(sendLoginAnnouncementReq);
