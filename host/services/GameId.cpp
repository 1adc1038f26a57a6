#include "host/services/GameId.h"

#include "host/bridge/RunState.h"

std::optional<std::string>& G_GameID() {
    static RunState<std::optional<std::string>> id;
    return *id;
}
