/*
 * Packs each gem action into a named server request and sends it through askServer. The service
 * keeps no state and changes no item itself.
 */
#include "host/services/GemStonesFromLua.h"

#include "host/services/Transport.h"

GemStonesFromLua* GemStonesFromLua::getInstance() {
    static GemStonesFromLua service;
    return &service;
}

void GemStonesFromLua::GemHoleUnlockReq(int exchangeId, int gemPosition) const {
    askServer("CSGemHoleUnlockReq", {{"exchange_id", exchangeId}, {"pos", gemPosition}});
}

void GemStonesFromLua::EquipInlayGemReq(int gemPosition, int hole, int gemId) const {
    askServer("CSEquipInlayGemReq", {{"pos", gemPosition}, {"hole", hole}, {"gem_id", gemId}});
}

void GemStonesFromLua::GemAnimaExchangeReq(int gemId, int count) const {
    askServer("CSGemAnimaExchangeReq", {{"gem_id", gemId}, {"count", count}});
}

// All four holes are sent every time. To recast holes 2 and 4, the caller passes 0, 2, 0, 4.
void GemStonesFromLua::GemRecastReq(int gemPosition, int hole1, int hole2, int hole3, int hole4, int spendKind) const {
    askServer("CSGemRecastReq", {{"pos", gemPosition},
                                 {"hole1", hole1},
                                 {"hole2", hole2},
                                 {"hole3", hole3},
                                 {"hole4", hole4},
                                 {"spend", spendKind}});
}
