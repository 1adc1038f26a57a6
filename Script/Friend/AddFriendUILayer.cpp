/*
 * Takes a player's name in a dialog and sends it as a friend request. The reply handler is a free
 * function that sendAddFriendReq registers, so the answer is told even if the dialog was closed or
 * never open. On success with the dialog open, it requests the friends again and closes the
 * dialog.
 */
#include "Script/Friend/AddFriendUILayer.h"

#include "Script/Common/Kit.h"
#include "Script/Friend/FriendInfoDataCenter.h"

namespace {
class AddFriendUILayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("confirmBt", [this] { confirm(); });
        onTap("cancellBt", [this] { destroy(); });
    }

    // Leaves the dialog open, so that a name the server refuses can be corrected.
    void confirm() {
        EditBox& input = editBox("NameInput");
        sendAddFriendReq(input.getString());  // as typed: the server judges the name
        input.closeKeyboard();
    }
};

const ScreenStyle AddFriendUILayer::style{.tag = UITagTable::AddFriendUILayer,
                                          .file = "addFriend",
                                          .layout = "addFriendLayout",
                                          .closesOn = ClosesOn::nothing};

const Route route{UITagTable::AddFriendUILayer, [] { openScreen<AddFriendUILayer>(); }};

// The word in the reply picks the text: "nofound" shows M_FRIEND_ERROR2. A word that is not
// handled here shows nothing.
bool onFriendAdded(const Message& reply) {
    constexpr std::pair<const char*, const char*> kTexts[] = {{"succ", "M_FRIEND_SUCCESS"},
                                                              {"existed", "M_FRIEND_ERROR3"},
                                                              {"nofound", "M_FRIEND_ERROR2"},
                                                              {"overflow", "M_FRIEND_ERROR1"}};
    const std::string answer = reply.text("rsp");
    for (const auto& [word, text] : kTexts)
        if (answer == word) ShowMessage(LanguageLocalization::GetLocalization(text, "SimpleChinese"));
    if (answer == "self") tell("FRIEND_ADD_TIP");
    if (answer == "succ" && findScreen<AddFriendUILayer>()) {
        FriendInfoDataCenter::requestList(PlayerList::friends);
        closeAddFriendUILayer();
    }
    return true;
}
}  // namespace

bool sendAddFriendReq(const std::string& name) {
    addMsgCallBack("CSAddPartnerRsp", onFriendAdded);
    return send_message("CSAddPartnerReq", {{"name", name}});
}

void closeAddFriendUILayer() { closeScreen<AddFriendUILayer>(); }
