// The garden's replies and its mark on the HUD. The host starts each of them, and they last for the run.
#include "Script/Common/Kit.h"
#include "Script/Manor/ManorPlots.h"
#include "Script/Manor/ManorUI.h"

namespace {
bool CSAddManorRspCallBack(const Message& reply) {
    if (const int position = toInt(reply.number("pos")))
        onManorPlotUnlocked(position);
    else
        ask(localized("SCRIPT_MANORUI_TIP1"), nullptr);
    return true;
}

// Many features share this reply, so it is never consumed.
bool CSExchangeParameterRspCallBack_Manor(const Message& reply) {
    if (!reply.flag("succ")) return false;
    if (reply.number("id") == kCutManorCooldown) {
        const auto positions = reply.numbers("param");
        onManorCooldownCut(positions.empty() ? std::nullopt : std::optional(toInt(positions.front())));
    } else if (isManorEntryPurchase(reply.number("id"))) {
        tell("M_GARDEN_BUYTIME_SUCCESS");
        onManorEntriesBought();
    }
    return false;
}

// What the scene has shown of the plot; without that, what the plot itself says.
ManorBaseInfo yieldOf(int position) {
    const ItemRecord* plot = openPlotAt(position);
    return shownManorYield(position).value_or(plot ? plot->m_manorBaseInfo : ManorBaseInfo{});
}

bool CSManorOptRspCallBack(const Message& reply) {
    const int position = toInt(reply.number("pos"));
    if (position == 0) {
        ask(localized("M_GARDEN_INCD"), nullptr);
        return true;
    }
    const ManorBaseInfo yield = yieldOf(position);
    if (reply.number("opt") == static_cast<int>(ManorOperation::hunt))
        ShowMessage(numbered(localized("SCRIPT_MANORUI_TIP2"), yield.hurtGetCoin));
    else
        ShowMessage(numbered(localized("SCRIPT_MANORUI_TIP3"), yield.pickGetExp));
    onManorPlotWorked(position);
    return true;
}

void CSWarmSportLvUpRspCallBack(const Message&) { onManorPlotRaised(); }

// An entry point that adds the handler; calling it again adds no second one.
auto registering(const char* reply, MessageFunction handler) {
    return [reply, handler] {
        addMsgCallBack(reply, handler);
        return 1;
    };
}

void manor_update() {
    bool anyReady = false;
    for (int plot = 1; plot <= kManorPlots; ++plot) anyReady |= test_cd(positionOfPlot(plot));
    markHudButton("button_garden", anyReady);
}

RunState<Lifetime> tipTimers;  // outlast a logout

int addUIUpdateTimer() {  // each call starts one more
    constexpr float kSeconds = 5;
    every(*tipTimers, kSeconds, manor_update);
    return 1;
}
}  // namespace

BRIDGE_FUNCTION_AS("addcallbackAddManorRsp", registering("CSAddManorRsp", CSAddManorRspCallBack));
BRIDGE_FUNCTION_AS("addcallbackExchangeParameterRsp_Manor",
                   registering("CSExchangeParameterRsp", CSExchangeParameterRspCallBack_Manor));
BRIDGE_FUNCTION_AS("addcallbackManorOptRsp", registering("CSManorOptRsp", CSManorOptRspCallBack));
BRIDGE_FUNCTION_AS("addcallbackWarmSportLvUpRsp", registering("CSWarmSportLvUpRsp", CSWarmSportLvUpRspCallBack));
BRIDGE_FUNCTION(addUIUpdateTimer);
