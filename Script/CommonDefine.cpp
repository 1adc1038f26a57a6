/*
 * Remembers the host's current layer and enters it, the range of effect animation ids and several
 * shared constants in the bridge under their names.
 */
#include "Script/CommonDefine.h"

#include "runtime/Log.h"
#include "runtime/bridge/Bridge.h"
#include "runtime/bridge/RunState.h"

namespace {
// Held weakly: it doesn't keep the layer alive, and reads as null once that has gone.
RunState<Weak<Layer>> currentLayer;

// Effect animations have the ids of this range.
int GetEffectAnimRcsMinID() { return 101; }
int GetEffectAnimRcsMaxID() { return 500; }
}  // namespace

void SetLayerInstance(Layer* layer) {
    hostLog("SetLayerInstance");
    *currentLayer = layer;
}

Layer* G_CurLayerInstance() { return currentLayer->get(); }

BRIDGE_FUNCTION(SetLayerInstance);
BRIDGE_FUNCTION(GetEffectAnimRcsMinID);
BRIDGE_FUNCTION(GetEffectAnimRcsMaxID);
BRIDGE_GLOBAL_AS("G_CurLayerInstance", G_CurLayerInstance());
BRIDGE_GLOBAL(KUI_BIN);
BRIDGE_GLOBAL(KUI_BIN_2);
BRIDGE_GLOBAL(KICON_BIN);
BRIDGE_GLOBAL(KDailyObjective_BIN);
BRIDGE_GLOBAL(KUI_VIP_BIN);
BRIDGE_GLOBAL(KJLinXin);
BRIDGE_GLOBAL(G_IsUseLuaLocal);
