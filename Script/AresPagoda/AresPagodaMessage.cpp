#include "Script/AresPagoda/AresPagodaMessage.h"

#include "Script/Common/notBuiltYet.h"

void registerAresPagodaCallBack() { notBuiltYet("registerAresPagodaCallBack"); }
void unRegisterAresPagodaCallBack() { notBuiltYet("unRegisterAresPagodaCallBack"); }
bool sendCSGetMoreRewardReq() {
    notBuiltYet("sendCSGetMoreRewardReq");
    return false;
}
