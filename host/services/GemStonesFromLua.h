// Requests about gems. Item store and hero's record are up to date when the named entry point hears the result.
#pragma once

class GemStonesFromLua {
public:
    static GemStonesFromLua* getInstance();
    void GemHoleUnlockReq(int exchangeId, int gemPosition) const;       // onReceiveEquipHoleUnlock
    void EquipInlayGemReq(int gemPosition, int hole, int gemId) const;  // onReceiveEquipInlayGem
    void GemAnimaExchangeReq(int gemId, int count) const;               // onReceivedExchangeRsp
    // A hole that is to be recast is given by its number, another as 0. The spend kind is a currency's item id, or 0
    // for a free recast. Answered through onRecieveGemRecast.
    void GemRecastReq(int gemPosition, int hole1, int hole2, int hole3, int hole4, int spendKind) const;
};
