/*
 * Shows the announcement board, which requests its announcements on opening and draws them when
 * the reply arrives. Login announcements can be added to the same list from outside through
 * addToNotice2.
 */
#include "Script/Notice2.h"

#include "Script/Announcements.h"
#include "Script/Common/Screen.h"
#include "runtime/bridge/Bridge.h"

namespace {
constexpr int kTitleSize = 25;

class Notice2 : public Screen {
public:
    static const ScreenStyle style;
    UIScrollList& content() { return list("NOTICE2_TEXT_CONTENT"); }

private:
    void InitLayer() override;
};

const ScreenStyle Notice2::style{
    .tag = UITagTable::Notice2, .file = "Notice2", .layout = "Notice2", .zOrder = 75, .closesOn = ClosesOn::nothing};

// The player may close the board before the reply comes, so it is looked up again here; without a
// board the message is reported as not handled.
bool CSAnnouncementRspCallBack(const Message& reply) {
    auto board = findScreen<Notice2>();
    if (!board) return false;
    drawAnnouncements(board->content(), reply, kTitleSize);
    return true;
}

void Notice2::InitLayer() {
    onTap("NOTICE2_BUTTON_CLOSE", [this] { destroy(); });
    // Registered before the request, so the reply has a handler.
    addMsgCallBack("CSAnnouncementRsp", CSAnnouncementRspCallBack);
    send_message("CSAnnouncementReq", {});
}
}  // namespace

Layer* openNotice2() { return openScreenLayer<Notice2>(); }

bool isNotice2Loaded() { return findScreen<Notice2>() != nullptr; }

void addToNotice2(const Message& loginAnnouncement) {
    if (auto board = findScreen<Notice2>()) drawLoginAnnouncements(board->content(), loginAnnouncement, kTitleSize);
}

BRIDGE_FUNCTION_AS("IsLoadNotice2", isNotice2Loaded);
