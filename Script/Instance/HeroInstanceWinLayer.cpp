/*
 * Hands out one stored Pace by reference, so callers can change it.
 */
#include "Script/Instance/HeroInstanceWinLayer.h"

#include "runtime/bridge/RunState.h"

HeroInstanceWinLayer::Pace& HeroInstanceWinLayer::pace() {
    static RunState<Pace> state;
    return *state;
}
