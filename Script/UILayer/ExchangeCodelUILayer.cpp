// The player redeems a gift code.
#include "Script/UILayer/ExchangeCodelUILayer.h"

#include "Script/Common/Screen.h"
#include "Script/Common/Texts.h"
#include "host/services/GameApi.h"
#include "runtime/Log.h"

namespace {
class ExchangeCodelUILayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("closeBt", [this] { destroy(); });
        onTap("confirmBt", [this] { confirm(); });
        // Registered while the screen is being set up, before a tap on confirmBt can send the
        // request that this reply answers.
        onMessage("CSMagicCardRsp", [this](const Message& reply) { answered(reply); });
    }

    // An empty code sends nothing. Otherwise the code goes out as typed and the screen stays open,
    // because answered() alone decides whether to close it.
    void confirm() {
        if (auto code = editBox("textInput").getString(); !code.empty())
            send_message("CSMagicCardReq", {{"card_passwd", code}, {"type", "EXCHANGE"}});
    }

    void answered(const Message& reply) {
        const bool redeemed = reply.flag("succ");
        // Logged ahead of the early return, so that both outcomes leave a trace; the line holds
        // only the result, not the code itself.
        hostLog(redeemed ? "gift code redeemed" : "gift code refused");
        if (!redeemed) return;  // the code stays, to be corrected
        tell("M_FINDSPIRIT_SPIRITCHANGE_SUCCESS");
        destroy();
    }
};

const ScreenStyle ExchangeCodelUILayer::style{.tag = UITagTable::ExchangeCodeUI,
                                              .file = "exchangeCodeUI",
                                              .layout = "ExchangeCodeLayout",
                                              .onStack = true,
                                              .closesOn = ClosesOn::nothing};
}  // namespace

Layer* openExchangeCodelUILayer() { return openScreenLayer<ExchangeCodelUILayer>(); }
