// A second store of invite counts and statuses, which the host fills. The invite screen reads the data centre's.
#include <vector>

#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
struct InviteLists {
    std::vector<Value> InviteCount_Table, InviteStatus_Table;
};
RunState<InviteLists> TW_Data_Center;  // outlasts a logout

bool TW_Get_Count(const Value& count) {
    TW_Data_Center->InviteCount_Table.push_back(count);
    return true;
}

bool TW_Get_Status(const Value& status) {
    TW_Data_Center->InviteStatus_Table.push_back(status);
    return true;
}
}  // namespace

MODULE("Script/Friend/TW_Function") {}

BRIDGE_FUNCTION(TW_Get_Count);
BRIDGE_FUNCTION(TW_Get_Status);
