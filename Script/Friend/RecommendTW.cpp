// The player enters the invite code of whoever recruited him.
#include <algorithm>

#include "Script/Common/Kit.h"

namespace {
// A decimal number with or without a fraction and an exponent, or a hexadecimal one; blanks may stand around it.
bool readsAsNumber(std::string_view text) {
    constexpr std::string_view kBlanks = " \t\r\n", kDigits = "0123456789", kHexDigits = "0123456789abcdefABCDEF";
    // Takes one character if it is among the letters. The result matters only where the character
    // decides what may follow, as with the point and the exponent.
    const auto takeOne = [&](std::string_view letters) {
        const bool found = !text.empty() && letters.find(text.front()) != letters.npos;
        if (found) text.remove_prefix(1);
        return found;
    };
    const auto takeAll = [&](std::string_view letters) {
        // find_first_not_of gives npos when the whole rest matches; min cuts that down to the
        // length.
        const size_t count = std::min(text.find_first_not_of(letters), text.size());
        text.remove_prefix(count);
        return count > 0;
    };
    takeAll(kBlanks);
    takeOne("+-");
    // The sign is already gone, so "-0x1F" passes. Only a small x counts: "0X1F" stops after its 0
    // and fails at the end.
    if (text.starts_with("0x")) {
        text.remove_prefix(2);
        if (!takeAll(kHexDigits)) return false;
    } else {
        // A digit must come before the point: "12." and "12.5" pass, ".5" doesn't. In " -12.5e3 "
        // the steps take the blank, the sign, 12, the point, 5, e, 3 and the last blank, and
        // nothing is left over.
        if (!takeAll(kDigits)) return false;
        if (takeOne(".")) takeAll(kDigits);
        if (takeOne("eE")) {
            takeOne("+-");
            // An exponent mark needs digits after it, so "1e" and "1e+" fail.
            if (!takeAll(kDigits)) return false;
        }
    }
    takeAll(kBlanks);
    return text.empty();
}

// RefereeBtn sends the typed code through commit, and the server's answer comes back to
// onCommitted. The screen stays open after a refusal, so that the player can try again.
class RecommendTW : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onMessage("CSRecruitCommitRsp", [this](const Message& reply) { onCommitted(reply.text("result")); });
        onTap("closeBt", [this] { destroy(); });
        onTap("InviteFriendBtn", [this] {
            destroy();
            showUILayerByTag(UITagTable::InviteFriendTW, true);
        });
        onTap("RefereeBtn", [this] { commit(editBox("ActivationCodeInput").getString()); });
    }

    // Text that isn't a number is turned down here without asking the server. What passes goes out
    // just as typed, blanks included.
    static void commit(const std::string& code) {
        if (!readsAsNumber(code)) return tell("RecommendTW4");
        send_message("CSRecruitCommitReq", {{"code", code}});
    }

    void onCommitted(const std::string& result) {
        if (result == "RCR_CODE_INVALID") return tell("RecommendTW2");
        if (result == "RCR_REPEATED_COMMIT") return tell("RecommendTW3");
        // Results other than the two named refusals share the text that commit uses for a
        // malformed code.
        if (result != "RCR_OK") return tell("RecommendTW4");
        destroy();
        tell("RecommendTW1");
    }
};

const ScreenStyle RecommendTW::style{.tag = UITagTable::RecommendTW,
                                     .file = "RecommendTW",
                                     .layout = "recommendUI",
                                     .onStack = true,
                                     .hidesChat = true,
                                     .showsChatAfter = kByPlayer,
                                     .closesOn = ClosesOn::nothing};

const Route route{UITagTable::RecommendTW, [] { openScreen<RecommendTW>(); }};
}  // namespace
