// The shop of the player-versus-AI arena, which takes reputation. It opens by its tag.
#include "Script/ReputationShop/ArenaShop.h"
#include "host/services/UserData.h"

namespace {
// Captures nothing, as `balance` must convert to the plain function pointer in Terms. It reads the
// user's data at every call, so the shop gets the current reputation whenever it refreshes.
constexpr ArenaShop::Terms kForReputation{
    .type = 15,
    .balance = []() -> int64_t { return UserData::GetUserInfo().m_reputation; },
    .balanceEvent = GM_ATTR_REPUTATION_UPDATE,
    .shortage = "M_REPUTATION_SHORTAGE",
    .marks = {"map_ui_FRAME_PVAI_EXCHANGE_FRAME1_REPU", "map_ui_FRAME_PVAI_EXCHANGE_FRAME2_REPU"}};

class ReputationShopLayer : public ArenaShop {
public:
    static const ScreenStyle style;

    ReputationShopLayer() : ArenaShop(kForReputation) {}

private:
    // Only a close by the player leads back to the arena. After any other way of closing, the
    // arena is not brought up from here.
    void onClosed(CloseWay way) override {
        if (way == kByPlayer) showUILayerByTag(UITagTable::PvAILayer, true);
    }
};

const ScreenStyle ReputationShopLayer::style{.tag = UITagTable::ReputationShopLayer,
                                             .file = "ReputationShopUI",
                                             .layout = "ReputationShopUI",
                                             .zOrder = 10,
                                             .onStack = true};

const Route route{UITagTable::ReputationShopLayer, [] { openScreen<ReputationShopLayer>(); }};
}  // namespace
