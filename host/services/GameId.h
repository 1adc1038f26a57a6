// The id of the game, which the host learns from its platform.
#pragma once
#include <optional>
#include <string>

std::optional<std::string>& G_GameID();  // of this run; none until the host provides it
