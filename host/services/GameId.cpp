/*
 * Hands out the stored id by reference, so callers can also set it.
 */
#include "host/services/GameId.h"

#include "runtime/bridge/RunState.h"

std::optional<std::string>& G_GameID() {
    static RunState<std::optional<std::string>> id;
    return *id;
}
