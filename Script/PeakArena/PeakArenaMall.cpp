/*
 * Opens the shared arena shop with terms of its own: the peak coins as currency, the event that
 * reports a change of their balance, and its own pictures and texts. The goods, the buying and the
 * rest of the behaviour are left to ArenaShop.
 */
#include "Script/PeakArena/PeakArenaMall.h"

#include "Script/Common/Controls.h"
#include "Script/ReputationShop/ArenaShop.h"
#include "host/services/UserData.h"

namespace {
constexpr ArenaShop::Terms kForPeakCoins{
    .type = 23,
    .balance = []() -> int64_t { return UserData::GetUserInfo().m_pvaitopCoin; },
    .balanceEvent = GM_UPDATE_TOP_PVAI_INTEGRATE,
    .shortage = "M_TOP_PVAI_TEXT",
    .marks = {"map_ui_FRAME_PVAI_TOP_EXCHANGE_FRAME1_416031", "map_ui_FRAME_PVAI_TOP_EXCHANGE_FRAME2_416031"}};

class PeakArenaMall : public ArenaShop {
public:
    static const ScreenStyle style;

    PeakArenaMall() : ArenaShop(kForPeakCoins) {}

private:
    void InitLayer() override {
        picture("repuIcon").setSprite(frameOf(KUI_BIN, "map_ui_FRAME_PVAI_TOP_EXCHANGE_ICON_416031"));
        showCaptions(*this, {{"repuText", "M_PVAI_TOP_416031"}, {"exchangeTitle", "M_PVAI_TOP_SHOP"}});
        // The base class builds the shared part of the shop; without this call just the icon and
        // the two captions would be set.
        ArenaShop::InitLayer();
    }
};

const ScreenStyle PeakArenaMall::style{
    .tag = UITagTable::PeakArenaMall, .file = "ReputationShopUI", .layout = "PeakMallUI", .zOrder = 10};
}  // namespace

void openPeakArenaMall() { openScreen<PeakArenaMall>(); }
