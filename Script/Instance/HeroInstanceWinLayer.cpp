#include "Script/Instance/HeroInstanceWinLayer.h"

#include "host/bridge/RunState.h"

HeroInstanceWinLayer::Pace& HeroInstanceWinLayer::pace() {
    static RunState<Pace> state;
    return *state;
}
