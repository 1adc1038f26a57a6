// Screens of the host that go by a number. The stand-in writes to the log what it would show.
#pragma once

class CallNativeFuncManager {
public:
    static CallNativeFuncManager* Get();
    // 2 city exchange, 100 town, 101 next round, 102 after a result, 103 elements.
    void AddIndexLayerToMainScene(int screen);
    void SetRankLayerVipFlgVisible(bool visible);  // VIP mark of the ranking board
};
