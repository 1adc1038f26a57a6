/*
 * Keeps the attacking troops and the names in one shared object that outlasts the screens, and
 * turns a result from the server into the right screen. The handler belongs to no screen, so
 * results are shown even after the hub has closed.
 */
#include "Script/PeakArena/PeakArenaMgr.h"

#include "Script/NetWork/MsgDispatcher.h"
#include "Script/PeakArena/PeakArenaAccounts.h"
#include "host/services/CallNativeFuncManager.h"
#include "host/services/XLogicManager.h"
#include "runtime/bridge/RunState.h"

namespace {
constexpr int kHostScreenAfterResult = 102;

RunState<PeakArenaMgr> manager;  // outlasts logout

void processOthers() { CallNativeFuncManager::Get()->AddIndexLayerToMainScene(kHostScreenAfterResult); }

void onPeakFinishAccoutsCallBack(const Message& result) {
    if (result.number("iswin") == 0)  // the match goes on
        openPeakArenaAccounts(result);
    else
        openPeakArenaAccountsFinal(result);
    // Set for a single round too, not just at the end of the match.
    XLogicManager::sharedManager()->setIsBattleFinish(true);
    processOthers();
}
}  // namespace

PeakArenaMgr& PeakArenaMgr::Get() { return *manager; }

void PeakArenaMgr::Init() { addMsgCallBack("CSTopPVAIFinishRsp", onPeakFinishAccoutsCallBack); }

void PeakArenaMgr::Exit() { *manager = {}; }
