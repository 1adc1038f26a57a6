#include "Script/FairyLayer/FairySkillPoints.h"

#include <algorithm>

#include "Script/Common/Prices.h"
#include "Script/Common/Requests.h"
#include "Script/Common/Texts.h"
#include "host/services/UserData.h"

namespace {
constexpr int kFirstPurchase = 31060, kPurchases = 5;  // rows of ExchangeParameter, each dearer than the one before

int bought() { return UserData::GetUserInfo().m_skill_point_buy_times; }
int nextPurchase() { return kFirstPurchase + std::clamp(bought(), 0, kPurchases - 1); }

void buySkillPoint(int offered) {
    if (bought() >= kPurchases) return tell("M_BUY_SKILL_POINT_MAX");
    if (offered != nextPurchase()) return offerSkillPoint();  // the price has changed since the question named it
    sendAndWait("CSExchangeParameterReq", {{"id", offered}});
}

// Many features share the reply. The new count comes with the host's event.
bool CSExchangeParameterRspCallBack_skill(const Message& reply) {
    const int64_t id = reply.number("id");
    if (id < kFirstPurchase || id >= kFirstPurchase + kPurchases) return false;
    if (reply.flag("succ")) tell("M_EXCHANGESHOP_BUY_SUCCESS");
    return true;
}
}  // namespace

void offerSkillPoint() {
    const int offered = nextPurchase();
    ask(localized("M_BUY_SKILL_POINT", priceOf(offered)), [offered] { buySkillPoint(offered); }, {.fontSize = 18});
}

void listenForSkillPointPurchases() { addMsgCallBack("CSExchangeParameterRsp", CSExchangeParameterRspCallBack_skill); }
