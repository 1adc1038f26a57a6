/*
 * Lists the run states in the order in which they were created and drops them from the back,
 * including those that come up meanwhile.
 */
#include "runtime/bridge/RunState.h"

#include <vector>

namespace {
std::vector<RunStateBase*>& living() {
    static std::vector<RunStateBase*> states;
    return states;
}
}  // namespace

void RunStateBase::created() { living().push_back(this); }

void RunStateBase::endRun() {
    while (!living().empty()) {
        RunStateBase* youngest = living().back();
        // Off the list before the drop, so that a state created by the drop is the next to go.
        living().pop_back();
        youngest->drop();
    }
}
