// Asks before a floor is fought with little HP left.
#include "Script/AresPagoda/AresPagodaDataCenter.h"
#include "Script/AresPagoda/AresPagodaMessage.h"
#include "Script/Common/Kit.h"
#include "host/services/UserData.h"

namespace {
// Cancelling just closes the box; confirming closes it and then asks the server for the fight.
// fightNextFloor opens it by its tag in place of sending that request itself.
class AresPagodaBoxLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {
        onTap("cancellBt", [this] { destroy(); });
        onTap("configmBt", [this] {
            destroy();
            // The hero's record is read at the tap, not when the box opened, so the floor asked
            // for follows any change made in between.
            sendCSMarsTowerFightBeginReq(nextFloor(UserData::GetUserInfo()));
        });
    }
};

const ScreenStyle AresPagodaBoxLayer::style{.tag = UITagTable::AresPagodaBoxLayer,
                                            .file = "AresPagodaBoxLayer",
                                            .layout = "AresPagodaBoxLayout",
                                            .zOrder = 30,
                                            .dim = 180,
                                            .closesOn = ClosesOn::nothing};

const Route route{UITagTable::AresPagodaBoxLayer, [] { openScreen<AresPagodaBoxLayer>(); }};
}  // namespace
